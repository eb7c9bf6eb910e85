#include "localserver/answers/escort.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <random>

namespace localserver {

using namespace NetPacketID;
using namespace GEnum::EFunctionConfig;
using escortData::Reward;

namespace {

constexpr int64_t MINUTE = 60, MOST_ROBBERIES = 2;

std::minstd_rand chance{7};
int64_t now() { return engine::clock::deviceSeconds(); }

int64_t lengthOf(const Convoy& convoy) { return escortData::getGrade(convoy.grade)->shijian * MINUTE; }
bool isDue(const Convoy& convoy) { return now() >= convoy.start + lengthOf(convoy); }
bool isQueenHere() { return now() < road.queenLeaves; }

// What it still carries: each robbery has taken as much as an equal does. The queen adds half of the whole to all that
// she has met.
Reward rewardOf(const Convoy& convoy) {
    Reward reward = escortData::getReward(*escortData::getGrade(convoy.grade), convoy.level);
    const Reward loot = escortData::getLoot(convoy.grade, convoy.level, convoy.level);
    if (convoy.start < road.queenLeaves)
        reward = {reward.gold * 3 / 2, reward.prestige * 3 / 2};
    return {reward.gold - convoy.robberies * loot.gold, reward.prestige - convoy.robberies * loot.prestige};
}

Party ownTeam() { // with the inspiration that he has paid for
    Party own = ownParty();
    own.level += road.inspiration / 10;
    return own;
}

int64_t drawGrade() { // as often as the table says
    int64_t left = std::uniform_int_distribution<int64_t>(1, 100)(chance);
    for (int64_t grade = escortData::WORST_GRADE; grade < escortData::BEST_GRADE; ++grade)
        if (left -= escortData::getGrade(grade)->shuaxin_gailv; left <= 0)
            return grade;
    return escortData::BEST_GRADE;
}

// --- What the client is told

void write(Reply& reply, const Convoy& convoy, bool isListed) {
    const Reward reward = rewardOf(convoy);
    reply.u64(7, convoy.owner).u16(convoy.level).text(convoy.name).text(convoy.guild).u8(convoy.grade);
    reply.u8(convoy.robberies).u32(convoy.start).text(convoy.guard);
    if (isListed)
        reply.u8(convoy.isRobbedByPlayer);
    reply.u32(reward.gold).u16(reward.prestige);
}
Reply update(const Convoy& convoy) {
    Reply reply(kEscortUpdataHusongID);
    write(reply, convoy, false);
    return reply;
}
Reply removal(int64_t owner) { return Reply(kEscortDeleteHusongID).u64(7, owner); }

Reply robberyLog(const std::string& robber, const Convoy& convoy, const Reward& loot) {
    return Reply(kEscortLanjieLogID).text(robber).text(convoy.name).u8(convoy.grade).u32(loot.gold).u8(loot.prestige);
}

Reply convoysToday() { // the next one has to wait for the one on the road
    const Convoy* own = road.find(OWN_PLAYER);
    return dailyLimit(Escort, road.convoysLeft, road.convoysSent, own ? own->start + lengthOf(*own) - now() : 0);
}
Reply refreshesToday() { return dailyLimit(PlayerRefeshEscort, 0, road.refreshes); }

// --- The road

const Prepared list(kEscortListID, [](BuffPacket&) {
    Reply reply(kEscortListID);
    reply.u8(std::ssize(road.convoys));
    for (const Convoy& convoy : road.convoys)
        write(reply, convoy, true);
    return reply;
});

const Prepared robbing(kEscortLanjieID, [](BuffPacket& request) {
    constexpr int64_t REST = 15 * MINUTE;
    request.ReadUInt32(); // the half that all ids share
    const int64_t owner = request.ReadUInt32();
    Convoy* convoy = road.find(owner);
    const auto rival = findCitizen(owner);
    if (!convoy || !rival)
        return Replies{removal(owner)}; // it has arrived meanwhile
    if (convoy->isRobbedByPlayer || convoy->robberies >= MOST_ROBBERIES || road.robberiesLeft == 0)
        return Replies{};
    --road.robberiesLeft;
    ++road.robberiesDone;
    const Party own = ownTeam();
    const FightData fight = fought(own, rival->party);
    const bool isWon = fight.fightResult == 0;
    Replies all{dailyLimit(Intercept, road.robberiesLeft, road.robberiesDone, REST), Reply(kEscortLanjieID).u8(isWon)};
    if (isWon) {
        const Reward loot = escortData::getLoot(convoy->grade, convoy->level, playerLevel());
        ++convoy->robberies;
        convoy->isRobbedByPlayer = true;
        purse.gold += loot.gold;
        purse.prestige += loot.prestige;
        all.push_back(robberyLog(own.name, *convoy, loot));
        all.push_back(update(*convoy));
        all.add(household.tell());
    }
    all.push_back(battleRecord(fight));
    return all;
});

// --- The player's next convoy

Reply ownGrade() { return Reply(kEscortRefreshID).u8(road.grade); }

const Prepared grade(kEscortQueryShiZheID, [](BuffPacket&) { return Reply(kEscortQueryShiZheID).u8(road.grade); });

const Prepared refresh(kEscortRefreshID, [](BuffPacket&) {
    if (!pay(purse.dragonCoins, FunctionConfig::getFunctionCost(GEnum::ESystemPrice::RefeshEscort, 0, road.refreshes)))
        return Replies{ownGrade()};
    ++road.refreshes;
    road.grade = drawGrade();
    Replies all = household.tell(refreshesToday());
    all.push_back(ownGrade());
    return all;
});

const Prepared best(kEscortZhaoHuanPellamID, [](BuffPacket&) {
    if (!pay(purse.dragonCoins, escortData::getPellamGold()))
        return Replies{ownGrade()};
    road.grade = escortData::BEST_GRADE;
    Replies all = household.tell(ownGrade());
    all.push_back(Reply(kEscortSummonPellamNoticeID).text(ownParty().name)); // everybody hears of it
    return all;
});

const Prepared departure(kEscortBeginHusongID, [](BuffPacket&) {
    if (road.convoysLeft == 0 || road.find(OWN_PLAYER))
        return Replies{};
    --road.convoysLeft;
    ++road.convoysSent;
    road.robbers = 0;
    const Convoy own{.owner = OWN_PLAYER,
                     .name = ownParty().name,
                     .guild = guildWorld.ownName(),
                     .level = playerLevel(),
                     .grade = road.grade,
                     .start = now()};
    road.convoys.push_back(own);
    return Replies{convoysToday(), update(own)};
});

// --- The queen's pool

Reply pool() {
    Reply reply(kEscortContributionID);
    reply.u32(road.pool).u32(road.queenLeaves).u8(std::ssize(road.payers));
    for (const ConvoyRoad::Payer& payer : road.payers)
        reply.text(payer.name).u32(payer.amount).u32(payer.head);
    return reply;
}
Reply queen() {
    return Reply(kEscortBeBuddhaID)
        .u8(isQueenHere())
        .text(isQueenHere() ? road.payers.back().name : "")
        .u32(road.queenLeaves);
}

const Prepared contributions(kEscortContributionID, [](BuffPacket&) { return pool(); });

// Who fills the pool summons the queen; everybody hears who has helped.
Replies payIn(const ConvoyRoad::Payer& payer) {
    constexpr int64_t VISIT = 30 * MINUTE;
    road.pool += payer.amount;
    road.payers.push_back(payer);
    Replies all{Reply(kEscortQueenNoticeID).text(payer.name).u32(payer.amount)};
    if (road.pool == escortData::FULL_POOL) {
        road.queenLeaves = now() + VISIT;
        Reply notice(kEscortQueenSuccessNoticeID);
        notice.u8(std::ssize(road.payers));
        for (const ConvoyRoad::Payer& one : road.payers)
            notice.text(one.name);
        all.push_back(notice);
        all.push_back(queen());
    }
    return all;
}

const Prepared payment(kEscortZhaoHuanBuddhaID, [](BuffPacket& request) {
    const int64_t amount = request.ReadUInt32();
    if (amount == 0 || road.pool + amount > escortData::FULL_POOL || !pay(purse.dragonCoins, amount))
        return Replies{Reply(kEscortZhaoHuanBuddhaID).u8(1)};
    purse.prestige += amount;
    purse.experience += 3 * amount;
    Replies all = household.tell(Reply(kEscortZhaoHuanBuddhaID).u8(0));
    int64_t head = 0;
    for (const auto& [role, hero] : household.heroes)
        if (hero.isMain)
            head = role;
    all.add(payIn({ownParty().name, amount, head}));
    return all;
});

// --- What happens by itself

constexpr int64_t TRAVELLERS = 6;

// A neighbour in the arena whose convoy isn't on the road, with one that has gone a part of its way. False: all are.
bool addTraveller(ConvoyRoad& road, double gone) {
    constexpr size_t NEAR = 12;
    const size_t own = arena.ownRank();
    std::vector<const Gladiator*> idle;
    for (size_t rank = own > NEAR ? own - NEAR : 0; rank < std::min(own + NEAR, arena.ladder.size()); ++rank)
        if (const Gladiator& one = arena.ladder[rank]; rank != own && !road.find(one.id))
            idle.push_back(&one);
    if (idle.empty())
        return false;
    const Gladiator& owner = *idle[chance() % idle.size()];
    constexpr const char* GUILDS[] = {"Panji Hitam", "", "Bunga Raya"};
    road.convoys.push_back({.owner = owner.id,
                            .name = owner.name,
                            .guild = GUILDS[owner.id % 3],
                            .level = owner.level,
                            .grade = drawGrade(),
                            .start = now(),
                            .guard = owner.id % 4 == 0 ? "Lela" : ""});
    Convoy& convoy = road.convoys.back();
    convoy.start -= static_cast<int64_t>(gone * static_cast<double>(lengthOf(convoy)));
    return true;
}

Replies arrivals() {
    Replies all;
    std::vector<int64_t> due;
    for (const Convoy& convoy : road.convoys)
        if (isDue(convoy))
            due.push_back(convoy.owner);
    for (int64_t owner : due) {
        if (owner == OWN_PLAYER) {
            all.add(ownConvoyArrives());
            continue;
        }
        std::erase_if(road.convoys, [owner](const Convoy& convoy) { return convoy.owner == owner; });
        all.push_back(removal(owner));
    }
    return all;
}

// One after the other.
Replies departures() {
    constexpr int64_t APART = 2 * MINUTE;
    const bool isFree =
        std::ranges::none_of(road.convoys, [](const Convoy& convoy) { return now() < convoy.start + APART; });
    if (!isFree || std::ssize(road.convoys) >= TRAVELLERS || !addTraveller(road, 0))
        return {};
    return update(road.convoys.back());
}

// Two others, one of whom robs the other.
Replies othersRob() {
    if (road.convoys.size() < 2)
        return {};
    Convoy& convoy = road.convoys[chance() % road.convoys.size()];
    const Convoy& robber = road.convoys[chance() % road.convoys.size()];
    if (convoy.owner == OWN_PLAYER || robber.owner == OWN_PLAYER || convoy.owner == robber.owner ||
        convoy.robberies >= MOST_ROBBERIES)
        return {};
    ++convoy.robberies;
    return {robberyLog(robber.name, convoy, escortData::getLoot(convoy.grade, convoy.level, robber.level)),
            update(convoy)};
}

// The first one who comes for the player's convoy is weak, the second isn't.
Replies robbersCome() {
    constexpr int64_t STRONGER = 40;
    const Convoy* own = road.find(OWN_PLAYER);
    if (!own || now() < own->start + (road.robbers + 1) * lengthOf(*own) / (MOST_ROBBERIES + 1))
        return {};
    return ownConvoyIsRobbed(road.robbers == 0 ? 1 : playerLevel() + STRONGER);
}

Replies queenLife() {
    constexpr int64_t PAUSE = 5 * MINUTE, PORTION = 100;
    static int64_t next = now() + PAUSE;
    if (road.pool == escortData::FULL_POOL && !isQueenHere()) {
        road.pool = 0;
        road.payers.clear();
        return queen();
    }
    if (now() < next || road.convoys.empty() || road.pool + PORTION > escortData::FULL_POOL)
        return {};
    next = now() + PAUSE;
    const Convoy& payer = road.convoys.front();
    return payIn({payer.name, PORTION, 1501 + payer.owner % 6});
}

const Happening life(roadMoment);

} // namespace

Convoy* ConvoyRoad::find(int64_t owner) {
    auto found = std::ranges::find(convoys, owner, &Convoy::owner);
    return found == convoys.end() ? nullptr : &*found;
}

static ConvoyRoad startingRoad() {
    ConvoyRoad starting{
        .convoysLeft = 3, .robberiesLeft = 4, .pool = 300, .payers = {{"Seri Ayu", 200, 1504}, {"Awang", 100, 1501}}};
    for (int64_t i = 0; i < TRAVELLERS; ++i)
        addTraveller(starting, static_cast<double>(i) / TRAVELLERS);
    return starting;
}

static Replies roadToday() {
    return {convoysToday(), dailyLimit(Intercept, road.robberiesLeft, road.robberiesDone), refreshesToday(), queen()};
}

Replies inspireConvoys() {
    constexpr int64_t CONVOYS = 0, STEP = 10, MOST = 100;
    if (road.inspiration == MOST || !pay(purse.dragonCoins, escortData::INSPIRATION_PRICE))
        return Reply(kInspireID).u8(CONVOYS).u8(0).u8(road.inspiration);
    road.inspiration += STEP;
    return household.tell(Reply(kInspireID).u8(CONVOYS).u8(1).u8(road.inspiration));
}

Replies ownConvoyArrives() {
    const Convoy* own = road.find(OWN_PLAYER);
    if (!own)
        return {};
    const Reward reward = rewardOf(*own);
    const int64_t grade = own->grade;
    std::erase_if(road.convoys, [](const Convoy& convoy) { return convoy.owner == OWN_PLAYER; });
    road.grade = escortData::WORST_GRADE;
    purse.gold += reward.gold;
    purse.prestige += reward.prestige;
    Replies all = household.tell(Reply(kEscortSuccessHusongID).u8(grade).u32(reward.gold).u16(reward.prestige));
    all.push_back(removal(OWN_PLAYER));
    return all;
}

Replies ownConvoyIsRobbed(int64_t robberLevel) {
    Convoy* own = road.find(OWN_PLAYER);
    if (!own)
        return {};
    ++road.robbers;
    const Gladiator& robber = arena.ladder[arena.ownRank() == 0 ? 1 : arena.ownRank() - 1];
    const Party band{.name = robber.name, .fighters = {robber.role}, .level = robberLevel};
    if (fought(band, ownTeam()).fightResult != 0)
        return Reply(kEscortRepelLanjieID).text(robber.name);
    const Reward loot = escortData::getLoot(own->grade, own->level, own->level);
    ++own->robberies;
    return {Reply(kEscortBeLanjieID).text(robber.name).u32(loot.gold).u16(loot.prestige),
            robberyLog(robber.name, *own, loot), update(*own)};
}

Replies roadMoment() {
    constexpr int MOMENTS = 15; // between two robberies among the others
    static int moment = 0;
    if (road.convoys.empty())
        return {};
    Replies all = arrivals();
    all.add(departures());
    all.add(robbersCome());
    all.add(queenLife());
    if (++moment % MOMENTS == 0)
        all.add(othersRob());
    return all;
}

static const EachLogin afresh([](const PlayerData&) { road = startingRoad(); }, roadToday);

} // namespace localserver
