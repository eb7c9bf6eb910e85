#include "localserver/answers/goldTouch.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/city/signPics/handTouch.h"
#include "localserver/answers/player.h"

namespace localserver {

static const Prepared touch(NetPacketID::kLuckyCardID, [](BuffPacket&) {
    if (goldTouches.left == 0 || !pay(purse.dragonCoins, handTouch::priceAfter(goldTouches.used)))
        return Replies{};
    --goldTouches.left;
    ++goldTouches.used;
    purse.gold += handTouch::goldAt(playerLevel());
    return household.tell(goldTouchesToday());
});

static GoldTouches startingGoldTouches(int64_t vip) {
    constexpr int64_t HIGH_VIP = 6;
    return {.left = vip < HIGH_VIP ? 6 : 24};
}

Reply goldTouchesToday() { return dailyLimit(GEnum::EFunctionConfig::DianJinShou, goldTouches.left, goldTouches.used); }

static const EachLogin afresh([](const PlayerData& player) { goldTouches = startingGoldTouches(player.vip); },
                              goldTouchesToday);

} // namespace localserver
