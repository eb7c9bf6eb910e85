// Requests of the guild war between servers, for the player and his guild. They go to the cross-server.
#pragma once

#include <cstdint>
#include <string>

namespace guildGVGWarHandler {

void sendGVGReportPack();                        // whether the guild has signed up
void sendWeedOutListPack();                      // opens its sessions of the weed-out
void sendCheckWeedOutGuildPack(int64_t session); // opens one of them, from 1 on
void sendCheckRankingPack();
void sendChallengeListPack();    // opens the star challenge, or refreshes it
void sendMembertCountListPack(); // opens the list of the challenges that are left to each member

struct Opponent {
    std::string serverId;
    int64_t guildId = 0;
};
void sendGVGXChallengePack(const Opponent& guild, int64_t playerId);

} // namespace guildGVGWarHandler
