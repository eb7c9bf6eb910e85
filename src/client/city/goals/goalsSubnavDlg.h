// The goals button of the city: the award that waits, or the system that opens next.
#pragma once

#include "engine/scene.h"

using engine::Node;

namespace goalsSubnavDlg {

void createPopupSubnav(engine::Scene& scene); // none once every award has been taken
void diagnosisStatu();                        // the goals have changed
void setGoalsVisible(bool visible);
Node* getBtn();                                   // none while there is none
void setTipCallback(std::function<void()> onTap); // its taps also do this, until something else is set

} // namespace goalsSubnavDlg
