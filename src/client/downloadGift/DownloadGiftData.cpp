#include "client/downloadGift/DownloadGiftData.h"

#include "client/unbuilt.h"

namespace DownloadGiftData {

DownloadState getShowGiftStatus(int64_t) { return unbuilt<DownloadState>("DownloadGiftData.getShowGiftStatus"); }

} // namespace DownloadGiftData
