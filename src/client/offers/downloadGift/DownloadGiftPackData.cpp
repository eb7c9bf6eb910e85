#include "client/offers/downloadGift/DownloadGiftPackData.h"

#include "base/common/functionIds.h"
#include "base/kit/entryChanged.h"
#include "client/offers/downloadGift/DownloadGiftData.h"

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket& packet) {
    DownloadGiftData::setDownloadList(packet.ReadUInt8());
    entryChanged(GEnum::EFunctionId::downloadGift); // which offers the reward or no longer does
}

} // namespace DownloadGiftPackData
