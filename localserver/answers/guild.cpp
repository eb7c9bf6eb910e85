#include "localserver/answers/guild.h"

#include "base/staticData/commonData.h"
#include "client/guilds/guild/allGuildsInfo.h"
#include "client/guilds/guild/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/guildWars.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
constexpr int64_t OWN_GUILD = 1, CHAIRMAN = 202; // of a veteran's guild

constexpr const char* NAMES[] = {"Hang Jebat", "Puspa",  "Melur",       "Lekir",     "Kesuma",
                                 "Tun Teja",   "Badang", "Mahsuri",     "Kasturi",   "Sang Kelembai",
                                 "Cempaka",    "Lekiu",  "Teratai",     "Raja Muda", "Seroja",
                                 "Panglima",   "Dahlia", "Si Tanggang", "Anggerik",  "Nakhoda"};

struct Rival {
    const char* name;
    int64_t level, members;
    const char* introduction;
};
constexpr Rival RIVALS[] = {{"Naga Selatan", 7, 22, "Pemenang perang persatuan. Ahli aktif sahaja."},
                            {"Bunga Raya", 6, 25, "Persatuan yang penuh, tetapi mesra."},
                            {"Harimau Malaya", 5, 21, "Kami berlawan setiap malam pukul lapan."},
                            {"Gerhana", 4, 17, "Untuk mereka yang suka malam."},
                            {"Kapal Layar", 4, 12, "Pedagang dan pelaut."},
                            {"Rimba Raya", 3, 15, "Semua dialu-alukan."},
                            {"Tujuh Bintang", 3, 9, "Tujuh sahabat mencari lebih ramai lagi."},
                            {"Pahlawan Timur", 2, 11, "Belajar bersama, menang bersama."},
                            {"Ombak Biru", 2, 6, "Tiada paksaan."},
                            {"Lembah Sunyi", 1, 5, "Baru ditubuhkan."},
                            {"Api Unggun", 1, 3, "Duduklah, ceritakan kisahmu."},
                            {"Embun Pagi", 1, 2, ""}};

std::vector<GuildPerson> strangers(int64_t guildId, int64_t count) {
    constexpr int64_t IDS = 100; // of each guild
    std::vector<GuildPerson> people;
    for (int64_t i = 0; i < count; ++i)
        people.push_back({.id = 1000 + guildId * IDS + i,
                          .name = NAMES[(guildId * 7 + i) % std::size(NAMES)],
                          .level = 60 - guildId * 2 - i,
                          .arenaRank = guildId * 20 + i * 9,
                          .today = i % 3 * 10,
                          .total = (count - i) * 130,
                          .seen = i * i * 20 * MINUTE});
    return people;
}

Guild rivalGuild(int64_t id, const Rival& rival) {
    Guild guild{.id = id, .name = rival.name, .level = rival.level, .exp = rival.level * 1700};
    guild.introduction = rival.introduction;
    guild.members = strangers(id, rival.members);
    guild.chairman = guild.members.front().id;
    if (rival.members > 5)
        guild.deputies = {guild.members[1].id, guild.members[2].id};
    return guild;
}

Guild ownGuild(const std::string& nick, int64_t playerLevel, bool isLed) {
    Guild guild{.id = OWN_GUILD, .name = "Panji Hitam", .level = 5, .exp = 26400, .funds = 84000};
    guild.bulletin = "Bos persatuan malam ini. Jangan lewat!";
    guild.introduction = "Kami menjaga kota sejak hari pertama.";
    guild.members = {{OWN_PLAYER, nick, playerLevel, 41, 20, 860},
                     {201, "Seri Ayu", 24, 17, 30, 1240},
                     {CHAIRMAN, "Tok Guru", 61, 3, 0, 2210, isLed ? 40 * MINUTE : 9 * DAY},
                     {204, "Awang", 21, 233, 10, 320, 3 * HOUR}};
    for (GuildPerson& person : strangers(OWN_GUILD, 9))
        guild.members.push_back(person);
    guild.chairman = isLed ? OWN_PLAYER : CHAIRMAN;
    guild.deputies = {isLed ? 201 : OWN_PLAYER};
    return guild;
}

const Citizens members([] {
    std::vector<Citizen> all;
    for (const Guild& guild : guildWorld.guilds)
        for (const GuildPerson& person : guild.members)
            all.push_back({person.id, partyOf(person), guild.name, person.arenaRank});
    for (const GuildPerson& person : guildWorld.applicants)
        all.push_back({.id = person.id, .party = partyOf(person), .arenaRank = person.arenaRank});
    return all;
});

int64_t since(int64_t seconds) { return engine::clock::deviceSeconds() - seconds; }

} // namespace

const GuildPerson* Guild::find(int64_t playerId) const {
    const auto found = std::ranges::find(members, playerId, &GuildPerson::id);
    return found == members.end() ? nullptr : &*found;
}
GuildPerson* Guild::find(int64_t playerId) { return const_cast<GuildPerson*>(std::as_const(*this).find(playerId)); }
bool Guild::isDeputy(int64_t playerId) const { return std::ranges::find(deputies, playerId) != deputies.end(); }
void Guild::remove(int64_t playerId) {
    std::erase_if(members, [&](const GuildPerson& person) { return person.id == playerId; });
    std::erase(deputies, playerId);
}
void Guild::lead(int64_t playerId) {
    std::erase(deputies, playerId);
    chairman = playerId;
}
bool Guild::isFull() const { return std::ssize(members) >= guildMemberLimit(level); }

Guild* GuildWorld::find(int64_t guildId) {
    const auto found = std::ranges::find(guilds, guildId, &Guild::id);
    return found == guilds.end() ? nullptr : &*found;
}
std::string GuildWorld::ownName() { return ownGuild() ? ownGuild()->name : ""; }

GuildWorld startingGuilds(const std::string& nick, int64_t playerLevel) {
    constexpr int64_t FAR = 70, OWN_PLACE = 2;
    GuildWorld world;
    for (const Rival& rival : RIVALS)
        world.guilds.push_back(rivalGuild(OWN_GUILD + 1 + std::ssize(world.guilds), rival));
    if (playerLevel == 1)
        return world;
    world.guilds.insert(world.guilds.begin() + OWN_PLACE, ownGuild(nick, playerLevel, playerLevel < FAR));
    world.own = OWN_GUILD;
    world.applicants = {{205, "Dewi", 22, 310, 0, 0, 12 * MINUTE},
                        {206, "Bentara", 19, 100001, 0, 0, 5 * HOUR},
                        {207, "Melati", 31, 88, 0, 0, 2 * DAY}};
    for (int64_t i = 0; i < 25; ++i)
        world.log.push_back({world.guilds[OWN_PLACE].members[i * 5 % 13].name, (i % 4 + 1) * 10});
    return world;
}

void contribute(int64_t amount) {
    Guild* guild = guildWorld.ownGuild();
    if (!guild)
        return;
    GuildPerson& own = *guild->find(OWN_PLAYER);
    own.today += amount;
    own.total += amount;
    guild->funds += amount;
    guild->exp += amount;
    constexpr size_t KEPT = 100;
    guildWorld.log.push_back({own.name, amount});
    if (guildWorld.log.size() > KEPT)
        guildWorld.log.erase(guildWorld.log.begin());
    const auto& levels = commonData::guildLevelExp();
    while (levels.contains(guild->level) && guild->exp >= levels.at(guild->level))
        guild->exp -= levels.at(guild->level++);
}

Reply guildRecord() {
    constexpr int64_t BOSS_LEVEL = 40;
    return Reply(PID_GUILD_2204)
        .u32(guildWorld.own)
        .text(guildWorld.ownName())
        .u8(guildWorld.isAtWar)
        .u32(0)
        .u16(BOSS_LEVEL)
        .u8(guildWorld.bossDays[0])
        .u16(BOSS_LEVEL)
        .u8(guildWorld.bossDays[1])
        .u32(guildWorld.called);
}

Reply guildDetail(const Guild& guild) {
    Reply reply(PID_GUILD_2203);
    reply.text(guild.name).u64(7, guild.chairman).u8(std::ssize(guild.deputies));
    for (int64_t deputy : guild.deputies)
        reply.u64(7, deputy);
    reply.u8(guild.level).i32(guild.exp).u16(&guild - guildWorld.guilds.data()).u32(guild.funds);
    reply.text(guild.bulletin).text(guild.introduction).text("").u8(std::ssize(guild.members));
    for (const GuildPerson& person : guild.members)
        reply.u64(7, person.id)
            .text(person.name)
            .u16(person.level)
            .u32(person.id == OWN_PLAYER ? arena.ownRank() : person.arenaRank)
            .u32(person.today)
            .u32(person.total)
            .u32(since(person.seen))
            .u8(person.seen == 0);
    return reply;
}

static const Prepared record(PID_GUILD_2204, [](BuffPacket&) { return guildRecord(); });

static const Prepared detail(PID_GUILD_2203, [](BuffPacket& request) {
    const Guild* guild = guildWorld.find(request.ReadUInt32());
    return guild ? guildDetail(*guild) : guildDetail({});
});

} // namespace localserver
