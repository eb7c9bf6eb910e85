/*
 * Reports the request to open the dialog by name through unbuilt.
 */
#include "client/downloadGift/DownloadGiftDlg.h"

#include "base/unbuilt.h"

namespace DownloadGiftDlg {

void openDWGiftDlg() { unbuilt("DownloadGiftDlg.openDWGiftDlg"); }

} // namespace DownloadGiftDlg
