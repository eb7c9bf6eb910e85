#include "localserver/answers/mineWar.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "client/world/mineWarfare/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using namespace GEnum::EFunctionConfig;
using mineWarData::Fight, mineWarData::Mine;

namespace {

constexpr int64_t MINUTE = 60, SLOTS = 2, STAMINA = 5;
enum Result : int64_t { Done = 0, Failed = 1, HasChanged = 2, IsProtected = 3 };

int64_t now() { return engine::clock::deviceSeconds(); }

// --- The rivals

struct Rival {
    int64_t id;
    const char *name, *guild;
    int64_t role, companion;
    int64_t ahead; // levels
};
constexpr Rival RIVALS[] = {
    {901, "Pak Bijih", "Harimau Malaya", 1501, 0, -4},    {902, "Cik Delima", "", 1502, 0, -2},
    {903, "Wan Timah", "Sinar Timur", 1504, 1511, -1},    {904, "Tok Batin", "", 1503, 0, 0},
    {905, "Nakhoda Ragam", "Sinar Timur", 1505, 1512, 1}, {906, "Raja Besi", "Harimau Malaya", 1505, 1511, 30}};

const Rival& rivalOf(int64_t id) {
    const auto* found = std::ranges::find(RIVALS, id, &Rival::id);
    return found == std::end(RIVALS) ? RIVALS[0] : *found;
}
int64_t levelOf(const Rival& rival) { return std::max<int64_t>(1, playerLevel() + rival.ahead); }
// His companion goes with him to attack; the mine is guarded by both only where he is far above the player.
Party attackers(const Rival& rival) {
    return {.name = rival.name, .fighters = {rival.companion, rival.role}, .level = levelOf(rival)};
}
Party defenders(const Rival& rival) {
    constexpr int64_t FAR_ABOVE = 20;
    Party party = attackers(rival);
    if (rival.ahead < FAR_ABOVE)
        party.fighters.front() = 0;
    return party;
}

const Citizens people([] {
    std::vector<Citizen> all;
    for (const Rival& rival : RIVALS)
        all.push_back({.id = rival.id, .party = attackers(rival), .guild = rival.guild});
    return all;
});

// --- What the mines yield

int64_t outputOf(int64_t type) {
    const auto band = mineWarData::getLevelArea(commonData::getMineWarData(), playerLevel());
    return band ? band->getMineOutputInfo(type) : 0;
}

void payFor(HeldMine& mine) {
    const int64_t due = mine.occupation.coins(outputOf(mine.mine.type)) - mine.paid;
    if (due <= 0)
        return;
    mine.paid += due;
    purse.gold += due;
    mineWar.production[mine.mine.type] += due;
}

// Mines whose time is over are free; a rival soon comes back.
void letTimePass() {
    for (HeldMine& one : mineWar.held)
        if (one.owner == OWN_PLAYER)
            payFor(one);
        else if (one.occupation.secondsLeft() == 0)
            one.occupation = {.begin = now()};
    std::erase_if(mineWar.held, [](const HeldMine& one) { return one.occupation.secondsLeft() == 0; });
}

// --- Battles

void note(const Party& left, const Party& right, Fight row) {
    MineFight fight{.row = std::move(row), .record = fought(left, right)};
    fight.row.time = now();
    fight.row.challengerName = left.name;
    fight.row.holderName = right.name;
    fight.row.winnerID = fight.record.fightResult == 0 ? fight.row.challengerID : fight.row.holderID;
    fight.row.reportID = "lombong-" + std::to_string(mineWar.fights.size() + 1);
    constexpr size_t MOST = 20;
    mineWar.fights.insert(mineWar.fights.begin(), std::move(fight));
    mineWar.fights.resize(std::min(MOST, mineWar.fights.size()));
}

bool isLastWonBy(int64_t player) { return mineWar.fights.front().row.winnerID == player; }

void write(Reply& reply, const Fight& row) {
    reply.u32(row.time).u64(7, row.challengerID).text(row.challengerName).u64(7, row.holderID).text(row.holderName);
    reply.u64(7, row.winnerID).text(row.reportID).u8(row.isPlunder ? 0 : 1).u32(row.coins);
}

Mine readMine(BuffPacket& request) {
    request.ReadUInt8(); // the level band
    Mine mine;
    mine.area = request.ReadUInt8();
    mine.type = request.ReadUInt8();
    mine.number = request.ReadUInt8();
    return mine;
}

bool exists(const Mine& mine) {
    const auto& places = mineWarData::getPosTab(mine.area);
    return mine.area >= 1 && mine.area <= 3 && std::ranges::any_of(places, [&](const auto& place) {
               return place.type == mine.type && place.number == mine.number;
           });
}

// --- The map and the player's own mines

const Prepared area(kMineAreaInfoID, [](BuffPacket& request) {
    letTimePass();
    request.ReadUInt8();
    const int64_t area = request.ReadUInt8();
    const auto isThere = [area](const HeldMine& one) { return one.mine.area == area; };
    Reply reply(kMineAreaInfoID);
    reply.u16(std::ranges::count_if(mineWar.held, isThere));
    for (const HeldMine& one : mineWar.held) {
        if (!isThere(one))
            continue;
        reply.u8(one.mine.type).u8(one.mine.number).u64(7, one.owner);
        if (one.owner == OWN_PLAYER)
            reply.text(ownParty().name).u8(playerLevel()).text(guildWorld.ownName());
        else
            reply.text(rivalOf(one.owner).name).u8(levelOf(rivalOf(one.owner))).text(rivalOf(one.owner).guild);
    }
    return reply;
});

const Prepared own(kMinePlayerInfoID, [](BuffPacket&) {
    letTimePass();
    Reply reply(kMinePlayerInfoID);
    reply.u8(timesLeft(MineCanBuyPlunder, mineWar.plundersBought));
    reply.u8(timesLeft(MineCanBuyOccupation, mineWar.occupationsBought)).u8(SLOTS);
    int64_t slot = 0;
    for (const HeldMine& one : mineWar.held)
        if (one.owner == OWN_PLAYER && slot++ < SLOTS)
            reply.u8(mineWarData::Slot::Holding)
                .u8(one.mine.area)
                .u8(one.mine.type)
                .u8(one.mine.number)
                .u32(one.occupation.begin)
                .u16(one.occupation.attacks);
    for (; slot < SLOTS; ++slot)
        reply.u8(slot < mineWar.slots ? mineWarData::Slot::Free : mineWarData::Slot::Locked)
            .u8(0)
            .u8(0)
            .u8(0)
            .u32(0)
            .u16(0);
    reply.u8(std::ssize(mineWar.production));
    for (auto [type, coins] : mineWar.production)
        reply.u8(type).u32(coins);
    return household.tell(reply);
});

const Prepared inspection(kMineOccupyInfoID, [](BuffPacket& request) {
    const HeldMine* held = mineWar.find(readMine(request));
    if (!held)
        return Reply(kMineOccupyInfoID).u32(0).u32(0).u16(0).u8(0);
    const auto& occupation = held->occupation;
    const Party party = held->owner == OWN_PLAYER ? ownParty() : defenders(rivalOf(held->owner));
    const std::vector<FightObject> team = watched(party, {}).fighters;
    Reply reply(kMineOccupyInfoID);
    reply.u32(occupation.begin).u32(occupation.lastAttack).u16(occupation.attacks).u8(std::ssize(team));
    for (const FightObject& one : team)
        reply.u16(one.templateId).u32(one.hpMax).u32(one.hpMax / (1 + occupation.attacks));
    return reply;
});

const Prepared leaving(kMineAbandonID, [](BuffPacket& request) {
    HeldMine* held = mineWar.find(readMine(request));
    if (!held || held->owner != OWN_PLAYER)
        return Replies(Reply(kMineAbandonID).u8(Failed));
    payFor(*held);
    mineWar.held.erase(mineWar.held.begin() + (held - mineWar.held.data()));
    return household.tell(Reply(kMineAbandonID).u8(Done));
});

// --- The player's battles

Replies withRecord(const Reply& result) {
    Replies all = minesToday();
    all.add(household.tell(result));
    all.push_back(battleRecord(mineWar.fights.front().record));
    return all;
}

const Prepared plunder(kMineExecPlunderID, [](BuffPacket& request) {
    HeldMine* held = mineWar.find(readMine(request));
    const auto refusal = [](int64_t why) { return Reply(kMineExecPlunderID).u8(why).u32(0); };
    if (!held || held->owner == OWN_PLAYER || mineWar.plunders == 0)
        return Replies(refusal(HasChanged));
    if (held->occupation.secondsProtected() > 0)
        return Replies(refusal(IsProtected));
    --mineWar.plunders;
    const int64_t coins = 10 * outputOf(held->mine.type); // of some minutes
    note(ownParty(), defenders(rivalOf(held->owner)),
         {.challengerID = OWN_PLAYER, .holderID = held->owner, .isPlunder = true, .coins = coins});
    ++held->occupation.attacks;
    held->occupation.lastAttack = now();
    const bool isWon = isLastWonBy(OWN_PLAYER);
    purse.gold += isWon ? coins : 0;
    return withRecord(Reply(kMineExecPlunderID).u8(Done).u32(isWon ? coins : 0));
});

const Prepared occupation(kMineExecOccupyID, [](BuffPacket& request) {
    const Mine mine = readMine(request);
    const bool hasBattle = request.ReadUInt8() != 0;
    HeldMine* held = mineWar.find(mine);
    if (!exists(mine) || hasBattle != (held != nullptr) || (held && held->owner == OWN_PLAYER) ||
        mineWar.ownCount() >= mineWar.slots || mineWar.occupations == 0 || !pay(purse.stamina, STAMINA))
        return Replies(Reply(kMineExecOccupyID).u8(HasChanged));
    --mineWar.occupations;
    const HeldMine mineOfPlayer{.mine = mine, .owner = OWN_PLAYER, .occupation = {.begin = now()}};
    const Reply done = Reply(kMineExecOccupyID).u8(Done);
    mineWar.hasCalled = false;
    if (!held) {
        mineWar.held.push_back(mineOfPlayer);
        Replies all = minesToday();
        all.add(household.tell(done));
        return all;
    }
    note(ownParty(), defenders(rivalOf(held->owner)), {.challengerID = OWN_PLAYER, .holderID = held->owner});
    if (!isLastWonBy(OWN_PLAYER))
        return withRecord(Reply(kMineExecOccupyID).u8(Failed));
    *held = mineOfPlayer;
    return withRecord(done);
});

const Prepared report(kMineFightInfoID, [](BuffPacket&) {
    Reply reply(kMineFightInfoID);
    reply.u8(std::ssize(mineWar.fights));
    for (const MineFight& fight : mineWar.fights)
        write(reply, fight.row);
    return reply;
});

const Prepared replay(kMineTheGrandID, [](BuffPacket& request) {
    const std::string id = request.ReadString();
    const auto fight =
        std::ranges::find_if(mineWar.fights, [&](const MineFight& one) { return one.row.reportID == id; });
    if (fight == mineWar.fights.end())
        return Replies{};
    return Replies{Reply(kMineTheGrandID), battleRecord(fight->record)};
});

// --- What dragon coins buy

Replies buy(int64_t packetId, int64_t function, int64_t priceId, int64_t& bought, int64_t& count) {
    const bool isPaid =
        timesLeft(function, bought) > 0 && pay(purse.dragonCoins, FunctionConfig::getFunctionCost(priceId, 0, bought));
    bought += isPaid;
    count += isPaid;
    Replies all = minesToday();
    all.add(household.tell(Reply(packetId).u8(isPaid ? Done : Failed).u8(timesLeft(function, bought))));
    return all;
}

const Prepared plunderBuying(kMineBuyPlunderID, [](BuffPacket&) {
    return buy(kMineBuyPlunderID, MineCanBuyPlunder, GEnum::ESystemPrice::MinePlunderPrice, mineWar.plundersBought,
               mineWar.plunders);
});
const Prepared occupationBuying(kMineBuyOccupyID, [](BuffPacket&) {
    return buy(kMineBuyOccupyID, MineCanBuyOccupation, GEnum::ESystemPrice::MineOccupationPrice,
               mineWar.occupationsBought, mineWar.occupations);
});

const Prepared opening(kMineOpenID, [](BuffPacket&) {
    const bool isOpened = mineWar.slots < SLOTS &&
                          pay(purse.dragonCoins, FunctionConfig::getCostPrice(GEnum::ESystemPrice::MineOpenPlacePrice));
    mineWar.slots += isOpened;
    return household.tell(Reply(kMineOpenID).u8(isOpened ? Done : Failed));
});

// --- What happens by itself: coins every minute, an attack now and then, and a call to who holds none

const Happening passing([] {
    constexpr int64_t BETWEEN_ATTACKS = 5 * MINUTE;
    if (playerLevel() == 0)
        return Replies{};
    letTimePass();
    Replies all = household.tell();
    const auto own = std::ranges::find(mineWar.held, OWN_PLAYER, &HeldMine::owner);
    if (own == mineWar.held.end()) {
        mineWar.nextAttack = now() + BETWEEN_ATTACKS;
        if (!std::exchange(mineWar.hasCalled, true))
            all.push_back(Reply(kMineNullID));
    } else if (now() >= mineWar.nextAttack) {
        const bool isPlunder = mineWar.fights.size() % 3 != 0;
        mineWar.nextAttack = now() + BETWEEN_ATTACKS;
        if (!isPlunder || own->occupation.secondsProtected() == 0)
            all.add(attackOn(*own, isPlunder));
    }
    return all;
});

} // namespace

Replies attackOn(HeldMine& mine, bool isPlunder) {
    const Rival& rival = RIVALS[mineWar.fights.size() % std::size(RIVALS)];
    const int64_t coins = std::min(purse.gold, 5 * outputOf(mine.mine.type));
    note(attackers(rival), ownParty(),
         {.challengerID = rival.id, .holderID = OWN_PLAYER, .isPlunder = isPlunder, .coins = coins});
    ++mine.occupation.attacks;
    mine.occupation.lastAttack = now();
    if (isLastWonBy(rival.id)) {
        purse.gold -= coins;
        if (!isPlunder)
            mine = {.mine = mine.mine, .owner = rival.id, .occupation = {.begin = now()}};
    } else {
        mineWar.fights.front().row.coins = 0;
    }
    Reply notice(kMineAttackNoticeID);
    write(notice, mineWar.fights.front().row);
    return household.tell(notice);
}

HeldMine* MineWar::find(const Mine& mine) {
    const auto found = std::ranges::find(held, mine, &HeldMine::mine);
    return found == held.end() ? nullptr : &*found;
}

int64_t MineWar::ownCount() const { return std::ranges::count(held, OWN_PLAYER, &HeldMine::owner); }

Replies minesToday() {
    constexpr int64_t PLUNDERS = 5, OCCUPATIONS = 3; // of a day, without the bought ones
    const int64_t plundered = PLUNDERS + mineWar.plundersBought - mineWar.plunders;
    const int64_t occupied = OCCUPATIONS + mineWar.occupationsBought - mineWar.occupations;
    return {dailyLimit(MinePlunder, mineWar.plunders, plundered),
            dailyLimit(MineOccupation, mineWar.occupations, occupied),
            dailyLimit(MineCanBuyPlunder, mineWar.plundersBought),
            dailyLimit(MineCanBuyOccupation, mineWar.occupationsBought)};
}

// Every other mine is taken, the best ones by the strongest.
static MineWar startingMines() {
    MineWar war;
    for (int64_t area = 1; area <= 3; ++area) {
        size_t place = 0;
        for (const auto& [type, number, position] : mineWarData::getPosTab(area)) {
            const size_t rival = place++ % (2 * std::size(RIVALS));
            if (rival < std::size(RIVALS))
                war.held.push_back({.mine = {area, type, number},
                                    .owner = RIVALS[std::size(RIVALS) - 1 - rival].id,
                                    .occupation = {.begin = now() - static_cast<int64_t>(place) * 7 * MINUTE}});
        }
    }
    return war;
}

static const EachLogin afresh([](const PlayerData&) { mineWar = startingMines(); }, minesToday);

} // namespace localserver
