/*
 * VipRecharge hands its qualified name to unbuilt and does nothing more.
 */
#include "client/vip/VipRechargeDlg.h"

#include "base/unbuilt.h"

namespace VipRechargeDlg {

void VipRecharge() { unbuilt("VipRechargeDlg.VipRecharge"); }

} // namespace VipRechargeDlg
