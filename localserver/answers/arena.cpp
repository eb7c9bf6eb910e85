#include "localserver/answers/arena.h"

#include "base/common/GEnum.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/itemTables.h"
#include "client/contests/arena/arenaData.h"
#include "client/contests/arena/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/captives.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::ArenaAddChallengeCount, GEnum::EFunctionConfig::ArenaChallenge;

namespace {

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

int64_t now() { return engine::clock::deviceSeconds(); }

// --- The ladder

std::string nameOf(size_t rank) {
    constexpr const char* FIRST[] = {"Awang", "Puspa", "Jebat", "Lela",  "Teruna", "Kesuma",
                                     "Megat", "Dewi",  "Tuah",  "Melur", "Lekir",  "Seri"};
    constexpr const char* SECOND[] = {"Rimba", "Besi", "Perak",  "Malam", "Laut",
                                      "Api",   "Bayu", "Gunung", "Senja", "Kilat"};
    return std::string(FIRST[rank % 12]) + " " + SECOND[(rank + rank / 12) % 10];
}

// Every third one has a companion, and is hard to beat.
Party partyOf(const Gladiator& rival) {
    const int64_t companion = rival.id % 3 == 2 ? 1511 : 0;
    return {.name = rival.name, .fighters = {0, rival.role, 0, companion}, .level = rival.level};
}

const Citizens gladiators([] {
    std::vector<Citizen> all;
    for (size_t rank = 0; rank < arena.ladder.size(); ++rank)
        all.push_back({.id = arena.ladder[rank].id,
                       .party = partyOf(arena.ladder[rank]),
                       .arenaRank = static_cast<int64_t>(rank)});
    return all;
});

// Five in reach: those above the player, and near the top also those below him.
std::vector<size_t> rivalRanks() {
    constexpr size_t RIVALS = 5, PLACES_PER_STEP = 12;
    const size_t own = arena.ownRank(), step = own / PLACES_PER_STEP + 1;
    std::vector<size_t> ranks;
    for (size_t above = step; above <= own && ranks.size() < RIVALS; above += step)
        ranks.push_back(own - above);
    for (size_t below = own + 1; ranks.size() < RIVALS; ++below)
        ranks.push_back(below);
    return ranks;
}

// --- What the client hears

void write(Reply& reply, size_t rank) {
    const Gladiator& one = arena.ladder[rank];
    const int64_t level = one.id == OWN_PLAYER ? playerLevel() : one.level;
    reply.u32(static_cast<int64_t>(rank)).u64(7, one.id).text(one.name).u16(one.role).u16(level);
}

const Prepared rivals(kRefreshArenaListID, [](BuffPacket&) {
    const auto ranks = rivalRanks();
    const auto own = static_cast<int64_t>(arena.ownRank());
    Reply reply(kRefreshArenaListID);
    reply.u32(own).u8(static_cast<int64_t>(ranks.size()));
    for (size_t rank : ranks)
        write(reply, rank);
    return reply.u8(0).u32(own).u32(arena.nextAward);
});

const Prepared armory(kLookArmoryID, [](BuffPacket&) {
    constexpr size_t BEST = 20;
    Reply reply(kLookArmoryID);
    reply.u8(BEST);
    for (size_t rank = 0; rank < BEST; ++rank)
        write(reply, rank);
    return reply;
});

Reply history() {
    constexpr size_t KEPT = 10;
    if (arena.history.size() > KEPT)
        arena.history.erase(arena.history.begin());
    Reply reply(kArenaPersonalInfoID);
    reply.u16(0).u8(static_cast<int64_t>(arena.history.size()));
    for (const Arena::Challenge& one : arena.history)
        reply.u32(one.time)
            .u64(7, one.by.id)
            .text(one.by.name)
            .u64(7, one.of.id)
            .text(one.of.name)
            .u8(one.isWon ? 0 : 1)
            .u32(one.place)
            .text("")
            .u32(one.time);
    return reply;
}

Reply challengesLeft(int64_t rest = 0) { return dailyLimit(ArenaChallenge, arena.challenges, arena.used, rest); }
Reply purchasesToday() { return dailyLimit(ArenaAddChallengeCount, 0, arena.bought); } // as many as he pays for

// --- Challenges. Who beats somebody above him takes his place.

void settle(size_t challenger, size_t challenged, bool isWon) {
    Arena::Challenge challenge{
        .time = now(), .by = arena.ladder[challenger], .of = arena.ladder[challenged], .isWon = isWon};
    if (isWon && challenged < challenger)
        std::swap(arena.ladder[challenger], arena.ladder[challenged]);
    challenge.place = static_cast<int64_t>(arena.ownRank()) + 1;
    arena.history.push_back(challenge);
}

const Prepared challenge(kArenaChallengeID, [](BuffPacket& request) {
    constexpr int64_t REST = MINUTE; // after a defeat
    request.ReadUInt32();            // his rank may have changed
    request.ReadUInt32();
    const size_t rival = arena.rankOf(request.ReadUInt32()), own = arena.ownRank();
    if (rival == arena.ladder.size())
        return Replies{Reply(kArenaChallengeID).u8(1)}; // nobody has this id
    const FightData fight = fought(ownParty(), partyOf(arena.ladder[rival]));
    const bool isWon = fight.fightResult == 0;
    if (const Gladiator& beaten = arena.ladder[rival]; isWon && !jail.find(beaten.id))
        jail.people.push_back({beaten.id, beaten.name, beaten.level, beaten.role, Person::Beaten});
    settle(own, rival, isWon);
    --arena.challenges;
    ++arena.used;
    purse.gold += playerLevel() * (isWon ? 50 : 10);
    purse.prestige += isWon ? 10 : 5;
    Replies all = household.tell(Reply(kArenaChallengeID).u8(0));
    all.add(Replies{challengesLeft(isWon ? 0 : REST), history(), battleRecord(fight)});
    return all;
});

const Prepared another(kPlusArenaChallengeTimesID, [](BuffPacket&) {
    const auto* price = commonData::getSystemPriceInfo(GEnum::ESystemPrice::AreanBattleCount);
    if (pay(purse.dragonCoins,
            std::min(price->value + arena.bought * price->zengzhangzhi, price->zengzhangshangxian))) {
        ++arena.bought;
        ++arena.challenges;
    }
    Replies all = household.tell();
    all.add({challengesLeft(restLeft(ArenaChallenge)), purchasesToday()});
    return all;
});

// Now and then the next one below challenges the player, and once a day there is an award for everybody's place.
const Happening life([] {
    constexpr int64_t PAUSE = 8 * MINUTE;
    static int64_t next = now() + PAUSE;
    if (arena.ladder.empty())
        return Replies{};
    if (now() >= arena.nextAward) {
        arena.nextAward += DAY;
        return Replies(Reply(kRewoardListID).u32(purse.awards |= 1 << GEnum::EAwardList::ArenaRanking));
    }
    const size_t own = arena.ownRank(), rival = own + 1;
    if (now() < next || rival == arena.ladder.size())
        return Replies{};
    next = now() + PAUSE;
    const std::string name = arena.ladder[rival].name;
    settle(rival, own, fought(partyOf(arena.ladder[rival]), ownParty()).fightResult == 0);
    return Replies{history(), Reply(kArenaNotifyID).text(name).u32(static_cast<int64_t>(own))};
});

} // namespace

size_t Arena::rankOf(int64_t id) const {
    return static_cast<size_t>(std::ranges::find(ladder, id, &Gladiator::id) - ladder.begin());
}
size_t Arena::ownRank() const { return rankOf(OWN_PLAYER); }

Arena startingArena(const std::string& nick, int64_t role, int64_t level) {
    constexpr size_t PLACES = 120;
    constexpr int64_t FIRST_ID = 401, PLACES_PER_LEVEL = 4, AWARD = 21 * HOUR;
    const size_t own = level == 1 ? PLACES - 1 : level < 50 ? 41 : 11;
    Arena starting;
    for (size_t rank = 0; rank < PLACES; ++rank) {
        const int64_t above = static_cast<int64_t>(own) - static_cast<int64_t>(rank);
        starting.ladder.push_back({.id = FIRST_ID + static_cast<int64_t>(rank),
                                   .name = nameOf(rank),
                                   .role = 1501 + static_cast<int64_t>(rank % 6),
                                   .level = std::max<int64_t>(1, level + above / PLACES_PER_LEVEL)});
    }
    const Gladiator player{.id = OWN_PLAYER, .name = nick, .role = role, .level = level};
    starting.ladder[own] = player;
    const int64_t time = now(), today = time / DAY * DAY + AWARD;
    starting.nextAward = time < today ? today : today + DAY;
    if (level > 1)
        starting.history = {{time - 2 * DAY, player, starting.ladder[own - 2], false, static_cast<int64_t>(own)},
                            {time - 26 * HOUR, player, starting.ladder[own + 1], true, static_cast<int64_t>(own)},
                            {time - 3 * HOUR, starting.ladder[own - 1], player, true, static_cast<int64_t>(own) + 1}};
    return starting;
}

Replies arenaToday() { return {challengesLeft(), purchasesToday(), history()}; }

Replies takeArenaAward() {
    const int64_t place = static_cast<int64_t>(arena.ownRank()) + 1;
    const auto award = arenaData::awardOf(place);
    purse.prestige += award->prestige;
    purse.gold += award->gold;
    return household.tell(Reply(kArenaGiftBagID).u16(place).u16(award->prestige).u32(award->gold));
}

} // namespace localserver
