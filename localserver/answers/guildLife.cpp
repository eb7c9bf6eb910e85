// What the player may do with guilds: look for one, apply, found his own, and what its officers decide.
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t MAX_APPLICATIONS = 3, MAX_DEPUTIES = 2;

int64_t readPlayer(BuffPacket& request) { // the second half of his id
    request.ReadUInt32();
    return request.ReadUInt32();
}

bool isLed() { return guildWorld.ownGuild() && guildWorld.ownGuild()->chairman == OWN_PLAYER; }
bool isOfficer() { return isLed() || (guildWorld.ownGuild() && guildWorld.ownGuild()->isDeputy(OWN_PLAYER)); }

// --- Lists of guilds

using Found = std::vector<const Guild*>;
Found found; // what was searched for last

Found allGuilds() {
    Found all;
    for (const Guild& guild : guildWorld.guilds)
        all.push_back(&guild);
    return all;
}

Reply page(int64_t packetId, const Found& guilds, int64_t first, int64_t last) {
    const int64_t end = std::min<int64_t>(last + 1, std::ssize(guilds));
    Reply reply(packetId);
    reply.u16(std::ssize(guilds)).u16(first).u16(std::max<int64_t>(0, end - first));
    for (int64_t i = first; i < end; ++i) {
        const Guild& guild = *guilds[i];
        reply.u32(guild.id)
            .text(guild.name)
            .text(guild.find(guild.chairman)->name)
            .u8(guild.level)
            .u8(std::ssize(guild.members))
            .u8(std::ranges::count(guildWorld.applications, guild.id));
    }
    reply.u16(std::ssize(guildWorld.applications));
    for (int64_t guild : guildWorld.applications)
        reply.u32(guild);
    return reply;
}

bool contains(const std::string& name, const std::string& part) {
    const auto isSame = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
    return !std::ranges::search(name, part, isSame).empty() || part.empty();
}
int64_t levelClass(const Guild& guild) { return std::min<int64_t>(3, (guild.level + 1) / 2); }
int64_t sizeClass(const Guild& guild) { return std::min<int64_t>(3, (std::ssize(guild.members) + 9) / 10); }

const Prepared list(PID_GUILD_2200, [](BuffPacket& request) {
    const int64_t first = request.ReadUInt16();
    return page(PID_GUILD_2200, allGuilds(), first, request.ReadUInt16());
});

const Prepared search(PID_GUILD_2282, [](BuffPacket& request) {
    const std::string name = request.ReadString(), chairman = request.ReadString();
    const int64_t level = request.ReadUInt8(), size = request.ReadUInt8();
    found = allGuilds();
    std::erase_if(found, [&](const Guild* guild) {
        return !contains(guild->name, name) || !contains(guild->find(guild->chairman)->name, chairman) ||
               (level != 0 && level != levelClass(*guild)) || (size != 0 && size != sizeClass(*guild));
    });
    return page(PID_GUILD_2283, found, 0, 4);
});

const Prepared searchPage(PID_GUILD_2283, [](BuffPacket& request) {
    const int64_t first = request.ReadUInt16();
    return page(PID_GUILD_2283, found, first, request.ReadUInt16());
});

// --- A player without a guild

GuildPerson ownPerson() {
    for (const auto& [id, hero] : household.heroes)
        if (hero.isMain)
            return {OWN_PLAYER, hero.name, hero.level, 41};
    return {};
}

Reply joined(Guild& guild) {
    guild.members.push_back(ownPerson());
    guildWorld.own = guild.id;
    guildWorld.applications.clear();
    return guildRecord();
}

const Prepared application(PID_GUILD_2205, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt32();
    const bool isWithdrawn = request.ReadUInt8() == 0;
    std::erase(guildWorld.applications, id);
    if (isWithdrawn)
        return Replies{};
    const Guild* guild = guildWorld.find(id);
    const bool isTaken = guild && !guild->isFull() && guildWorld.applications.size() < MAX_APPLICATIONS;
    if (isTaken)
        guildWorld.applications.push_back(id);
    return Replies{Reply(PID_GUILD_2205).text(guild ? guild->name : "").u8(!isTaken)};
});

const Prepared foundation(PID_GUILD_2201, [](BuffPacket& request) {
    constexpr int64_t PRICE = 100000;
    const std::string name = request.ReadString();
    if (guildWorld.own != 0 || std::ranges::count(guildWorld.guilds, name, &Guild::name) > 0 || !pay(purse.gold, PRICE))
        return Replies{Reply(PID_GUILD_2201).u8(0)};
    const int64_t id = std::ranges::max(guildWorld.guilds, {}, &Guild::id).id + 1;
    guildWorld.guilds.push_back({.id = id, .name = name, .chairman = OWN_PLAYER});
    joined(guildWorld.guilds.back());
    return household.tell(Reply(PID_GUILD_2201).u8(1));
});

// --- Any member

void leaveGuild() {
    guildWorld.own = 0;
    guildWorld.applicants.clear();
    guildWorld.log.clear();
}

const Prepared quitting(PID_GUILD_2208, [](BuffPacket&) {
    if (!guildWorld.ownGuild() || isLed())
        return Replies{Reply(PID_GUILD_2208)};
    guildWorld.ownGuild()->remove(OWN_PLAYER);
    leaveGuild();
    return Replies{Reply(PID_GUILD_2208)};
});

const Prepared impeachment(PID_GUILD_2211, [](BuffPacket&) {
    constexpr int64_t PRICE = 200, LONG = 7 * 24 * 3600;
    Guild* guild = guildWorld.ownGuild();
    if (!guild || guild->find(guild->chairman)->seen <= LONG || !pay(purse.dragonCoins, PRICE))
        return Replies{Reply(PID_GUILD_2211).u8(0)};
    guild->lead(OWN_PLAYER);
    return household.tell(Reply(PID_GUILD_2211).u8(1));
});

const Prepared contributions(PID_GUILD_2212, [](BuffPacket&) {
    Reply reply(PID_GUILD_2212);
    reply.u8(std::ssize(guildWorld.log));
    for (const auto& [name, value] : guildWorld.log)
        reply.text(name).u32(value).u32(engine::clock::deviceSeconds());
    return reply;
});

// --- Officers

const Prepared applicants(PID_GUILD_2206, [](BuffPacket&) {
    Reply reply(PID_GUILD_2206);
    reply.u8(std::ssize(guildWorld.applicants));
    for (const GuildPerson& one : guildWorld.applicants)
        reply.u64(7, one.id)
            .text(one.name)
            .u16(one.level)
            .u32(one.arenaRank)
            .u32(engine::clock::deviceSeconds() - one.seen);
    return reply;
});

const Prepared handling(PID_GUILD_2207, [](BuffPacket& request) {
    enum Result : int64_t { JoinedAnother = 0, Done = 1, Unknown = 2 };
    constexpr int64_t FICKLE = 206; // has found another guild meanwhile
    const int64_t id = readPlayer(request);
    const bool isAccepted = request.ReadUInt8() == 1;
    const auto one = std::ranges::find(guildWorld.applicants, id, &GuildPerson::id);
    if (!isOfficer() || one == guildWorld.applicants.end())
        return Reply(PID_GUILD_2207).u8(Unknown);
    GuildPerson person = *one;
    guildWorld.applicants.erase(one);
    if (isAccepted && id == FICKLE)
        return Reply(PID_GUILD_2207).u8(JoinedAnother);
    person.seen = 0;
    if (isAccepted)
        guildWorld.ownGuild()->members.push_back(person);
    return Reply(PID_GUILD_2207).u8(Done);
});

const Prepared texts(PID_GUILD_2209, [](BuffPacket& request) {
    if (!isOfficer())
        return Reply(PID_GUILD_2209).u8(0);
    Guild& guild = *guildWorld.ownGuild();
    guild.bulletin = request.ReadString();
    guild.introduction = request.ReadString();
    return Reply(PID_GUILD_2209).u8(1).text(guild.bulletin);
});

const Prepared expulsion(PID_GUILD_2213, [](BuffPacket& request) {
    const int64_t id = readPlayer(request);
    if (isOfficer() && id != guildWorld.ownGuild()->chairman && !guildWorld.ownGuild()->isDeputy(id))
        guildWorld.ownGuild()->remove(id);
    return Replies{};
});

const Prepared appointment(PID_GUILD_2214, [](BuffPacket& request) {
    const int64_t id = readPlayer(request);
    if (isLed() && guildWorld.ownGuild()->find(id) && guildWorld.ownGuild()->deputies.size() < MAX_DEPUTIES)
        guildWorld.ownGuild()->deputies.push_back(id);
    return Replies{};
});

const Prepared dismissal(PID_GUILD_2215, [](BuffPacket& request) {
    const int64_t id = readPlayer(request);
    if (isLed())
        std::erase(guildWorld.ownGuild()->deputies, id);
    return Replies{};
});

const Prepared transfer(PID_GUILD_2217, [](BuffPacket& request) {
    const int64_t id = readPlayer(request);
    if (isLed() && guildWorld.ownGuild()->isDeputy(id))
        guildWorld.ownGuild()->lead(id);
    return Reply(PID_GUILD_2217);
});

const Prepared call(PID_GUILD_2218, [](BuffPacket&) {
    if (!isLed())
        return Replies{};
    guildWorld.called = engine::clock::deviceSeconds();
    const Guild& guild = *guildWorld.ownGuild();
    return Replies{Reply(PID_GUILD_2218).u32(guild.id).text(guild.name).text(guild.find(OWN_PLAYER)->name)};
});

const Prepared bossDays(PID_GUILD_2272, [](BuffPacket& request) {
    if (!isLed())
        return Replies{};
    for (int64_t& day : guildWorld.bossDays)
        day = request.ReadUInt8();
    return Replies{Reply(PID_GUILD_2272).u8(guildWorld.bossDays[0]).u8(guildWorld.bossDays[1])};
});

const Prepared end(PID_GUILD_2202, [](BuffPacket&) {
    constexpr int64_t SMALL = 2;
    if (!isLed() || guildWorld.ownGuild()->level > SMALL)
        return Replies{Reply(PID_GUILD_2202).u8(0)};
    std::erase_if(guildWorld.guilds, [](const Guild& guild) { return guild.id == guildWorld.own; });
    leaveGuild();
    return Replies{Reply(PID_GUILD_2202).u8(1)};
});

// --- What others do by themselves: a guild takes the player in, somebody applies to his

const Happening others([]() -> Replies {
    constexpr int PATIENCE = 8, PAUSE = 60;
    static int moments = 0, waited = 0;
    ++moments;
    waited = guildWorld.applications.empty() ? 0 : waited + 1;
    if (waited >= PATIENCE)
        return joined(*guildWorld.find(guildWorld.applications.front()));
    if (moments % PAUSE != 0 || !isOfficer() || !guildWorld.applicants.empty())
        return {};
    guildWorld.applicants.push_back({400 + moments, "Perantau", 20 + moments / PAUSE, 512});
    return Reply(PID_GUILD_2205).text(guildWorld.applicants.back().name).u8(0);
});

} // namespace

} // namespace localserver
