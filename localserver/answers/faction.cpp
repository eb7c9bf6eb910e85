#include "localserver/answers/faction.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/contests/faction/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/escort.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"
#include "localserver/answers/worldBoss.h"

#include <algorithm>
#include <random>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t MINUTE = 60, LENGTH = 30 * MINUTE, BREAK = 10 * MINUTE;
constexpr int64_t MOST_REPUTATION = 3000, FULL_LEVEL = 40; // where the second group begins

int64_t now() { return engine::clock::deviceSeconds(); }
bool isRunning() { return factionBattle.end != 0; }

FactionFighter ownFighter() {
    const Party own = ownParty();
    int64_t role = 0;
    for (const auto& [id, hero] : household.heroes)
        if (hero.isMain)
            role = id;
    return {.id = OWN_PLAYER, .name = own.name, .level = playerLevel(), .role = role, .streak = factionBattle.streak};
}

Party partyOf(const FactionFighter& rival) {
    return {.name = rival.name, .fighters = {1511, rival.role}, .level = rival.level};
}

const Citizens rivals([] {
    std::vector<Citizen> all;
    for (const FactionFighter& rival : factionBattle.rivals)
        all.push_back({.id = rival.id, .party = partyOf(rival)});
    return all;
});

// --- What the client is told

enum Operation : int64_t { Remove = 0, Add = 1 };
Reply playerList(Operation operation, const std::vector<FactionFighter>& players) {
    Reply reply(PID_FACTION_PLAYER_LIST_ID);
    reply.u8(operation).u8(0).u8(std::ssize(players));
    for (const FactionFighter& player : players)
        reply.u64(7, player.id).text(player.name).u16(player.level);
    return reply;
}

Reply streakList(const std::vector<FactionFighter>& players) {
    Reply reply(PID_FACTION_STREAK_LIST_ID);
    reply.u8(std::ssize(players));
    for (const FactionFighter& player : players)
        reply.u64(7, player.id).u16(player.role).text(player.name).u16(player.streak);
    return reply;
}

Reply ownFigures() {
    const FactionBattle& battle = factionBattle;
    return Reply(PID_FACTION_PLAYER_FIGHT_INFO_ID)
        .u16(battle.streak)
        .u16(battle.longestStreak)
        .u16(battle.wins)
        .u16(battle.losses)
        .u32(battle.reputation)
        .u32(battle.gold);
}

struct Award {
    int64_t gold, reputation;
};
Award awardFor(int64_t streak) { return {1500 + 100 * streak, 10 + 2 * streak}; }
constexpr Award FOR_BYE{800, 5};
Award forDefeatBy(const Award& winner) { return {winner.gold - 1000, 5}; }

Reply report(const FactionFighter& first, const FactionFighter& second, bool isFirstBest, const Award& award) {
    return Reply(PID_FACTION_REPORT_ID)
        .u64(first.id == 0 ? 0 : 7, first.id)
        .text(first.name)
        .u64(second.id == 0 ? 0 : 7, second.id)
        .text(second.name)
        .u8(isFirstBest ? 0 : 1)
        .u16(isFirstBest ? first.streak : second.streak)
        .u32(award.gold)
        .u32(award.reputation);
}

// --- The rounds

std::vector<FactionFighter*> freeRivals(bool isHighGroup) {
    std::vector<FactionFighter*> all;
    for (FactionFighter& rival : factionBattle.rivals)
        if (!rival.isResting && (rival.level >= FULL_LEVEL) == isHighGroup)
            all.push_back(&rival);
    return all;
}

void earn(const Award& award) {
    factionBattle.gold += award.gold;
    factionBattle.reputation = std::min(MOST_REPUTATION, factionBattle.reputation + award.reputation);
    purse.gold += award.gold;
    purse.prestige += award.reputation;
}

// The player rests after each battle, until he joins again.
Reply cooldownAfter(bool isWon) {
    using namespace GEnum::EFunctionConfig;
    const int64_t function = isWon ? CampBattleWin : CampBattleLose;
    return dailyLimit(function, 0, 0, commonData::getFunConfigInfo().at(function)->cd);
}

Replies ownBattle(FactionFighter& rival) {
    FactionBattle& battle = factionBattle;
    Party own = ownParty();
    own.level += battle.inspiration / 10;
    const FightData data = fought(own, partyOf(rival));
    const bool isWon = data.fightResult == 0;
    battle.streak = isWon ? battle.streak + 1 : 0;
    battle.longestStreak = std::max(battle.longestStreak, battle.streak);
    ++(isWon ? battle.wins : battle.losses);
    rival.streak = isWon ? 0 : rival.streak + 1;
    const Award award = awardFor(isWon ? battle.streak : rival.streak);
    earn(isWon ? award : forDefeatBy(award));

    const FactionFighter self = ownFighter();
    Replies all{Reply(PID_FACTION_JOIN_BATTLE_ID), battleRecord(data), cooldownAfter(isWon),
                report(self, rival, isWon, award), streakList({self, rival})};
    all.add(household.tell());
    return all;
}

Replies ownBye() {
    earn(FOR_BYE);
    Replies all{report(ownFighter(), {}, true, FOR_BYE), ownFigures()};
    all.add(household.tell());
    return all;
}

// Each free rival of his group in turn, then nobody.
Replies ownRound() {
    factionBattle.isJoined = false;
    const auto rivals = freeRivals(playerLevel() >= FULL_LEVEL);
    const size_t turn = factionBattle.pairings++ % (rivals.size() + 1);
    Replies all{playerList(Remove, {ownFighter()})};
    all.add(turn == rivals.size() ? ownBye() : ownBattle(*rivals[turn]));
    return all;
}

// The loser leaves for as long as it takes the others to fight once.
Replies othersRound() {
    static std::minstd_rand chance;
    Replies all;
    for (FactionFighter& rival : factionBattle.rivals)
        if (std::exchange(rival.isResting, false))
            all.push_back(playerList(Add, {rival}));
    auto rivals = freeRivals(chance() % 2 == 0);
    if (rivals.size() < 2)
        return all;
    std::shuffle(rivals.begin(), rivals.end(), chance);
    FactionFighter &winner = *rivals[0], &loser = *rivals[1];
    ++winner.streak;
    loser.streak = 0;
    loser.isResting = true;
    all.push_back(report(winner, loser, true, awardFor(winner.streak)));
    all.push_back(streakList({winner, loser}));
    all.push_back(playerList(Remove, {loser}));
    return all;
}

// --- What the player asks for

const Prepared state(PID_FACTION_TOGGLE_FACTION_STATE_ID, [](BuffPacket& request) {
    factionBattle.isWatched = request.ReadUInt8() == 1;
    if (!factionBattle.isWatched) {
        factionBattle.isJoined = false;
        return Replies{};
    }
    std::vector<FactionFighter> present;
    for (const FactionFighter& rival : factionBattle.rivals)
        if (!rival.isResting)
            present.push_back(rival);
    return Replies{Reply(PID_FACTION_TOGGLE_FACTION_STATE_ID).u32(factionBattle.end), playerList(Add, present),
                   streakList(factionBattle.rivals), ownFigures()};
});

const Prepared joining(PID_FACTION_JOIN_BATTLE_ID, [](BuffPacket& request) {
    const bool joins = request.ReadUInt8() == 1;
    factionBattle.isJoined = joins && isRunning();
    if (joins)
        return isRunning() ? Replies{playerList(Add, {ownFighter()})} : Replies{};
    return Replies{playerList(Remove, {ownFighter()}), Reply(PID_FACTION_JOIN_BATTLE_ID)};
});

// Dragon coins always inspire, experience points fail each third time.
const Prepared inspiration(kInspireID, [](BuffPacket& request) {
    enum : int64_t { CONVOYS = 0, WORLD_BOSS = 1, FACTION_BATTLE = 2 };
    constexpr int64_t DRAGON_COINS = 0, STEP = 10, MOST = 100;
    const int64_t event = request.ReadUInt8();
    if (event == CONVOYS)
        return inspireConvoys();
    if (event > FACTION_BATTLE)
        return Replies{};
    static int64_t tries = 0;
    int64_t& level = event == WORLD_BOSS ? bossFight.inspiration : factionBattle.inspiration;
    const bool isSure = request.ReadUInt8() == DRAGON_COINS;
    const bool isPaid = isSure ? pay(purse.dragonCoins, 20) : pay(purse.experience, 200);
    if (!isPaid || (++tries % 3 == 0 && !isSure))
        return household.tell(Reply(kInspireID).u8(event).u8(0).u8(level));
    level = std::min(MOST, level + STEP);
    return household.tell(Reply(kInspireID).u8(event).u8(1).u8(level));
});

// --- The evening

const Happening evening([]() -> Replies {
    constexpr int64_t FACTION_BATTLE = 2;
    constexpr int MOMENTS_OF_A_ROUND = 3;
    static int64_t announced = 0, next = 0; // the end of the evening that was announced, the start of the next one
    static int moment = 0;
    if (!isInCity || household.heroes.empty()) // nobody has logged in
        return {};
    if (!isRunning()) {
        if (now() < next)
            return {};
        factionBattle = startingFactionBattle();
    }
    if (std::exchange(announced, factionBattle.end) != factionBattle.end)
        return Reply(kStartActivityID).u8(FACTION_BATTLE);
    if (now() >= factionBattle.end) {
        next = now() + BREAK;
        return factionEnd();
    }
    return ++moment % MOMENTS_OF_A_ROUND == 0 ? factionRound() : Replies{};
});

} // namespace

FactionBattle startingFactionBattle() {
    return {.end = now() + LENGTH,
            .rivals = {{601, "Indera", 19, 1501},
                       {602, "Kemala", 22, 1504, 3},
                       {603, "Badang", 26, 1503, 1},
                       {604, "Melati", 31, 1506},
                       {605, "Tuah Muda", 37, 1505, 6},
                       {606, "Sang Nila", 46, 1502, 4},
                       {607, "Cempaka", 58, 1504},
                       {608, "Hang Lekir", 71, 1501, 2},
                       {609, "Mahsuri", 79, 1506, 9},
                       {610, "Panglima Awang", 94, 1503}}};
}

Replies factionRound() {
    if (!isRunning() || !factionBattle.isWatched)
        return {};
    return factionBattle.isJoined ? ownRound() : othersRound();
}

Replies factionEnd() {
    FactionBattle& battle = factionBattle; // its figures can be seen until the next one
    battle.end = 0;
    battle.isJoined = false;
    Reply reply(PID_FACTION_END_ID);
    if (battle.wins + battle.losses == 0)
        return reply.u8(0);
    return reply.u8(1)
        .u16(battle.wins)
        .u16(battle.losses)
        .u16(battle.longestStreak)
        .u32(battle.gold)
        .u32(battle.reputation);
}

static const EachLogin afresh([](const PlayerData&) { factionBattle = startingFactionBattle(); });

} // namespace localserver
