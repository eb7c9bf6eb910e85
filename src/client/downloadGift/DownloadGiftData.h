// What the player has of the download reward.
#pragma once

#include <cstdint>

namespace DownloadGiftData {

struct DownloadState {
    bool downloaded = false;
    bool received = false;
};

DownloadState getShowGiftStatus(int64_t pack = 1);

} // namespace DownloadGiftData
