#include "localserver/answers/guildWars.h"

#include "base/net/NetPacketID.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr size_t SESSIONS = 12; // of the weed-out
constexpr int64_t GUILDS_AT_FIRST = 64;

// --- The members of the other guilds, as far as the player meets them

struct Enemy {
    const char* name;
    int64_t hero, level, power, stars;
    std::vector<int64_t> team; // his heroes
};
const std::vector<Enemy> ENEMIES{{"Tuah", 1501, 52, 21800, 3, {1501, 1511, 1512, 1513, 1514}},
                                 {"Seri Bulan", 1504, 49, 19900, 3, {1504, 1515, 1516}},
                                 {"Kasturi", 1503, 47, 18200, 3, {1503, 1517, 1518, 1519}},
                                 {"Lekir", 1505, 45, 17100, 2, {1505, 1511, 1520}},
                                 {"Melor", 1502, 44, 16400, 3, {1502, 1521, 1522}},
                                 {"Lekiu", 1501, 41, 14900, 1, {1501, 1513}},
                                 {"Cempaka", 1506, 39, 13600, 3, {1506, 1523, 1524}},
                                 {"Awang Hitam", 1503, 36, 12100, 0, {1503, 1512}},
                                 {"Sari", 1504, 33, 10800, 3, {1504, 1516}},
                                 {"Damak", 1505, 30, 9400, 2, {1505, 1514}},
                                 {"Tanjung", 1506, 28, 8300, 3, {1506, 1515}},
                                 {"Bayu", 1501, 26, 7200, 3, {1501, 1517}},
                                 {"Intan", 1502, 23, 5900, 3, {1502}},
                                 {"Si Kecil", 1505, 18, 3100, 3, {1505}}};
constexpr int64_t FIRST_ENEMY = 900; // the second half of his id

Party partyOf(const Enemy& enemy) {
    Party party{.name = enemy.name, .fighters = std::vector<int64_t>(9), .level = enemy.level};
    constexpr size_t PLACES[] = {1, 0, 2, 4, 3};
    for (size_t i = 0; i < enemy.team.size(); ++i)
        party.fighters[PLACES[i]] = enemy.team[i];
    return party;
}

const Citizens enemies([] {
    std::vector<Citizen> all;
    for (const Enemy& enemy : ENEMIES)
        all.push_back({.id = FIRST_ENEMY + std::ssize(all), .party = partyOf(enemy)});
    return all;
});

const Guild& ownGuild() { // one without members for who has none
    static const Guild none;
    const Guild* own = guildWorld.ownGuild();
    return own ? *own : none;
}
constexpr const char* OWN_SERVER = "Kota Melaka";

// --- The season

Reply stage() { return Reply(kGVGactivityNoticeID).u8(season.status); }
Reply begins(int64_t type) { return Reply(kGVGPushNoticeID).u8(type); }
Replies toMembers(const Reply& news) { return guildWorld.own == 0 ? Replies{} : news; } // of whatever guild

// Lost ones, and one without a rival.
constexpr size_t LOST[] = {3, 8}, BYE = 6;
bool isLost(size_t session) { return session == LOST[0] || session == LOST[1]; }
bool ownWins(size_t session, int64_t fight) { return (fight < 3) != isLost(session); }

// Each round brings another enemy.
void meet(int64_t enemy) {
    if (std::exchange(season.enemy, enemy) == enemy)
        return;
    season.challengesLeft = GuildWarSeason{}.challengesLeft;
    season.stars = GuildWarSeason{}.stars;
    season.enemyStars.clear();
    for (const Enemy& member : ENEMIES)
        season.enemyStars.push_back(member.stars);
}

Reply challengeList() {
    Reply reply(kGVGChallengeListID);
    const StarEnemy guild = starEnemy();
    if (guild.guild == 0)
        return reply.u8(1);
    meet(guild.guild);
    int64_t total = 0;
    for (const Enemy& enemy : ENEMIES)
        total += enemy.stars;
    reply.u8(0).text(std::to_string(guild.server)).u32(guild.guild).u8(season.challengesLeft);
    reply.u16(season.stars).u16(GuildWarSeason{}.stars + total).u32(std::ssize(ENEMIES));
    for (size_t i = 0; i < ENEMIES.size(); ++i) {
        const Enemy& enemy = ENEMIES[i];
        reply.text(guild.serverName)
            .u64(7, FIRST_ENEMY + static_cast<int64_t>(i))
            .text(enemy.name)
            .u32(enemy.level)
            .u8(season.enemyStars[i])
            .u32(enemy.hero)
            .u32(enemy.power)
            .u8(std::ssize(enemy.team));
        for (size_t hero = 0; hero < enemy.team.size(); ++hero) { // who has given stars away is wounded
            const int64_t health = enemy.level * 210, lost = (enemy.stars == 3 ? 0 : health / 3);
            reply.u32(enemy.team[hero]).u32(health).u32(enemy.stars == 0 ? 0 : health - lost);
        }
    }
    return reply;
}

} // namespace

Replies startingSeason() {
    season = {};
    return stage();
}

Replies nextStep() {
    using namespace guildGVGWarData;
    if (season.status == SIGN_UP) {
        season.isSignedUp = guildWorld.own != 0; // if need be by its chairman
        season.status = WEED_OUT;
        Replies all{stage(), Reply(kGVGReportNoticeID).u8(season.isSignedUp)};
        all.add(toMembers(begins(1)));
        return all;
    }
    if (season.status == WEED_OUT && season.sessions < SESSIONS) {
        ++season.sessions;
        return {};
    }
    if (season.status == WEED_OUT) {
        season.status = BRACKET;
        Replies all{stage()};
        all.add(toMembers(begins(2).u8(0)));
        return all;
    }
    return {};
}

// Three minutes to sign up, then ten seconds for each session.
static const Happening goesOn([]() -> Replies {
    constexpr int SIGN_UP_MOMENTS = 90, SESSION_MOMENTS = 5;
    static int moments = 0;
    if (!isInCity || guildWorld.own == 0) // the season waits for who has none
        return {};
    if (++moments < (season.status == guildGVGWarData::SIGN_UP ? SIGN_UP_MOMENTS : SESSION_MOMENTS))
        return {};
    moments = 0;
    return nextStep();
});

// --- The sign-ups

namespace {

Replies signUp(int64_t packetId, int64_t fee, bool& isSignedUp) {
    constexpr int64_t SIGNED_UP = 0, ALREADY = 1, REFUSED = 2;
    if (isSignedUp)
        return Reply(packetId).u8(ALREADY);
    if (!pay(purse.gold, fee))
        return Reply(packetId).u8(REFUSED);
    isSignedUp = true;
    return household.tell(Reply(packetId).u8(SIGNED_UP));
}

} // namespace

static const Prepared serverSignUp(PID_GUILD_2260,
                                   [](BuffPacket&) { return signUp(PID_GUILD_2260, 100'000, guildWorld.isAtWar); });
static const Prepared crossSignUp(kGVGSignUpID,
                                  [](BuffPacket&) { return signUp(kGVGSignUpID, 1'000'000, season.isSignedUp); });
static const Prepared isSignedUp(kGVGReportNoticeID,
                                 [](BuffPacket&) { return Reply(kGVGReportNoticeID).u8(season.isSignedUp); });

static const Prepared serverList(PID_GUILD_2269, [](BuffPacket&) {
    std::vector<const Guild*> all;
    for (const Guild& guild : guildWorld.guilds)
        if (guild.id != guildWorld.own || guildWorld.isAtWar)
            all.push_back(&guild);
    Reply reply(PID_GUILD_2269);
    reply.u8(std::ssize(all));
    for (const Guild* guild : all) {
        int64_t today = 0, week = 0;
        for (const GuildPerson& person : guild->members) {
            today += person.today;
            week += person.total / 4;
        }
        reply.u32(guild->id).text(guild->name).u8(guild->level).u32(today).u32(week);
    }
    return reply;
});

static const Prepared crossList(kGVGConditionID, [](BuffPacket&) {
    Reply reply(kGVGConditionID);
    reply.u16(std::ssize(RIVAL_GUILDS) + season.isSignedUp);
    for (const WarGuild& one : RIVAL_GUILDS) {
        reply.text(std::to_string(one.server)).text(one.serverName).u32(one.id).text(one.name);
        reply.u8(one.level).u32(one.members);
    }
    const Guild& own = ownGuild();
    if (season.isSignedUp)
        reply.text("4").text(OWN_SERVER).u32(own.id).text(own.name).u8(own.level).u32(std::ssize(own.members));
    return reply;
});

// --- The weed-out

static const Prepared weedOut(kGVGWeedOutListID, [](BuffPacket&) {
    Reply reply(kGVGWeedOutListID);
    reply.u8(static_cast<int64_t>(season.sessions));
    for (size_t i = 0; i < season.sessions; ++i) {
        const WarGuild& rival = RIVAL_GUILDS.at(i);
        const bool isBye = i == BYE;
        reply.text(isBye ? "" : std::to_string(rival.server)).text(isBye ? "" : rival.serverName);
        reply.u32(isBye ? 0 : rival.id).text(isBye ? "" : rival.name).u8(isLost(i));
    }
    return reply.u32(GUILDS_AT_FIRST - 4 * static_cast<int64_t>(season.sessions)).u8(0);
});

// The strongest of both sides meet, one after the other; who has lost is out.
static const Prepared session(kGVGWeedOutCheckID, [](BuffPacket& request) {
    request.ReadString();
    request.ReadUInt32();
    const int64_t number = request.ReadUInt32() - 1;
    const WarGuild& rival = RIVAL_GUILDS.at(number);
    const Guild& own = ownGuild();
    const int64_t fights = std::min<int64_t>(5, std::ssize(own.members));

    Reply reply(kGVGWeedOutCheckID);
    reply.u32(own.id).text(own.name).text(OWN_SERVER).u32(rival.id).text(rival.name).text(rival.serverName);
    reply.u8(fights);
    for (int64_t i = 0; i < fights; ++i)
        reply.u64(7, own.members[i].id).text(own.members[i].name).u32(21000 - 1700 * i).u8(ownWins(number, i));
    reply.u8(fights);
    for (int64_t i = 0; i < fights; ++i)
        reply.u64(7, FIRST_ENEMY + i).text(ENEMIES[i].name).u32(ENEMIES[i].power).u8(!ownWins(number, i));
    reply.u8(fights);
    for (int64_t i = 0; i < fights; ++i) {
        reply.u64(7, own.members[i].id).text(own.members[i].name).text(OWN_SERVER);
        reply.u64(7, FIRST_ENEMY + i).text(ENEMIES[i].name).text(rival.serverName);
        reply.u8(!ownWins(number, i)).text(std::to_string(number) + "-" + std::to_string(i));
    }
    return reply;
});

Replies weedOutFight(const std::string& fightId) {
    const size_t dash = fightId.find('-');
    const int64_t number = std::stoll(fightId), fight = std::stoll(fightId.substr(dash + 1));
    Party own = partyOf(ownGuild().members.at(fight)), enemy = partyOf(ENEMIES.at(fight));
    Party& loser = ownWins(number, fight) ? enemy : own;
    loser.level = 1;
    return {battleRecord(watched(own, enemy)), battleRewards({})};
}

// --- The star challenge

static const Prepared enemies(kGVGChallengeListID, [](BuffPacket&) { return challengeList(); });

static const Prepared challenge(kGVGChallengeID, [](BuffPacket& request) -> Replies {
    request.ReadString(); // the player's server,
    request.ReadUInt32(); // his guild
    request.ReadUInt32(); // and himself
    request.ReadUInt32();
    request.ReadString(); // the enemy's
    request.ReadUInt32();
    request.ReadUInt32();
    const auto number = static_cast<size_t>(request.ReadUInt32() - FIRST_ENEMY);
    if (starEnemy().guild != season.enemy) // the round is over
        return Reply(kGVGChallengeID).u8(1);
    int64_t& stars = season.enemyStars.at(number);
    if (stars == 0 || season.challengesLeft == 0)
        return Reply(kGVGChallengeID).u8(1);
    --season.challengesLeft;
    const FightData data = fought(ownParty(), partyOf(ENEMIES[number]));
    const int64_t won = data.fightResult == 0 ? std::exchange(stars, 0) : 0;
    season.stars += won;
    return {Reply(kGVGChallengeID).u8(0).u32(won), battleRecord(data), battleRewards({})};
});

static const Prepared comrades(kGVGMemberCountListID, [](BuffPacket&) {
    constexpr int64_t EACH = 6;
    const std::vector<GuildPerson>& members = ownGuild().members;
    Reply reply(kGVGMemberCountListID);
    reply.text(OWN_SERVER).u32(std::ssize(members));
    for (const GuildPerson& person : members)
        reply.text(person.name).u32(person.id == OWN_PLAYER ? season.challengesLeft : person.id * 5 % EACH);
    return reply;
});

} // namespace localserver
