// The city's button that opens the sign-in calendar. It blinks until the player has signed today.
#pragma once

#include "engine/scene.h"

namespace noticeEnterDlg {

void createPopupSubnav(engine::Scene& scene);
void refreshBlink();
engine::Vec2 place(); // its middle

} // namespace noticeEnterDlg
