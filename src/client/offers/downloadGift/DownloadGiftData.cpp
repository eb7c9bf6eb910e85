#include "client/offers/downloadGift/DownloadGiftData.h"

#include "base/kit/forgetPlayer.h"

namespace DownloadGiftData {

namespace {

int64_t downloadList = 0;
const ForgetsPlayer forgets([] { downloadList = 0; });

int64_t loadedBit(int64_t pack) { return 1 << (pack - 1); }
int64_t rewardBit(int64_t pack) { return loadedBit(pack) << 4; }

} // namespace

DownloadState getShowGiftStatus(int64_t pack) {
    const bool downloaded = (downloadList & loadedBit(pack)) != 0;
    return {downloaded, downloaded && (downloadList & rewardBit(pack)) != 0};
}

void updateDownloadGiftStatus(int64_t pack, bool received) {
    downloadList |= loadedBit(pack) | (received ? rewardBit(pack) : 0);
}

void setDownloadList(int64_t status) { downloadList = status; }

} // namespace DownloadGiftData
