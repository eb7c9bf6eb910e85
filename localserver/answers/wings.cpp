#include "localserver/answers/wings.h"

#include "base/common/limitIds.h"
#include "base/staticData/growthTables.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::godWingPayCount;
using godWingData::FRAGMENT, godWingData::getStarCountByLev;

namespace {

enum Result : int64_t { Done = 0, NoFragments = 5, NoCoins = 6, NotYet = 7, NoneLeft = 13 };

Reply grown(int64_t packetId) { return Reply(packetId).u8(Done).u16(wing.level).u16(wing.stars).u32(wing.exp); }

Reply purchasesToday() { return dailyLimit(godWingPayCount, wing.fragmentsBought); }

void strengthen(int64_t exp) {
    wing.exp += exp;
    while (wing.stars < getStarCountByLev(wing.level)) {
        int64_t needed = commonData::getWingStarCsvData().at(wing.level * 10 + wing.stars)->LvlExp;
        if (wing.exp < needed)
            return;
        wing.exp -= needed;
        ++wing.stars;
    }
    wing.exp = 0;
}

const Prepared opening(kGodWingBeginID, [](BuffPacket&) {
    return Replies{purchasesToday(),
                   Reply(kGodWingBeginID).u8(Done).u8(wing.isActivated).u16(wing.level).u16(wing.stars).u32(wing.exp)};
});

const Prepared activating(kGodWingActivateID, [](BuffPacket&) {
    constexpr int64_t GIFT = 30;
    wing.isActivated = true;
    hand(FRAGMENT, GIFT);
    Replies all{wingOnMap()};
    all.add(household.tell(Reply(kGodWingActivateID).u8(Done)));
    return all;
});

const Prepared strengthening(kGodWingStrengthenID, [](BuffPacket& request) {
    constexpr int64_t EXP = 10, ADVANCED_EXP = 60, PRICE = 20;
    bool isAdvanced = request.ReadUInt8() == 1;
    if (household.count(FRAGMENT) == 0)
        return Replies(Reply(kGodWingStrengthenID).u8(NoFragments));
    if (isAdvanced && !pay(purse.dragonCoins, PRICE))
        return Replies(Reply(kGodWingStrengthenID).u8(NoCoins));
    household.take(FRAGMENT);
    strengthen(isAdvanced ? ADVANCED_EXP : EXP);
    return household.tell(grown(kGodWingStrengthenID));
});

const Prepared rising(kGodWingLevelUpID, [](BuffPacket&) {
    if (wing.level == godWingData::TOP_LEVEL || wing.stars < getStarCountByLev(wing.level))
        return Replies(Reply(kGodWingLevelUpID).u8(NotYet));
    ++wing.level;
    wing.stars = wing.exp = 0;
    Replies all{wingOnMap()};
    all.add(household.tell(grown(kGodWingLevelUpID)));
    return all;
});

const Prepared buying(kGodWingBuyFragmentID, [](BuffPacket& request) {
    constexpr int64_t PRICE = 10;
    int64_t count = request.ReadUInt16();
    if (count > timesLeft(godWingPayCount, wing.fragmentsBought))
        return Replies(Reply(kGodWingBuyFragmentID).u8(NoneLeft));
    if (!pay(purse.dragonCoins, count * PRICE))
        return Replies(Reply(kGodWingBuyFragmentID).u8(NoCoins));
    hand(FRAGMENT, count);
    wing.fragmentsBought += count;
    Replies all{purchasesToday()};
    all.add(household.tell(Reply(kGodWingBuyFragmentID).u8(Done).u16(count)));
    return all;
});

const Prepared asking(kGodWingUpdateID, [](BuffPacket&) { return grown(kGodWingUpdateID); });

} // namespace

int64_t Wing::power() const {
    if (!isActivated)
        return 0;
    auto of = [](const commonData::WingGains& gains) { return gains.AddHp / 10 + gains.AddPhysicalAttack; };
    return of(*commonData::getWingLevelCsvData().at(level)) +
           of(*commonData::getWingStarCsvData().at(level * 10 + stars));
}

static Wing startingWing(int64_t playerLevel) {
    constexpr int64_t FAR = 70;
    return playerLevel < FAR ? Wing{} : Wing{.isActivated = true, .level = 8, .stars = 4, .exp = 30};
}

Reply wingOnMap(int64_t player, int64_t level) { return Reply(kGodWingUpdateImageID).u64(7, player).u16(level); }
Reply wingOnMap() { return wingOnMap(OWN_PLAYER, wing.isActivated ? wing.level : 0); }

static const EachLogin afresh([](const PlayerData& player) { wing = startingWing(player.level); },
                              [] { return wingOnMap(); });

} // namespace localserver
