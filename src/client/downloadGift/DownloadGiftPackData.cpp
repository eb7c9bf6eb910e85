#include "client/downloadGift/DownloadGiftPackData.h"

#include "client/downloadGift/DownloadGiftData.h"
#include "client/navigation/MenuBottom.h"

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket& packet) {
    DownloadGiftData::setDownloadList(packet.ReadUInt8());
    MenuBottom::rebuildMenuLayerTopPage(); // which offers the reward or no longer does
}

} // namespace DownloadGiftPackData
