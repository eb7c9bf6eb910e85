// The publisher's notice: a picture that leads to his page. It comes with each login, unless the player has seen enough
// of it for today.
#pragma once

namespace pvNoticeScene {

void createScene();
bool isDue();

} // namespace pvNoticeScene
