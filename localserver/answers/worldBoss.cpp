#include "localserver/answers/worldBoss.h"

#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/world/worldBoss/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/faction.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildWars.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <random>
#include <utility>

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::BossBattleCD;

namespace {

constexpr int64_t MAP = 9999, HOME_X = 150, GROUND_Y = 560; // in units of the map, from its upper left corner
constexpr int64_t LENGTH = 2400;                            // seconds, of one that nobody can beat
constexpr int64_t LAST_BLOW = 20000;                        // gold, to who strikes it

std::minstd_rand chance;
int64_t between(int64_t lowest, int64_t highest) {
    return std::uniform_int_distribution<int64_t>(lowest, highest)(chance);
}

int64_t now() { return engine::clock::deviceSeconds(); }
bool isOpen() { return bossFight.end == 0 && now() >= bossFight.start; }

const commonData::Monster& monster() {
    static const commonData::Monster unknown; // before the tables are read
    const auto* found = commonData::getMonsterInfoByID(bossFight.boss);
    return found ? *found : unknown;
}

// --- Who fights him

std::vector<Raider> raidersOf(int64_t boss) {
    constexpr size_t MOST = 7;
    std::vector<Raider> all;
    const Guild* guild = guildWorld.ownGuild();
    if (boss != GUILD_BOSS)
        for (const FactionFighter& one : startingFactionBattle().rivals)
            all.push_back({.id = one.id, .name = one.name, .level = one.level, .role = one.role});
    else if (guild)
        for (const GuildPerson& one : guild->members)
            if (one.id != OWN_PLAYER)
                all.push_back({.id = one.id, .name = one.name, .level = one.level, .role = 1501 + one.id % 6});
    all.resize(std::min(all.size(), MOST));
    return all;
}

// Each has a place of his own, so that all of them and their names can be seen.
struct Place {
    int64_t x, y;
};
Place placeOf(const Raider& one) {
    constexpr int64_t STEP = 55, ROWS[] = {GROUND_Y + 50, GROUND_Y - 70, GROUND_Y - 10};
    const int64_t number = &one - bossFight.raiders.data();
    return {HOME_X + 80 + number * STEP, ROWS[number % std::ssize(ROWS)]};
}

Reply appears(const Raider& one) {
    const Guild* guild = bossFight.boss == GUILD_BOSS ? guildWorld.ownGuild() : nullptr;
    return Reply(kAddOtherPlayerOnMapID)
        .u64(7, one.id)
        .text(one.name)
        .text(guild ? guild->name : "")
        .u16(one.role)
        .u16(placeOf(one).x)
        .u16(placeOf(one).y)
        .u16(0)
        .u8(0)
        .u16(0);
}

// --- What the client is told

int64_t idOf(int64_t worlds) { return bossFight.boss == GUILD_BOSS ? ofGuildBoss(worlds) : worlds; }

Reply bossInfo() {
    return Reply(PID_WORLDBOSS_BOSSINFO)
        .u32(bossFight.hp)
        .u32(bossFight.maxHp)
        .u16(monster().level)
        .u32(bossFight.start);
}

std::string ownName() { return ownParty().name; }

std::vector<std::pair<std::string, int64_t>> ranking() {
    std::vector<std::pair<std::string, int64_t>> all;
    for (const Raider& one : bossFight.raiders)
        if (one.damage > 0)
            all.emplace_back(one.name, one.damage);
    if (bossFight.damage > 0)
        all.emplace_back(ownName(), bossFight.damage);
    std::ranges::sort(all, std::greater(), [](const auto& row) { return row.second; });
    return all;
}

Reply ranks(const std::vector<std::pair<std::string, int64_t>>& rows) {
    Reply reply(PID_WORLDBOSS_BOSSRANKING);
    reply.u8(std::ssize(rows));
    for (const auto& [name, damage] : rows)
        reply.text(name).u32(damage);
    return reply;
}

Reply ownState() {
    return Reply(idOf(PID_WORLDBOSS_PLAYERINFO))
        .u32(bossFight.damage)
        .u8(bossFight.revives)
        .u8(0)
        .u32(bossFight.gold)
        .u32(bossFight.prestige);
}

// After somebody has struck.
Replies wounded(const std::string& by, int64_t total) {
    Replies all;
    if (bossFight.isWatched)
        all = {Reply(PID_WORLDBOSS_BOSSHP).u32(bossFight.hp), ranks({{by, total}})};
    if (bossFight.hp == 0)
        all.add(bossEnd(by));
    return all;
}

// --- What the player does there, by either of the ids that it has

struct PreparedForBoth {
    PreparedForBoth(int64_t worlds, const Answer& answer)
        : world(worlds, answer)
        , guild(ofGuildBoss(worlds), answer) {}
    Prepared world, guild;
};

const PreparedForBoth entering(PID_WORLDBOSS_ENTERMAP, [](BuffPacket&) {
    isInCity = isInHall = false;
    bossFight.isWatched = true;
    Replies all{Reply(idOf(PID_WORLDBOSS_ENTERMAP)).u16(MAP), bossInfo(), ownState(), ranks(ranking())};
    for (const Raider& one : bossFight.raiders)
        all.push_back(appears(one));
    if (bossFight.end != 0)
        all.push_back(Reply(PID_WORLDBOSS_END));
    return all;
});

// His team always falls, and is back half a minute later.
Replies ownBattle() {
    constexpr int64_t REST = 30;
    Party own = ownParty();
    own.level += bossFight.inspiration / 10;
    own.pet = 0; // it takes a share of the health, which is for many
    const FightData data = fought(own, {.name = monster().name,
                                        .fighters = {0, 0, 0, bossFight.boss},
                                        .level = monster().level,
                                        .hp = bossFight.hp,
                                        .maxHp = bossFight.maxHp});
    int64_t damage = 0;
    for (const FightAction& action : data.actions)
        for (const FightTarget& target : action.targets)
            if (isOnRight(target.pos))
                damage += target.subtractHp;
    damage = std::min(damage, bossFight.hp);
    const int64_t gold = damage / 10 + (damage == bossFight.hp ? LAST_BLOW : 0), prestige = damage / 1000;
    bossFight.hp -= damage;
    bossFight.damage += damage;
    bossFight.gold += gold;
    bossFight.prestige += prestige;
    purse.gold += gold;
    purse.prestige += prestige;

    Replies all{Reply(idOf(PID_WORLDBOSS_ENTERFIGHT)).u8(0), battleRecord(data), dailyLimit(BossBattleCD, 0, 0, REST),
                ownState()};
    all.add(household.tell());
    all.add(wounded(ownName(), bossFight.damage));
    return all;
}

const PreparedForBoth fighting(PID_WORLDBOSS_ENTERFIGHT, [](BuffPacket&) {
    if (!isOpen() || household.heroes.empty())
        return Replies{};
    const int64_t wait = restLeft(BossBattleCD);
    return wait > 0 ? Replies(Reply(idOf(PID_WORLDBOSS_ENTERFIGHT)).u8(wait)) : ownBattle();
});

const PreparedForBoth rebirth(PID_WORLDBOSS_REVIVE, [](BuffPacket&) {
    constexpr int64_t MOST = 5;
    const int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::ReLive, 0, bossFight.revives);
    if (!isOpen() || bossFight.revives == MOST || restLeft(BossBattleCD) == 0 || !pay(purse.dragonCoins, price))
        return Replies{Reply(idOf(PID_WORLDBOSS_REVIVE)).u8(bossFight.revives)};
    ++bossFight.revives;
    Replies all = household.tell(dailyLimit(BossBattleCD, 0, 0));
    all.push_back(Reply(idOf(PID_WORLDBOSS_REVIVE)).u8(bossFight.revives));
    return all;
});

// --- One after the other

// The two of the world in turn, and the guild's in between.
int64_t following(int64_t boss) {
    static int64_t next = FIRST_BOSS + 1;
    if (boss != GUILD_BOSS && guildWorld.ownGuild())
        return GUILD_BOSS;
    return std::exchange(next, next == FIRST_BOSS ? FIRST_BOSS + 1 : FIRST_BOSS);
}

const Happening days([]() -> Replies {
    constexpr int64_t BREAK = 20;
    if (household.heroes.empty()) // nobody has logged in
        return {};
    if (isInCity || isInHall)
        bossFight.isWatched = false;
    if (bossFight.end != 0) {
        if (bossFight.isWatched || now() < bossFight.end + BREAK)
            return {};
        bossFight = startingBossFight(following(bossFight.boss));
    }
    if (std::exchange(bossFight.isAnnounced, true))
        return bossMoment();
    constexpr int64_t KINDS[] = {0, 1, 4};
    return Reply(kStartActivityID).u8(KINDS[bossFight.boss - FIRST_BOSS]);
});

} // namespace

BossFight startingBossFight(int64_t boss) {
    constexpr int64_t LEAD = 15; // seconds in which the player may come before him
    constexpr int64_t HP[] = {200'000, 240'000, 150'000};
    const int64_t hp = HP[boss - FIRST_BOSS];
    return {.boss = boss, .start = now() + LEAD, .hp = hp, .maxHp = hp, .raiders = raidersOf(boss)};
}

Replies bossMoment() {
    if (!isOpen() || bossFight.raiders.empty())
        return {};
    if (now() > bossFight.start + LENGTH)
        return bossEnd();
    Replies all;
    const auto tellOfMoves = [&](const Raider& one, int64_t packetId, int64_t x) {
        if (bossFight.isWatched)
            all.push_back(Reply(packetId).u64(7, one.id).u16(x).u16(placeOf(one).y));
    };
    Raider& one = bossFight.raiders[between(0, std::ssize(bossFight.raiders) - 1)];
    if (!std::exchange(one.isFighting, !one.isFighting)) {
        tellOfMoves(one, kSCPlayerMoveID, between(860, 1100));
        return all;
    }
    const int64_t damage = std::min(bossFight.hp, 1000 + one.level * between(20, 60));
    one.damage += damage;
    bossFight.hp -= damage;
    tellOfMoves(one, kPlayerDirectJumpID, placeOf(one).x);
    all.add(wounded(one.name, one.damage));
    return all;
}

Replies bossEnd(const std::string& killer) {
    constexpr size_t NAMED = 3;
    const bool isGuilds = bossFight.boss == GUILD_BOSS;
    bossFight.end = now();
    bossFight.inspiration = 0;
    auto best = ranking();
    best.resize(std::min(best.size(), NAMED));
    Reply notice(kBossNoticeID);
    notice.u8(isGuilds).u16(bossFight.boss).u32(0).u8(std::ssize(best));
    for (size_t i = 0; i < best.size(); ++i)
        notice.u64(7, 0);
    notice.u8(std::ssize(best));
    for (const auto& row : best)
        notice.text(row.first);
    notice.u8(std::ssize(best));
    for (const auto& row : best)
        notice.u32(row.second);
    notice.u64(killer.empty() ? 0 : 7, 0).text(killer).u32(LAST_BLOW);

    Replies all{notice, Reply(PID_WORLDBOSS_END)};
    if (bossFight.damage > 0)
        all.push_back(Reply(kRewoardListID)
                          .u32(purse.awards |=
                               int64_t{1} << (isGuilds ? GEnum::EAwardList::GuildBoss : GEnum::EAwardList::WorldBoss)));
    return all;
}

Replies takeBossAward(int64_t kind) {
    const int64_t gain = kind == GEnum::EAwardList::GuildBoss ? 15000 : 20000;
    purse.gold += gain;
    purse.prestige += gain / 100;
    return household.tell();
}

static const EachLogin afresh([](const PlayerData&) { bossFight = startingBossFight(FIRST_BOSS); });

} // namespace localserver
