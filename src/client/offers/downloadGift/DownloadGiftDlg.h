// Loads the second pack of resources for a player who wants its reward. The download goes on when the dialog is closed.
#pragma once

namespace DownloadGiftDlg {

void openDWGiftDlg();

} // namespace DownloadGiftDlg
