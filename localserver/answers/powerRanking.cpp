// The ranking of all players by combat power: the player among the members of all guilds.
#include "client/hero/fighting/packetIds.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

struct Ranked {
    GuildPerson person;
    std::string guild;
    int64_t power = 0;
};

int64_t powerOf(const GuildPerson& person) {
    return person.id == OWN_PLAYER ? household.combatPower() : combatPowerOf(person.id, person.level);
}

std::vector<Ranked> everybody() {
    std::vector<Ranked> all;
    for (const Guild& guild : guildWorld.guilds)
        for (const GuildPerson& person : guild.members)
            all.push_back({person, guild.name, powerOf(person)});
    if (!guildWorld.ownGuild())
        for (auto& [id, hero] : household.heroes)
            if (hero.isMain)
                all.push_back(
                    {{.id = OWN_PLAYER, .name = hero.name, .level = hero.level}, "", household.combatPower()});
    std::ranges::stable_sort(all, std::ranges::greater(), &Ranked::power);
    return all;
}

const Prepared ranking(kZhanDouLiRankID, [](BuffPacket& request) {
    const auto all = everybody();
    const auto isOwn = [](const Ranked& ranked) { return ranked.person.id == OWN_PLAYER; };
    const int64_t own = std::ranges::find_if(all, isOwn) - all.begin() + 1;
    const int64_t first = std::min(request.ReadUInt16(), std::ssize(all));
    const int64_t last = std::min(first + request.ReadUInt16(), std::ssize(all));
    Reply reply(kZhanDouLiRankID);
    reply.u32(own).u16(last - first);
    for (int64_t i = first; i < last; ++i) {
        const auto& [person, guild, power] = all[static_cast<size_t>(i)];
        reply.u16(i + 1).u64(7, person.id).text(person.name).u16(person.level).u32(power).text(guild);
    }
    return reply;
});

} // namespace

} // namespace localserver
