// The goals button of the city.
#pragma once

#include "engine/scene.h"

using engine::Node;

namespace goalsSubnavDlg {

void createPopupSubnav(engine::Scene& scene);
void releaseResource();
void diagnosisStatu();
void setGoalsVisible(bool visible);
Node* getBtn();                                   // none while there is none
void setTipCallback(std::function<void()> onTap); // its tap also does this, once

} // namespace goalsSubnavDlg
