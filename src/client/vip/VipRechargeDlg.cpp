#include "client/vip/VipRechargeDlg.h"

#include "client/unbuilt.h"

namespace VipRechargeDlg {

void VipRecharge() { unbuilt("VipRechargeDlg.VipRecharge"); }

} // namespace VipRechargeDlg
