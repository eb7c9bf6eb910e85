// The VIP window: the player's level, what it takes to the next one, and what each level brings.
#pragma once

namespace VipRechargeDlg {

void VipRecharge();
void BtnClose(); // if it is open

} // namespace VipRechargeDlg
