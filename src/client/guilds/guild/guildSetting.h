// What each role may do with the guild: its texts and boss days, quitting, impeachment, transfer, dismissal.
#pragma once

class myGuildDlg;

namespace settingDlg {

void show(myGuildDlg& guild); // the window that leads here, which shows a new bulletin at once
void free();                  // with the dialog of the boss days; nothing unless it is open

} // namespace settingDlg
