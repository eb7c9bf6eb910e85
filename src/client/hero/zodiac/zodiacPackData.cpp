#include "client/hero/zodiac/zodiacPackData.h"

#include "client/hero/zodiac/zodiacData.h"
#include "client/hero/zodiac/zodiacScene.h"

namespace zodiacPackData {

void receivePassCheckPoint(BuffPacket& packet) {
    zodiacData::setUsedFubenID(packet.ReadUInt32());
    zodiacScene::showProgress();
}

void receiveEarningsPack(BuffPacket& packet) {
    int64_t soul = packet.ReadUInt32(), goodsId = packet.ReadUInt32();
    zodiacData::setRewardInfo({{soul, goodsId}});
}

} // namespace zodiacPackData
