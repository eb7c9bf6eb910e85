// The main city and the guild's hall, and who walks about there.
#include "base/common/GEnum.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/packetIds.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/dragonLair.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildWars.h"
#include "localserver/answers/hub.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"
#include "localserver/answers/wings.h"
#include "localserver/answers/worldBoss.h"

#include <array>
#include <random>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

struct Other {
    int64_t id;
    const char* name;
    const char* guild;
    int64_t level, figure, x, y;
    int64_t wing = 0; // its level
};
// They stand in a line of their own before the people of the city, so that those can be seen and tapped.
constexpr int64_t FRONT = 752;
constexpr std::array<Other, 5> OTHERS{{{201, "Seri Ayu", "Panji Hitam", 24, 1504, 374, FRONT, 3},
                                       {202, "Tok Guru", "Panji Hitam", 61, 1505, 1250, FRONT, 7},
                                       {203, "Lela", "Bunga Raya", 26, 1506, 972, FRONT},
                                       {204, "Awang", "Panji Hitam", 21, 1501, 1542, FRONT},
                                       {205, "Dewi", "", 22, 1502, 1834, FRONT}}};

const Citizens people([] {
    std::vector<Citizen> all;
    for (const Other& other : OTHERS)
        all.push_back({other.id, partyOf({.id = other.id, .name = other.name, .level = other.level}), other.guild});
    return all;
});

std::mt19937 random{20}; // the same walks in every run

const Other& oneOf() { return OTHERS[std::uniform_int_distribution<size_t>(0, OTHERS.size() - 1)(random)]; }

bool isMember(const Other& other) {
    const Guild* guild = guildWorld.ownGuild();
    return guild && guild->find(other.id);
}

int64_t placeOf(const Other& other) { // the members keep apart in their hall, too
    constexpr int64_t STEP = 270;
    if (!isInHall)
        return other.x;
    int64_t x = 100;
    for (const Other* one = OTHERS.data(); one <= &other; ++one)
        x += isMember(*one) ? STEP : 0;
    return x;
}

Reply appears(const Other& other) {
    return Reply(kAddOtherPlayerOnMapID)
        .u64(7, other.id)
        .text(other.name)
        .text(other.guild)
        .u16(other.figure)
        .u16(placeOf(other))
        .u16(other.y)
        .u16(0)
        .u8(0)
        .u16(0);
}

Reply strolls(const Other& other) {
    return Reply(kSCPlayerMoveID)
        .u64(7, other.id)
        .u16(placeOf(other) + std::uniform_int_distribution(-60, 60)(random))
        .u16(other.y);
}

} // namespace

static const Prepared entering(kEnterSceneID, [](BuffPacket& request) {
    int64_t city = request.ReadUInt16(), x = request.ReadUInt16(), y = request.ReadUInt16();
    isInCity = true;
    isInHall = false;
    Replies all{Reply(kEnterSceneID).u16(city).u16(x).u16(y)};
    for (const Other& other : OTHERS) {
        all.push_back(appears(other));
        all.push_back(wingOnMap(other.id, other.wing));
    }
    return all;
});

static const Prepared enteringHall(kGuildHallEnterID, [](BuffPacket&) {
    isInCity = false;
    isInHall = true;
    Replies all;
    for (const Other& other : OTHERS)
        if (isMember(other)) {
            all.push_back(appears(other));
            all.push_back(wingOnMap(other.id, other.wing));
        }
    return all;
});

// While the player walks, so do two of the others.
static const Prepared walking(kCSPlayerMoveID, [](BuffPacket&) {
    return isInCity || isInHall ? Replies{strolls(oneOf()), strolls(oneOf())} : Replies{};
});

// Now and then one of them leaves the city, and comes back.
static const Happening life([] {
    static const Other* away = nullptr;
    if (!isInCity)
        return isInHall ? Replies(strolls(oneOf())) : Replies{};
    if (const Other* back = std::exchange(away, nullptr))
        return Replies(appears(*back));
    const Other& other = oneOf();
    if (random() % 8 != 0)
        return Replies(strolls(other));
    away = &other;
    return Replies(Reply(kLeaveMapID).u64(7, other.id));
});

static const Prepared onlineStamina(kRecvOnlineStrengthRewordID, [](BuffPacket&) {
    purse.stamina += 10;
    return household.tell(Reply(kRecvOnlineStrengthRewordID).u32(0));
});

static const Prepared award(kReceiveRewoardID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 0, Refused = 1 };
    const int64_t kind = request.ReadUInt8(), bit = int64_t{1} << kind;
    const bool waits = kind == GEnum::EAwardList::DailySalary ? hubDay.salaries == 0 : (purse.awards & bit) != 0;
    if (!waits)
        return Replies(Reply(kReceiveRewoardID).u8(Refused));
    Replies all{Reply(kReceiveRewoardID).u8(Done), Reply(kRewoardListID).u32(purse.awards &= ~bit)};
    if (kind == GEnum::EAwardList::DailySalary) {
        purse.gold += 2200 * playerLevel();
        hubDay.salaries = 1;
        all.add(hubToday());
    }
    if (kind == GEnum::EAwardList::XunLongDuoBaoPlayCount)
        purse.gold += 12000;
    if (kind == GEnum::EAwardList::GuildWar)
        purse.gold += 150'000;
    if (kind == GEnum::EAwardList::GuildWarRank)
        purse.dragonCoins += 300;
    if (kind == GEnum::EAwardList::ArenaRanking)
        all.add(takeArenaAward());
    if (kind == GEnum::EAwardList::WorldBoss || kind == GEnum::EAwardList::GuildBoss)
        all.add(takeBossAward(kind));
    if (kind == GEnum::EAwardList::Dragonshard)
        all.add(takeDragonCrystals());
    all.add(household.tell());
    return all;
});

} // namespace localserver
