#include "localserver/answers/goldTouch.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/city/signPics/handTouch.h"
#include "localserver/answers/player.h"

namespace localserver {

using GEnum::EFunctionConfig::DianJinShou;

static const Prepared touch(NetPacketID::kLuckyCardID, [](BuffPacket&) {
    if (timesLeft(DianJinShou, goldTouches) <= 0 || !pay(purse.dragonCoins, handTouch::priceAfter(goldTouches)))
        return Replies{};
    ++goldTouches;
    purse.gold += handTouch::goldAt(playerLevel());
    return household.tell(goldTouchesToday());
});

Reply goldTouchesToday() { return dailyLimit(DianJinShou, goldTouches); }

static const EachLogin afresh([](const PlayerData&) { goldTouches = 0; }, goldTouchesToday);

} // namespace localserver
