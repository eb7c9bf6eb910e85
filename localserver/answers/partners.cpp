// Who fights for the player, and what they become: trained, advanced, and taught by each other.
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/configTables.h"
#include "base/staticData/growthTables.h"
#include "client/hero/advance/packetIds.h"
#include "client/items/backpack/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

Reply body(int64_t id) {
    const Hero& hero = household.heroes[id];
    return Reply(kUpdatePlayerBodyID).u16(id).u16(hero.strength).u16(hero.skill).u16(hero.intellect);
}

// --- The team

// Some want so many of an item. The others want gold, and come only to who is known well enough.
bool payFor(const commonData::Role& role) {
    constexpr int64_t FOR_VIPS = 3;
    if (const auto wanted = Split(role.appearRequireItem, ","); wanted.size() == 2)
        return household.take(std::atoll(wanted[0].c_str()), std::atoll(wanted[1].c_str()));
    const bool isKnown = role.type1 == FOR_VIPS ? vip.level >= role.value1 : purse.prestige >= role.shengWang;
    return isKnown && pay(purse.gold, role.money);
}

const Prepared inviting(kInviteRoleID, [](BuffPacket& request) {
    constexpr int64_t REFUSED = 4;
    const int64_t id = request.ReadUInt16();
    const auto* role = commonData::getRoleInfo(id);
    if (!role || household.heroes.contains(id) || !payFor(*role))
        return Replies{Reply(kInviteRoleID).u8(REFUSED)};
    household.enlist(id);
    return household.tell();
});

const Prepared bringingBack(kReturnRoleID, [](BuffPacket& request) {
    household.enlist(request.ReadUInt16());
    return household.tell();
});

const Prepared dismissing(kLeaveRoleID, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt16();
    household.heroes[id].isInTeam = false;
    std::erase_if(household.lineup, [=](auto& place) { return place.second == id; });
    return household.tell(partnerList());
});

// --- Training

struct Attempt {
    int64_t hero = 0; // whose result waits, 0 for none
    std::array<int64_t, 3> changes{};
};
Attempt attempt;

Reply result(int64_t packetId) {
    const bool isOwn = household.heroes.contains(attempt.hero);
    Reply reply(packetId);
    reply.u16(isOwn ? attempt.hero : 0);
    for (int64_t change : attempt.changes)
        reply.i16(isOwn ? change : 0);
    return reply;
}

const Prepared trainedValues(kTrainingRequestData, [](BuffPacket&) {
    Reply reply(kTrainingRequestData);
    reply.u8(static_cast<int64_t>(household.heroes.size()));
    for (auto& [id, hero] : household.heroes) {
        reply.u16(id);
        for (int64_t value : hero.trained)
            reply.u16(value);
    }
    return reply;
});

const Prepared waiting(kTrainingRequestValue, [](BuffPacket&) { return result(kTrainingRequestValue); });

const Prepared training(kTrainingRequestID, [](BuffPacket& request) {
    constexpr int64_t COINS[] = {0, 2, 10, 20, 100}, FIRST_SCROLL = 6611;
    constexpr std::array<int64_t, 3> OUTCOMES[] = {{5, 0, -3}, {3, 2, 1}, {-2, 4, 3}, {1, 1, 4}};
    static size_t next = 0;
    const int64_t hero = request.ReadUInt16(), kind = request.ReadUInt8();
    const bool usesScroll = request.ReadUInt8() == 1;
    const int64_t level = household.heroes.begin()->second.level;
    const bool isPaid = usesScroll  ? household.take(FIRST_SCROLL + kind - 1)
                        : kind == 0 ? pay(purse.gold, (level + 10) * level * 2)
                                    : pay(purse.dragonCoins, COINS[std::min<int64_t>(kind, 4)]);
    if (!isPaid)
        return Replies{};
    const int64_t grade = usesScroll ? kind - 1 : kind;
    attempt = {.hero = hero, .changes = OUTCOMES[next++ % std::size(OUTCOMES)]};
    for (int64_t& change : attempt.changes)
        change += change > 0 ? grade : 0;
    return household.tell(result(kTrainingRequestID));
});

const Prepared saving(kTrainingRequestSave, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt16();
    if (id != attempt.hero || !household.heroes.contains(id))
        return Replies{Reply(kTrainingRequestSave).u8(0)};
    Hero& hero = household.heroes[id];
    std::array<int64_t, 3> now = hero.trained;
    for (size_t i = 0; i < now.size(); ++i)
        now[i] = std::clamp<int64_t>(now[i] + attempt.changes[i], 0, 20 + 4 * hero.level);
    train(hero, now);
    attempt = {};
    household.news.push_back(body(id));
    return household.tell(Reply(kTrainingRequestSave).u8(1));
});

const Prepared discarding(kTrainingRequestDel, [](BuffPacket&) {
    attempt = {};
    return Replies{};
});

// --- Advancement: some steps are only paid for, others are won first

const Party GUARDIANS{.name = "Penjaga", .fighters = {3004, 0, 3006, 3007, 0, 0, 3004}, .substitute = 3003};

// The two alone, one in the front row and one in the back.
Party pairOf(int64_t id, int64_t supporter, bool isInFront) {
    constexpr size_t FRONT = 3, BACK = 5;
    Party pair = ownParty();
    pair.fighters.assign(pair.fighters.size(), 0);
    pair.fighters[isInFront ? FRONT : BACK] = id;
    pair.fighters[isInFront ? BACK : FRONT] = supporter;
    pair.substitute = 0;
    return pair;
}

void advance(Hero& hero) { // by a step
    const int64_t life = commonData::getAdvanceInfo(++hero.advancedLevel)->hpValue;
    hero.hp += life;
    hero.combatPower += life / 10;
}

const Prepared advancement(kAdvanceID, [](BuffPacket& request) {
    const bool isInFront = request.ReadUInt8() == 1;
    const int64_t id = request.ReadUInt32(), supporter = request.ReadUInt32(); // 0: nobody
    auto hero = household.heroes.find(id);
    const auto* step =
        hero == household.heroes.end() ? nullptr : commonData::getAdvanceInfo(hero->second.advancedLevel + 1);
    if (!step)
        return Replies{};
    Replies fight;
    bool isWon = true;
    if (step->isWar > 0) {
        FightData record = fought(pairOf(id, supporter, isInFront), GUARDIANS);
        isWon = record.fightResult == 0;
        fight = {battleRecord(record), battleRewards({})};
    }
    if (!isWon || !pay(purse.advancement, step->expendPoint))
        return fight;
    advance(hero->second);
    Replies all = household.tell(Reply(kUpdateAdvanceAttriID).u16(id).u16(hero->second.advancedLevel));
    all.add(fight); // the battle goes on long after that
    return all;
});

// --- Imparting

const Prepared imparting(PID_IMPART_ID, [](BuffPacket& request) {
    const int64_t targetId = request.ReadUInt16(), sourceId = request.ReadUInt16();
    const bool isPerfect = request.ReadUInt8() == 1;
    Hero &source = household.heroes[sourceId], &target = household.heroes[targetId];
    const size_t band = source.level <= 60 ? 0 : source.level <= 80 ? 1 : 2;
    constexpr int64_t GOLD[] = {10000, 30000, 60000}, COINS[] = {100, 300, 600};
    if (source.receivedBy != 0 || target.inheritedFrom != 0 ||
        !(isPerfect ? pay(purse.dragonCoins, COINS[band]) : pay(purse.gold, GOLD[band])))
        return Replies{Reply(PID_IMPART_ID).u8(0)};
    source.receivedBy = targetId;
    target.inheritedFrom = sourceId;
    const int64_t part = isPerfect ? 1 : 2, advancementsLost = isPerfect ? 0 : 2;
    target.level = std::max(target.level, source.level / part);
    target.maxExp = *recordOf(commonData::levelExpData(), target.level);
    while (target.advancedLevel < source.advancedLevel - advancementsLost)
        advance(target);
    std::array<int64_t, 3> taught = target.trained;
    for (size_t i = 0; i < taught.size(); ++i)
        taught[i] = std::max(taught[i], source.trained[i] / part);
    train(target, taught);
    for (auto [potion, times] : source.eaten)
        while (target.eaten[potion] < times / part)
            eat(target, potion);
    Replies all = household.tell(Reply(PID_IMPART_ID).u8(1));
    all.add({eatenPotions(), partnerList()});
    return all;
});

} // namespace

} // namespace localserver
