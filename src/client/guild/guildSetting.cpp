#include "client/guild/guildSetting.h"

#include "base/unbuilt.h"

namespace settingDlg {

void show() { unbuilt("settingDlg.show"); }
void free() { unbuilt("settingDlg.free"); }

} // namespace settingDlg
