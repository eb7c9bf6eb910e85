// The VIP window.
#pragma once

namespace VipRechargeDlg {

void VipRecharge();

} // namespace VipRechargeDlg
