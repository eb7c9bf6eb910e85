// Everybody whom the player may meet and look at, and who of them are his friends. A feature that has people of its own
// lists them:
//
//     const Citizens rivals([] {
//         std::vector<Citizen> all;
//         for (const Gladiator& one : arena.ladder)
//             all.push_back({one.id, partyOf(one)});
//         return all;
//     });
//
// How strong their heroes are and what they wear goes with their level.
#pragma once

#include "localserver/answers/battle.h"
#include "localserver/answers/household.h"

#include <optional>

namespace localserver {

struct Citizen {
    int64_t id = 0; // the second half
    Party party;    // his name, level and heroes, a main role among them
    std::string guild = {};
    std::optional<int64_t> arenaRank = {}; // from 0 on, where it is known
};

struct Citizens {
    explicit Citizens(std::vector<Citizen> (*list)());
};
std::optional<Citizen> findCitizen(int64_t id);
std::optional<Citizen> findCitizen(const std::string& name);

int64_t mainRoleOf(const Citizen& player); // a template
int64_t combatPowerOf(int64_t id, int64_t level);
Hero heroOf(int64_t playerId, int64_t templeId); // also the player's own; one without a name is nobody's

inline std::vector<int64_t> friends; // the player's
bool isOnline(int64_t friendId);
std::vector<int64_t> startingFriends(int64_t playerLevel);
Reply friendList();

} // namespace localserver
