// The settings: what the player sees, hears and is told on this device, and which spendings ask him first. They are
// kept in Record as he makes them.
#pragma once

namespace VipScene {

void settingDlg();
void VipConsumptionTip(); // the list of spendings that ask

} // namespace VipScene
