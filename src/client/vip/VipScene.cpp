/*
 * settingDlg hands its qualified name to unbuilt and does nothing more.
 */
#include "client/vip/VipScene.h"

#include "base/unbuilt.h"

namespace VipScene {

void settingDlg() { unbuilt("VipScene.settingDlg"); }

} // namespace VipScene
