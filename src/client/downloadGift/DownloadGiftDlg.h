// The dialog of the download reward.
#pragma once

namespace DownloadGiftDlg {

void openDWGiftDlg();

} // namespace DownloadGiftDlg
