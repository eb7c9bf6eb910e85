// The dragon lairs. More monsters guard a floor the higher it lies in its lair, and one chief the last; every third
// floor leaves a crystal.
#include "localserver/answers/dragonLair.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/growthTables.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using dragonLairData::LAIR_FLOORS;
using GEnum::EFunctionConfig::RefreshCave;

namespace {

Party guardsOf(const commonData::DragonLair& floor) {
    const int64_t place = dragonLairData::placeInLair(floor.id), guards = place == LAIR_FLOORS ? 1 : 1 + place % 8 / 3;
    Party party{.name = "Penjaga Sarang", .fighters = std::vector<int64_t>(9)};
    for (int64_t i = 0; i < guards; ++i)
        party.fighters[static_cast<size_t>(3 * i)] = floor.warMonster;
    return party;
}

int64_t crystalOf(const commonData::DragonLair& floor) { // 0: none
    constexpr int64_t EVERY = 3;
    return floor.id % EVERY == 0 ? std::stoll(floor.dropid) : 0;
}

Reply records(int64_t packetId, int64_t record) { return Reply(packetId).i32(record); }

// What it leaves comes last. A crystal up to that grade is sold.
Replies clear(const commonData::DragonLair& floor, int64_t soldGrade) {
    constexpr int64_t GRADE = 6, SOULS = 500;
    const bool isFirstTime = floor.id > dragonLair.record;
    dragonLair.today = floor.id;
    dragonLair.record = std::max(dragonLair.record, floor.id);
    Replies all{records(kUpdateTodayCaveID, dragonLair.today)};
    if (isFirstTime)
        all.push_back(records(kUpdateCaveMaxID, dragonLair.record));
    const int64_t crystal = crystalOf(floor), souls = isFirstTime ? SOULS : 0;
    if (const auto* row = commonData::getCrystalData(crystal)) {
        if ((crystal - 1) / GRADE < soldGrade) {
            purse.gold += row->sell_money;
            chest.shards += row->sell_shuijin;
        } else
            hand(attachedCrystal(crystal, 1));
    }
    purse.soul += souls;
    all.add(household.teach(floor.jianglijingyan));
    all.add(chest.tell(Reply(PID_DRAGON_EARNINGS).i32(floor.id).i32(floor.jianglijingyan).i32(crystal).u16(souls)));
    return all;
}

const commonData::DragonLair* nextFloor() { return dragonLairData::floorRecord(dragonLair.today + 1); }

const Prepared fighting(PID_DRAGON_CLIMBINGTOWER, [](BuffPacket&) {
    const auto* floor = nextFloor();
    if (!floor || playerLevel() < floor->value)
        return Replies{};
    const FightData data = fought(ownParty(), guardsOf(*floor));
    Replies all{battleRecord(data)};
    if (data.fightResult == 0)
        all.add(clear(*floor, 0));
    return all;
});

const Prepared sweeping(PID_DRAGON_SWEEP, [](BuffPacket& request) {
    const int64_t soldGrade = request.ReadUInt8();
    const auto* floor = nextFloor();
    return floor && floor->id <= dragonLair.record ? clear(*floor, soldGrade) : Replies{};
});

const Prepared refreshing(PID_DRAGON_REFRESH, [](BuffPacket&) {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::DragonLairRefresh, 0, dragonLair.refreshes);
    if (timesLeft(RefreshCave, dragonLair.refreshes) <= 0 || !pay(purse.dragonCoins, price))
        return Replies{};
    ++dragonLair.refreshes;
    dragonLair.today = 0;
    Replies all{lairRefreshesToday()};
    all.add(household.tell(records(kUpdateTodayCaveID, 0)));
    return all;
});

const Prepared choosing(PID_DRAGON_RECEVIE, [](BuffPacket& request) {
    constexpr int64_t MOST = 3;
    dragonLair.multiple = std::min(request.ReadUInt8() + 1, MOST);
    return Replies{};
});

const Prepared ranking(PID_DRAGON_RANKINMG, [](BuffPacket&) {
    struct Climber {
        int64_t id;
        const char* name;
        int64_t level, floor;
    };
    std::vector<Climber> all{{202, "Tok Guru", 61, 126},
                             {201, "Seri Ayu", 24, 31},
                             {203, "Lela", 26, 50},
                             {204, "Awang", 21, 17},
                             {205, "Dewi", 22, 25}};
    std::string name;
    for (const auto& [id, hero] : household.heroes)
        name = hero.isMain ? hero.name : name;
    all.push_back({OWN_PLAYER, name.c_str(), playerLevel(), dragonLair.record});
    std::ranges::stable_sort(all, std::greater(), &Climber::floor);
    Reply reply(PID_DRAGON_RANKINMG);
    reply.u8(std::ssize(all));
    for (const Climber& one : all)
        reply.u64(7, one.id).text(one.name).u16(one.level).u8(one.floor);
    return reply;
});

} // namespace

Reply lairRefreshesToday() { return dailyLimit(RefreshCave, dragonLair.refreshes); }

Replies takeDragonCrystals() {
    constexpr int64_t PRICE = 100, FOR_EACH = 10; // passed lair
    const int64_t wished = std::exchange(dragonLair.multiple, 1);
    const int64_t multiple = pay(purse.dragonCoins, (wished - 1) * PRICE) ? wished : 1;
    const int64_t crystals = dragonLair.record / LAIR_FLOORS * FOR_EACH * multiple;
    chest.shards += crystals;
    return chest.tell(Reply(PID_DRAGON_DAILY_CRYSTAL).u8(crystals));
}

static const EachLogin afresh([](const PlayerData& player) { dragonLair = {.record = player.lairRecord}; },
                              lairRefreshesToday);

} // namespace localserver
