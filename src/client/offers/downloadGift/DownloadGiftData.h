// What the player has of the reward for loading the second pack of resources.
#pragma once

#include <cstdint>

namespace DownloadGiftData {

struct DownloadState {
    bool downloaded = false;
    bool received = false; // its reward, too
};

DownloadState getShowGiftStatus(int64_t pack = 1);
void updateDownloadGiftStatus(int64_t pack = 1, bool received = false); // it has been downloaded
void setDownloadList(int64_t status); // the server's: a bit for each of four packs, then one for each one's reward

} // namespace DownloadGiftData
