/*
 * Offers, starts and follows the download of pack2.zip. The reminder leads to downloadPakcage,
 * which may ask once more before the loader starts, and the loader's reports come back through
 * downLoadCallback into two shared flags.
 */
#include "client/version/Twopackage.h"

#include "client/Main.h"
#include "client/UiFrame/LShowMessage.h"
#include "client/common/GameString.h"
#include "client/version/PlatformInfo.h"

namespace Twopackage {

bool isDownloading = false;
bool isDownloaded = false;

namespace {

void download() {
    // Set before the loader is called, so that a report made during that call is not overwritten.
    isDownloading = true;
    native::HttpLoader::DownLoadFile(GLOBAL_CONFIG.text("pack2Path"), "pack2.zip", downLoadCallback,
                                     PlatformInfo::expectedOf("pack2.zip"));
}

} // namespace

void downloadPakcage() {
    // A netStatus of 2 or more asks first; 1 or less starts at once.
    if (GLOBAL_CONFIG.whole("netStatus") > 1)
        showMessage(text("DownLoadFile_Label"), {.confirm = download});
    else
        download();
}

void downLoadCallback(const native::HttpLoader::Download& download) {
    // A failure ends the download too, so the flag falls before hasFailed is asked and the
    // reminder can appear again.
    isDownloading = download.status < native::HttpLoader::DONE;
    if (isDownloading)
        return;
    if (download.hasFailed()) {
        showMessage(text("DownLoadFile_Failed"));
        return;
    }
    isDownloaded = true;
    showMessage(text("DownLoadFile_Label2"));
}

void isRemindDownload(Reminder mode) {
    if (!isDownloading)
        showMessage(text("DownloadGift_Prompting"), {.confirm = downloadPakcage, .onlyOk = mode == OnlyConfirm});
}

} // namespace Twopackage
