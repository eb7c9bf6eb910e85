// The zodiac palaces. Each checkpoint has its guards, more of them towards the end of a palace, whom two heroes can
// beat for as long as the palaces are not far ahead of them.
#include "localserver/answers/zodiac.h"

#include "client/hero/zodiac/packetIds.h"
#include "localserver/answers/player.h"

#include "base/staticData/growthTables.h"
#include "client/hero/zodiac/zodiacData.h"
#include "localserver/answers/battle.h"

namespace localserver {

using namespace NetPacketID;

namespace {

Party guardsOf(const commonData::Zodiac& checkpoint) {
    constexpr int64_t GUARDS[] = {1511, 1514, 1518, 1521, 1525, 1512, 1516, 1520, 1523};
    const int64_t place = (checkpoint.id - 1) % zodiacData::CHECKPOINTS, most = 2 + place / 2;
    Party party{.name = "Penjaga Bintang", .fighters = std::vector<int64_t>(9), .level = checkpoint.openlvl * 3 / 5};
    for (int64_t i = 0; i < most; ++i)
        party.fighters[static_cast<size_t>(2 * i)] = GUARDS[(checkpoint.id + 2 * i) % std::size(GUARDS)];
    return party;
}

const Prepared fighting(kZodiacPlayID, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt8();
    const auto* checkpoint = commonData::getZodiacInfo(id);
    if (!checkpoint || id != zodiac.passed + 1 || playerLevel() < checkpoint->openlvl)
        return Replies(Reply(kZodiacPlayID).u8(1));
    const FightData data = fought(ownParty(), guardsOf(*checkpoint));
    if (data.fightResult != 0)
        return Replies(battleRecord(data));
    zodiac.passed = id;
    const int64_t goods = checkpoint->dropid.value_or(0);
    household.give(goods);
    purse.soul += checkpoint->xuehun;
    Replies all{battleRecord(data), Reply(kZodiacToCheckpointID).u32(id)};
    all.add(household.tell(Reply(kZodiacEarningsID).u32(checkpoint->xuehun).u32(goods)));
    return all;
});

} // namespace

static Zodiac startingZodiac(int64_t playerLevel) {
    constexpr int64_t FAR = 70;
    return {.passed = playerLevel < 20 ? 0 : playerLevel < FAR ? 12 : 41};
}

static const EachLogin afresh([](const PlayerData& player) { zodiac = startingZodiac(player.level); },
                              [] { return Reply(kZodiacToCheckpointID).u32(zodiac.passed); });

} // namespace localserver
