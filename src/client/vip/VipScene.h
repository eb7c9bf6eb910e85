// The settings.
#pragma once

namespace VipScene {

void settingDlg();

} // namespace VipScene
