// The arena as the server tells of it: whom the player may challenge, where he stands, and what came of his latest
// challenges. Ranks count from 0 here, and from 1 on the screen.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

namespace arenaData {

struct Challenger {
    int64_t rank = 0;
    int64_t playerID = 0;
    std::string playerName;
    int64_t characterTemplate = 0;
    int64_t level = 0;
};

struct ArenaRecord { // what else happens in the arena
    int64_t type = 0;
    std::string playerName1;
    int64_t playerID1 = 0;
    std::string playerName2;
    int64_t playerID2 = 0;
    int64_t num = 0;
};

struct ChallengeHistory {
    int64_t time = 0; // on the server's clock
    int64_t challengePID = 0;
    std::string challengePName;
    int64_t beChallengedPID = 0;
    std::string beChallengedPName;
    int64_t result = 0;     // 0: the challenger has won
    int64_t rankChange = 0; // the player's new rank, counted from 1
    std::string reportID;
    int64_t reportTime = 0;

    bool isWonByChallenger() const { return result == 0; }
};

struct PersonArenaInfo {
    int64_t personRank = 0;
    int64_t rankForGetAward = 0;
    int64_t nextGetAwardTime = 0; // on the server's clock
    int64_t winningStreak = 0;
    std::vector<ChallengeHistory> challengeHistories; // the latest last
};

const std::vector<Challenger>& getChallengerList(); // the lowest first
const std::vector<ArenaRecord>& getArenaRecode();
const PersonArenaInfo& getPersonArenaInfo();
int64_t myRank();
int64_t getRecentlyChallengeRank(); // where the player stood when he last challenged somebody

struct Award {
    int64_t gold = 0, prestige = 0;
};
std::optional<Award> awardOf(int64_t place); // counted from 1; none for a place that no award is for

void LaunchChallenge(const Challenger& rival); // and the battle opens
void endChallenge(); // the player is back: a challenge without an outcome was refused, as his rival has moved on

std::vector<Challenger> readChallengers(BuffPacket& packet);

// --- Readers
void receiveArenaList(BuffPacket& packet);
void receivePersonArenaInfo(BuffPacket& packet); // the latest challenges
void receiveChallengeResult(BuffPacket& packet);

// --- What an open window shows anew
constexpr const char* NewChallengers = "NewChallengers";
constexpr const char* NextChallengers = "NextChallengers"; // those after a victory
constexpr const char* NewHistory = "NewHistory";
EventBus& events();

} // namespace arenaData
