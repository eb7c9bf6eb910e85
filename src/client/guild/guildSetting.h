// What each role may do with the guild: its texts and boss days, quitting, impeachment, transfer, dismissal.
#pragma once

namespace settingDlg {

void show();
void free(); // with the dialog of the boss days; nothing unless it is open

} // namespace settingDlg
