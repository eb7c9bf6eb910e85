// The publisher's notice, once a day.
#pragma once

namespace pvNoticeScene {

void createScene();

} // namespace pvNoticeScene
