// The star challenge: in the bracket of the guild war between servers, the members of two guilds win each other's
// stars. The scene shows those of the enemy, with what is left of them, and lets the player fight one.
#pragma once

#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"

#include <vector>

namespace guildGVGWarScene {

struct Fighter {
    int64_t pID = 0; // the hero's template
    int64_t totalVolume = 0, remainingBlood = 0;
};
struct Target {
    std::string sName;
    int64_t playerID = 0;
    std::string pName;
    int64_t pLevel = 0;
    int64_t starNum = 0; // that can still be won, 0 to 3
    int64_t roleTempleID = 0;
    int64_t fightingCapacity = 0;
    std::vector<Fighter> pData;
};
struct ChallengeList {
    guildGVGWarHandler::Opponent enemy;
    int64_t challengesLeft = 0; // the player's
    int64_t currentStars = 0, starTotal = 0;
    std::vector<Target> targets;
};
void pushScene(ChallengeList list);
void updateRoleInfoList(ChallengeList list); // in the open scene
bool getInScene();

void errorBack(); // the server has refused the challenge

} // namespace guildGVGWarScene
