// The sign-in entry of the city.
#pragma once

#include "engine/scene.h"

namespace noticeEnterDlg {

void createPopupSubnav(engine::Scene& scene);

} // namespace noticeEnterDlg
