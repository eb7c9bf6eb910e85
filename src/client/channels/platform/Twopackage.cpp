#include "client/channels/platform/Twopackage.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "client/channels/platform/PlatformInfo.h"
#include "engine/files.h"

#include <utility>

namespace Twopackage {

bool isDownloading = false;
bool isDownloaded = false;

std::string folder() { return engine::files::writableRoot() + "pack2/"; }

void download(const Follower& onProgress) {
    static std::vector<Follower> followers;
    followers.push_back(onProgress);
    if (std::exchange(isDownloading, true))
        return;
    native::HttpLoader::DownLoadFile(
        GLOBAL_CONFIG.text("pack2Path"), "pack2.zip",
        [](const native::HttpLoader::Download& state) {
            isDownloading = state.status < native::HttpLoader::DONE;
            isDownloaded = isDownloaded || (!isDownloading && !state.hasFailed());
            for (const Follower& follower : isDownloading ? followers : std::exchange(followers, {}))
                follower(state);
        },
        PlatformInfo::expectedOf("pack2.zip"), folder());
}

void downloadPakcage() {
    auto start = [] {
        download([](const native::HttpLoader::Download& state) {
            if (!isDownloading)
                showMessage(text(state.hasFailed() ? "DownLoadFile_Failed" : "DownLoadFile_Label2"));
        });
    };
    if (GLOBAL_CONFIG.whole("netStatus") > 1)
        showMessage(text("DownLoadFile_Label"), {.confirm = start});
    else
        start();
}

void isRemindDownload(Reminder mode) {
    if (!isDownloading)
        showMessage(text("DownloadGift_Prompting"), {.confirm = downloadPakcage, .onlyOk = mode == OnlyConfirm});
}

} // namespace Twopackage
