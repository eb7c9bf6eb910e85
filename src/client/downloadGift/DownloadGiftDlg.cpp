#include "client/downloadGift/DownloadGiftDlg.h"

#include "client/unbuilt.h"

namespace DownloadGiftDlg {

void openDWGiftDlg() { unbuilt("DownloadGiftDlg.openDWGiftDlg"); }

} // namespace DownloadGiftDlg
