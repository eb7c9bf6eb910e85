// The mailbox.
#pragma once

namespace emailScene {

void requestScene();
void closeScene();

} // namespace emailScene
