/*
 * Answers with unbuilt's DownloadState, whichever pack is asked for.
 */
#include "client/downloadGift/DownloadGiftData.h"

#include "base/unbuilt.h"

namespace DownloadGiftData {

DownloadState getShowGiftStatus(int64_t) { return unbuilt<DownloadState>("DownloadGiftData.getShowGiftStatus"); }

} // namespace DownloadGiftData
