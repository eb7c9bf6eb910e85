#include "client/offers/downloadGift/DownloadGiftPackData.h"

#include "client/city/navigation/MenuBottom.h"
#include "client/offers/downloadGift/DownloadGiftData.h"

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket& packet) {
    DownloadGiftData::setDownloadList(packet.ReadUInt8());
    MenuBottom::rebuildMenuLayerTopPage(); // which offers the reward or no longer does
}

} // namespace DownloadGiftPackData
