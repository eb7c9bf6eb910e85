// Three guards wait on each floor, each a good deal stronger than the one before him, and all of them grow with the
// floors. A bonus is due after every third floor, a box after every fifth.
#include "localserver/answers/tower.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/staticData/itemTables.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "client/items/rewards/reward.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"

#include <algorithm>
#include <numeric>

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::PandemoniumBuyCount, GEnum::EFunctionConfig::PandemoniumCount,
    GEnum::EFunctionConfig::PandemoniumResurgence;
using pandemoniumData::FULL_STARS, pandemoniumData::OPPONENTS;

namespace {

constexpr int64_t GUARDS = OPPONENTS;

int64_t priceOf(int64_t row) { return commonData::getSystemPriceInfo(row)->value; }

int64_t screen() {
    using namespace pandemoniumData;
    const Tower::Run& run = tower.run;
    if (!run.isUnderWay)
        return Main;
    if (run.points > 0)
        return StartBuff;
    if (run.boxDue)
        return FloorReward;
    if (run.buffDue)
        return StarBuff;
    return run.isFallen ? BattleAgain : Battle;
}
bool isFloorOpen() { return screen() == pandemoniumData::Battle; }

// --- Who waits on the next floor

int64_t monsterOf(int64_t guard) {
    constexpr int64_t MONSTERS[] = {3001, 3002, 3003, 3004, 3019, 3007, 3008, 3009, 3010, 3020, 3013, 3014, 3015, 3016};
    return MONSTERS[std::min<int64_t>(tower.run.floor / 2, std::ssize(MONSTERS) - GUARDS) + guard];
}

Party partyOf(int64_t guard) {
    constexpr int64_t FOLLOWERS[] = {1511, 1514, 1518, 1521};
    Party party{
        .name = "Penjaga Menara", .fighters = std::vector<int64_t>(9), .level = 4 + tower.run.floor + 5 * guard};
    party.fighters[1] = monsterOf(guard);
    for (int64_t i = 0; i <= guard; ++i)
        party.fighters[static_cast<size_t>(3 + i)] = FOLLOWERS[(tower.run.floor + i) % std::ssize(FOLLOWERS)];
    return party;
}

Party climbers() { // with what they have gained in the run
    constexpr int64_t PERCENT_PER_LEVEL = 4;
    Party party = ownParty();
    party.level += std::accumulate(tower.run.bonuses.begin(), tower.run.bonuses.end(), int64_t{0}) / PERCENT_PER_LEVEL;
    return party;
}

// On every third floor one of them guards a chest.
int64_t chestOf(int64_t guard) {
    constexpr int64_t CHEST = 6281;
    return tower.run.floor % GUARDS == 1 && guard == tower.run.floor / GUARDS % GUARDS ? CHEST : 0;
}

// --- What the player has to see

using Offers = std::array<pandemoniumData::BuffOffer, 3>;
Offers offers() {
    constexpr int64_t ATTRIBUTES = 5;
    const int64_t floor = tower.run.floor, points = tower.run.points;
    const std::array<int64_t, 3> values = points > 0
                                              ? std::array<int64_t, 3>{(points + 2) / 3, (points * 2 + 2) / 3, points}
                                              : std::array<int64_t, 3>{3, FULL_STARS / 2, FULL_STARS};
    Offers all;
    for (int64_t i = 0; i < std::ssize(all); ++i)
        all[i] = {(floor + 2 * i) % ATTRIBUTES, values[i]};
    return all;
}

struct Box {
    int64_t gold = 0, dragonCoins = 0;
};
Box box() { return {tower.run.sinceBox * 1500, tower.run.floor / 5 * 4}; }

Reply whatItShows() {
    if (tower.run.boxDue)
        return Reply(kPandemoniumRewardInfoID).u32(tower.run.sinceBox).u32(box().gold).u16(box().dragonCoins);
    if (tower.run.points > 0 || tower.run.buffDue) {
        Reply buffs(kPandemoniumBuffID);
        buffs.u16(tower.run.points).u8(std::ssize(offers()));
        for (const auto& offer : offers())
            buffs.u8(offer.buffId).u16(offer.val);
        return buffs;
    }
    Reply guards(kPandemoniumBattleID);
    guards.u8(GUARDS);
    int64_t chest = 0, keeper = 0;
    for (int64_t guard = 0; guard < GUARDS; ++guard) {
        guards.u8(guard + 1).u32(monsterOf(guard));
        if (chestOf(guard) != 0) {
            chest = chestOf(guard);
            keeper = guard;
        }
    }
    return guards.u32(chest).u8(keeper);
}

const Prepared interface(kPandemoniumInfoID, [](BuffPacket&) {
    const Tower::Run& run = tower.run;
    Reply info(kPandemoniumInfoID);
    info.u8(screen()).u16(run.floor).u16(tower.bestFloor).u32(tower.bestStars).u32(run.stars).u32(run.unspent);
    for (int64_t bonus : run.bonuses)
        info.u16(bonus);
    return Replies{whatItShows(), info.u8(run.isFallen)};
});

// --- A run

const Prepared entering(kPandemoniumEnterBattleID, [](BuffPacket&) {
    if (tower.run.isUnderWay || tower.challenges == 0)
        return Replies(Reply(kPandemoniumEnterBattleID).u8(0)); // here 0 refuses
    --tower.challenges;
    ++tower.used;
    tower.run = {.isUnderWay = true, .points = tower.bestFloor};
    return Replies{towerToday(), Reply(kPandemoniumEnterBattleID).u8(1)};
});

const Prepared leaving(kPandemoniumBackID, [](BuffPacket&) {
    tower.run = {};
    return Reply(kPandemoniumBackID).u8(0);
});

void pass(int64_t guard) {
    Tower::Run& run = tower.run;
    household.give(chestOf(guard));
    const int64_t stars = guard + 1;
    ++run.floor;
    for (int64_t* sum : {&run.stars, &run.unspent, &run.sinceBox})
        *sum += stars;
    run.buffDue = run.floor % 3 == 0;
    run.boxDue = run.floor % 5 == 0;
    tower.bestFloor = std::max(tower.bestFloor, run.floor);
    tower.bestStars = std::max(tower.bestStars, run.stars);
}

const Prepared fighting(kPandemoniumFightID, [](BuffPacket& request) {
    enum : int64_t { Begins = 0, Fails = 1, IsFallen = 3 };
    const int64_t guard = request.ReadUInt8() - 1;
    if (tower.run.isFallen || !isFloorOpen() || guard < 0 || guard >= GUARDS)
        return Replies(Reply(kPandemoniumFightID).u8(tower.run.isFallen ? IsFallen : Fails).u8(0));
    const FightData data = fought(climbers(), partyOf(guard));
    const bool isWon = data.fightResult == 0;
    isWon ? pass(guard) : void(tower.run.isFallen = true);
    Replies all{Reply(kPandemoniumFightID).u8(Begins).u8(isWon ? guard + 1 : 0), battleRecord(data)};
    all.add(household.tell());
    return all;
});

const Prepared bonus(kPandemoniumAddBuffID, [](BuffPacket& request) {
    Tower::Run& run = tower.run;
    const bool isStart = run.points > 0;
    const Offers all = offers();
    const auto offer = std::ranges::find(all, request.ReadUInt8(), &pandemoniumData::BuffOffer::buffId);
    if (offer == all.end() || !(isStart || run.buffDue) || !pay(isStart ? run.points : run.unspent, offer->val))
        return Reply(kPandemoniumAddBuffID).u8(1);
    run.bonuses[offer->buffId] += offer->val;
    run.points = 0;
    run.buffDue = false;
    return Reply(kPandemoniumAddBuffID).u8(0);
});

const Prepared reward(kPandemoniumGetRewardID, [](BuffPacket&) {
    if (!tower.run.boxDue)
        return Replies(Reply(kPandemoniumGetRewardID).u8(1));
    purse.gold += box().gold;
    purse.dragonCoins += box().dragonCoins;
    for (const auto& goods : pandemoniumData::getPassReward(tower.run.floor))
        household.give(goods.id, goods.amount);
    tower.run.boxDue = false;
    tower.run.sinceBox = 0;
    return household.tell(Reply(kPandemoniumGetRewardID).u8(0));
});

// --- For dragon coins

const Prepared challenge(kPandemoniumBuyChallengeCountID, [](BuffPacket&) {
    const bool isAllowed =
        tower.challenges + tower.used < 1 + commonData::getVipTimesInfo(vip.level, PandemoniumBuyCount);
    if (!isAllowed || !pay(purse.dragonCoins, priceOf(GEnum::ESystemPrice::PandemoniumBuyChallenge)))
        return Replies(Reply(kPandemoniumBuyChallengeCountID).u8(1));
    ++tower.challenges;
    Replies all{towerToday()};
    all.add(household.tell(Reply(kPandemoniumBuyChallengeCountID).u8(0)));
    return all;
});

const Prepared revival(kPandemoniumResurgenceID, [](BuffPacket&) {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::PandemoniumResurgence, 0, tower.revivals);
    if (!tower.run.isFallen || !pay(purse.dragonCoins, price))
        return Replies(Reply(kPandemoniumResurgenceID).u8(1));
    tower.run.isFallen = false;
    ++tower.revivals;
    Replies all{dailyLimit(PandemoniumResurgence, 0, tower.revivals)};
    all.add(household.tell(Reply(kPandemoniumResurgenceID).u8(0)));
    return all;
});

const Prepared stars(kPandemoniumAddStarID, [](BuffPacket&) {
    enum : int64_t { Added = 0, HasEnough = 1, TooPoor = 2 };
    const int64_t missing = FULL_STARS - tower.run.unspent;
    if (missing <= 0)
        return Replies(Reply(kPandemoniumAddStarID).u8(HasEnough));
    if (!pay(purse.dragonCoins, missing * priceOf(GEnum::ESystemPrice::PandemoniumBuyStar)))
        return Replies(Reply(kPandemoniumAddStarID).u8(TooPoor));
    tower.run.unspent = FULL_STARS;
    return household.tell(Reply(kPandemoniumAddStarID).u8(Added));
});

// --- The ranking

const Prepared ranking(kPandemoniumLookRankID, [](BuffPacket&) {
    std::vector<std::pair<int64_t, std::string>> climbers{
        {58, "Tok Guru"}, {51, "Seri Ayu"}, {44, "Dewi"}, {37, "Awang"}, {29, "Lela"}, {22, "Puspa"}, {16, "Jebat"}};
    const std::pair own{tower.bestFloor, ownParty().name};
    if (own.first > 0)
        climbers.push_back(own);
    std::ranges::stable_sort(climbers, std::greater(), &std::pair<int64_t, std::string>::first);
    const auto place = std::ranges::find(climbers, own);
    Reply reply(kPandemoniumLookRankID);
    reply.u8(std::ssize(climbers));
    for (const auto& [floor, name] : climbers)
        reply.text(name).u16(floor);
    return reply.u32(place == climbers.end() ? 0 : place - climbers.begin() + 1).u16(tower.bestFloor);
});

} // namespace

static Tower startingTower(const PlayerData& player) {
    constexpr int64_t NEWCOMER = 20, STARS_PER_FLOOR = 2;
    const int64_t best = player.level < NEWCOMER ? 0 : player.level / 3;
    return {.bestFloor = best, .bestStars = best * STARS_PER_FLOOR};
}

Reply towerToday() { return dailyLimit(PandemoniumCount, tower.challenges, tower.used); }

static const EachLogin afresh([](const PlayerData& player) { tower = startingTower(player); }, towerToday);

} // namespace localserver
