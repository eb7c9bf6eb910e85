// The goals button of the city.
#pragma once

#include "engine/scene.h"

namespace goalsSubnavDlg {

void createPopupSubnav(engine::Scene& scene);
void releaseResource();
void diagnosisStatu();
void setGoalsVisible(bool visible);

} // namespace goalsSubnavDlg
