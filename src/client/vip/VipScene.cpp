#include "client/vip/VipScene.h"

#include "client/unbuilt.h"

namespace VipScene {

void settingDlg() { unbuilt("VipScene.settingDlg"); }

} // namespace VipScene
