// The guilds that the local server plays: the player's own with its members and applicants, and the others on the
// server. Each login starts them afresh: a player of level 24 leads his guild, one who has come far is the deputy of a
// chairman who is away, and a new hero has none.
//
//     static const Prepared offering(PID_SACRIFICE_2231, [](BuffPacket&) {
//         contribute(20);
//         …
//     });
#pragma once

#include "client/guilds/guild/packetIds.h"
#include "localserver/answers/household.h"

namespace localserver {

struct GuildPerson {
    int64_t id = 0; // the second half
    std::string name;
    int64_t level = 1;
    int64_t arenaRank = 0;        // from 0 on
    int64_t today = 0, total = 0; // contributions
    int64_t seen = 0;             // seconds since he was last there; 0: he is there now
};

struct Guild {
    int64_t id = 0;
    std::string name;
    int64_t level = 1, exp = 0, funds = 0;
    int64_t chairman = 0;
    std::vector<int64_t> deputies; // two at most
    std::vector<GuildPerson> members;
    std::string bulletin, introduction;

    const GuildPerson* find(int64_t playerId) const;
    GuildPerson* find(int64_t playerId);
    bool isFull() const;
    bool isDeputy(int64_t playerId) const;
    void remove(int64_t playerId);
    void lead(int64_t playerId); // is the chairman from now on, the former one a plain member
};

struct GuildWorld {
    std::vector<Guild> guilds; // the strongest first
    int64_t own = 0;           // the player's; 0: none

    // Of the own one
    std::vector<GuildPerson> applicants; // "seen": seconds since they applied
    struct Contribution {
        std::string name;
        int64_t value = 0;
    };
    std::vector<Contribution> log; // the newest last
    int64_t bossDays[2] = {9, 12}; // 0 to 6, from Monday on; 7 more: until others are chosen
    bool isAtWar = false;          // signed up for the guild war
    int64_t called = 0;            // when it last called for members

    std::vector<int64_t> applications; // the player's, while he has no guild

    Guild* find(int64_t guildId);
    Guild* ownGuild() { return find(own); }
    std::string ownName(); // "" without one
};
inline GuildWorld guildWorld;
GuildWorld startingGuilds(const std::string& nick, int64_t playerLevel);

void contribute(int64_t amount); // the player to his guild, which may rise by it
Reply guildRecord();             // after whatever changes whose member he is
Reply guildDetail(const Guild& guild);

} // namespace localserver
