#include "client/downloadGift/DownloadGiftPackData.h"

#include "client/unbuilt.h"

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket&) { unbuilt("DownloadGiftPackData.downloadGiftListPack"); }

} // namespace DownloadGiftPackData
