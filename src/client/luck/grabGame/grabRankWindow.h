// The twenty best at catching gifts.
#pragma once

namespace grabRankWindow {

void pushScene();

} // namespace grabRankWindow
