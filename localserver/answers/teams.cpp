// Team instances, and the comrades: they come when they are called, say that they are ready, lead teams of their own,
// and go into battle with the player.
#include "base/staticData/commonData.h"
#include "client/battle/fight/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/player.h"
#include "localserver/answers/timedEvents.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr size_t PLACES = 3;

struct Member {
    int64_t id; // the second half
    std::string name;
    int64_t role, level, power;
    int64_t cell = 0;
    bool isReady = false;
};
const std::vector<Member> COMRADES{{201, "Seri Ayu", 1503, 24, 9120, 3}, {204, "Awang", 1505, 21, 8800, 5}};

Member ownMember() {
    for (const auto& [id, hero] : household.heroes)
        if (hero.isMain)
            return {OWN_PLAYER, hero.name, id, hero.level, combatPowerOf(hero), 4};
    return {OWN_PLAYER, "Wira Malam", 1502, 18, 8650, 4};
}

struct Team {
    int64_t instance = 0, number = 0;
    std::vector<Member> members; // the leader first
    bool wasCalled = false;

    bool isOwn() const { return !members.empty() && members.front().id == OWN_PLAYER; }
    Member* find(int64_t id) {
        auto found = std::ranges::find(members, id, &Member::id);
        return found == members.end() ? nullptr : &*found;
    }
    bool isReady() const { // who leads need not say it
        return std::all_of(members.begin() + 1, members.end(), [](const Member& member) { return member.isReady; });
    }
};
Team team; // the player's; without members he has none

struct Open {
    int64_t instance, number;
    const char* leader;
    int64_t members;
    bool guildOnly;
};
constexpr Open OPEN[] = {
    {1, 11, "Seri Ayu", 2, false}, {1, 12, "Tok Guru", 1, true}, {1, 13, "Dewi", 2, false}, {2, 21, "Lela", 2, false}};

struct Chances {
    int64_t challenges = 3, helps = 5, points = 140;
    bool areUsedUp() const { return challenges == 0 && helps == 0; }
};
Chances chances;
constexpr int64_t NO_CHANCE = 8; // the result for who has used them up
Reply withChances(Reply reply) { return reply.u16(chances.challenges).u16(chances.helps).u32(chances.points); }

Reply done(int64_t packetId, int64_t result = 0) { return Reply(packetId).u8(result); }

Reply teamMessage() {
    Reply reply(KTeammessageID);
    reply.u16(team.instance).u16(team.number).u64(7, team.members.front().id);
    reply.u16(static_cast<int64_t>(team.members.size())).u16(PLACES).u8(0).u32(0).u32(0);
    reply.u16(static_cast<int64_t>(team.members.size()));
    for (const Member& member : team.members)
        reply.u64(7, member.id)
            .text(member.name)
            .u16(member.level)
            .u16(member.role)
            .u32(member.power)
            .u8(member.cell)
            .u8(member.isReady);
    return reply;
}
Reply teamIs(int64_t state) { return Reply(KTeamFullID).u16(team.instance).u16(team.number).u8(state); }

// --- The battle

FightData fight() {
    const Party heroes = ownParty();
    Party own{.name = "",
              .fighters = std::vector<int64_t>(9),
              .level = std::max<int64_t>(50, heroes.level),
              .might = std::max<int64_t>(100, heroes.might)};
    for (const Member& member : team.members)
        own.fighters.at(member.cell) = member.role;
    FightData data = fought(own, {.name = "", .fighters = {3007, 0, 3008, 3007, 3008, 0, 3007}});
    for (FightObject& fighter : data.fighters)
        for (const Member& member : team.members)
            if (fighter.pos == member.cell + 1) {
                fighter.name = member.name;
                fighter.level = member.level;
            }
    return data;
}

// What the window has promised.
Reply loot(int64_t instance) {
    enum : int64_t { Gold = 1, Coins = 2, Item = 11 };
    std::map<int64_t, int64_t> sums;
    for (const auto* drop : commonData::getFubendropdata(instance))
        sums[drop->goodID] += drop->goodID == Item ? 1 : drop->count;
    purse.gold += sums[Gold];
    purse.dragonCoins += sums[Coins];
    Reply chest(kOpenCopyChestID);
    chest.u32(sums[Gold]).u32(sums[Coins]).u32(sums[Item]);
    for (const auto* drop : commonData::getFubendropdata(instance))
        if (drop->goodID == Item) {
            chest.u32(drop->wupingID).u32(drop->count);
            hand(drop->wupingID, drop->count);
        }
    return chest;
}

// A won battle ends the team.
Replies battleOfTeam() {
    FightData data = fight();
    Replies all{battleRecord(data, kFightgroupID)};
    if (data.fightResult != 0) {
        for (Member& member : team.members)
            member.isReady = false;
        all.push_back(teamMessage());
        return all;
    }
    ++timedEvents.wins;
    constexpr int64_t INSIGHT = 60, HELPED = 20;
    const auto* instance = commonData::getgroupsCopyCsvData().at(team.instance);
    all.push_back(Reply(kInstanceSettlement).u32(instance->FubenExp).u32(0).u32(INSIGHT).u8(4).u8(5).u8(4));
    purse.experience += INSIGHT;
    if (pay(chances.challenges, 1))
        all.push_back(loot(team.instance));
    else if (pay(chances.helps, 1))
        chances.points += HELPED;
    all.add(household.tell());
    all.add(household.teach(instance->FubenExp));
    all.push_back(withChances(done(KTUpdatetimeID)));
    team = {};
    return all;
}

// --- What the comrades do by themselves, a step at a time

Replies nextStep() {
    if (team.members.empty()) { // others look for members; the chat leads to them
        constexpr int PAUSE = 20;
        static int moments = 0;
        const Open& open = OPEN[2];
        if (++moments % PAUSE != 0)
            return {};
        return Reply(KTeamNoticeID).u8(0).u16(open.instance).u16(open.number).u64(7, open.number).text(open.leader);
    }
    for (Member& member : team.members)
        if (member.id != OWN_PLAYER && !member.isReady && member.id != team.members.front().id) {
            member.isReady = true;
            return {teamMessage()};
        }
    if ((!team.isOwn() || team.wasCalled) && team.members.size() < PLACES) {
        for (const Member& comrade : COMRADES)
            if (!team.find(comrade.id)) {
                team.members.push_back(comrade);
                break;
            }
        return team.members.size() < PLACES ? Replies{teamMessage()} : Replies{teamMessage(), teamIs(0)};
    }
    if (!team.isOwn() && team.isReady())
        return battleOfTeam();
    return {};
}

} // namespace

static const Happening comrades(nextStep);

static const Prepared enter(KGroupEnterSystemID, [](BuffPacket&) {
    const auto& instances = commonData::getgroupsCopyCsvData();
    Reply reply = withChances(done(KGroupEnterSystemID));
    reply.u16(static_cast<int64_t>(instances.size()));
    for (const auto& [id, instance] : instances)
        reply.u16(id).text(instance->FubenName).u16(instance->FubenLV);
    return reply;
});

static const Prepared lobby(KCopyEnterID, [](BuffPacket& request) {
    const int64_t instance = request.ReadUInt16();
    const auto isHere = [&](const Open& open) { return open.instance == instance; };
    Reply reply = done(KCopyEnterID);
    reply.u16(instance).u16(std::ranges::count_if(OPEN, isHere));
    for (const Open& open : OPEN)
        if (isHere(open))
            reply.u16(open.number)
                .u64(7, 300 + open.number)
                .text(open.leader)
                .u16(open.members)
                .u16(PLACES)
                .u8(open.guildOnly)
                .u32(0)
                .u32(0);
    return reply;
});
static const Prepared lobbyExit(KCopyExitID, [](BuffPacket&) { return done(KCopyExitID); });

static const Prepared join(KJoinTeamID, [](BuffPacket& request) {
    constexpr int64_t LEVEL_TOO_LOW = 5, NO_TEAM = 14;
    const bool any = request.ReadUInt8() == 1;
    const int64_t instance = request.ReadUInt16(), number = request.ReadUInt16();
    const auto* open = std::ranges::find_if(
        OPEN, [&](const Open& one) { return one.instance == instance && (any || one.number == number); });
    if (open == std::end(OPEN))
        return Replies{done(KJoinTeamID, NO_TEAM)};
    if (playerLevel() < commonData::getgroupsCopyCsvData().at(instance)->FubenLV)
        return Replies{done(KJoinTeamID, LEVEL_TOO_LOW)};
    if (chances.areUsedUp())
        return Replies{done(KJoinTeamID, NO_CHANCE)};
    team = {.instance = instance, .number = open->number, .members = COMRADES};
    team.members.resize(open->members, COMRADES.front());
    team.members.front().name = open->leader;
    team.members.push_back(ownMember());
    return Replies{done(KJoinTeamID), teamMessage()};
});

static const Prepared creation(KCreateTeamID, [](BuffPacket& request) {
    if (chances.areUsedUp())
        return Replies{done(KCreateTeamID, NO_CHANCE)};
    team = {.instance = request.ReadUInt16(), .number = 40, .members = {ownMember()}};
    return Replies{done(KCreateTeamID).u16(team.instance).u16(team.number), teamMessage()};
});

static const Prepared call(KSendrequestID, [](BuffPacket&) {
    team.wasCalled = true;
    return done(KSendrequestID);
});

static const Prepared ready(KReadystateID, [](BuffPacket& request) {
    Member* own = team.find(OWN_PLAYER);
    if (!own)
        return Replies{done(KReadystateID, 1)};
    own->isReady = request.ReadUInt8() == 0;
    return Replies{done(KReadystateID), teamMessage()};
});

static const Prepared formation(KEmbattleID, [](BuffPacket& request) {
    for (int64_t left = request.ReadUInt16(); left > 0; --left) {
        request.ReadUInt32(); // the first half of his id
        Member* member = team.find(request.ReadUInt32());
        const int64_t cell = request.ReadUInt8();
        if (member)
            member->cell = cell;
    }
    return Replies{done(KEmbattleID), teamMessage()};
});

static const Prepared kick(KKickpersonID, [](BuffPacket& request) {
    request.ReadUInt32();
    const int64_t id = request.ReadUInt32();
    std::erase_if(team.members, [&](const Member& member) { return member.id == id; });
    team.wasCalled = false;
    return Replies{done(KKickpersonID), teamMessage()};
});

static const Prepared leaving(KExitTeamID, [](BuffPacket&) {
    team = {};
    return done(KExitTeamID);
});

static const Prepared start(KFightingID, [](BuffPacket&) {
    constexpr int64_t NOT_READY = 13;
    if (!team.isOwn() || !team.isReady())
        return Replies{done(KFightingID, NOT_READY)};
    Replies all{done(KFightingID)};
    for (Reply& packet : battleOfTeam())
        all.push_back(std::move(packet));
    return all;
});

static const Prepared purchase(KNumPurchasedID, [](BuffPacket& request) {
    constexpr int64_t PRICE = 50, NO_COINS = 3, NO_POINTS = 7;
    const bool byPoints = request.ReadUInt8() == 1;
    if (!pay(byPoints ? chances.points : purse.dragonCoins, PRICE))
        return Replies{done(KNumPurchasedID, byPoints ? NO_POINTS : NO_COINS)};
    ++chances.challenges;
    return household.tell(withChances(done(KNumPurchasedID)));
});

static const EachLogin afresh([](const PlayerData&) {
    team = {};
    chances = {};
});

} // namespace localserver
