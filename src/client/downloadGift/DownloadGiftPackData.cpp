#include "client/downloadGift/DownloadGiftPackData.h"

#include "base/unbuilt.h"

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket&) { unbuilt("DownloadGiftPackData.downloadGiftListPack"); }

} // namespace DownloadGiftPackData
