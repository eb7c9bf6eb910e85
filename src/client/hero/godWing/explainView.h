// What the player should know of wings.
#pragma once

namespace explainView {

void openShuoMing();

} // namespace explainView
