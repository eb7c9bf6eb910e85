// The faction battle as the server tells it: winning streaks, who takes part, reports of the battles, and the player's
// inspiration. Streaks and players are known while the window is open, the rest until the battle's evening is over.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

using native::BuffPacket;

namespace factionData {

struct Report { // of a battle, or of a bye where one of the two is nobody
    int64_t player1ID = 0;
    std::string player1Name;
    int64_t player2ID = 0;
    std::string player2Name;
    int64_t result = 0; // 0: the first one has won, 1: the second one
    int64_t streakCount = 0;
    int64_t gold = 0;
    int64_t reputation = 0;

    bool isBye() const { return player1ID == 0 || player2ID == 0; }
    bool names(int64_t playerID) const { return player1ID == playerID || player2ID == playerID; }
    bool isWonBy(int64_t playerID) const { return playerID == (result == 0 ? player1ID : player2ID) && result <= 1; }
};

struct StreakInfo {
    int64_t playerID = 0;
    int64_t templateID = 0;
    std::string playerName;
    int64_t streakCount = 0;
};

struct PlayerInfo {
    int64_t playerID = 0;
    std::string playerName;
    int64_t level = 0;
};

enum LevelGroup : int64_t { FromLevel40 = 1, BelowLevel40 = 2 };

struct Inspiration {
    int64_t status = 0; // 1: the last one has succeeded
    int64_t value = 0;  // at most 100; 0: none yet
};

std::vector<StreakInfo> getTopNStreakPlayerInfoList(size_t n); // the longest first
std::vector<PlayerInfo> getPlayerInfoList(LevelGroup group);   // the lowest level first
const std::vector<std::string>& getTotalReports();             // marked up, the latest last
const std::vector<std::string>& getSelfReports();              // those that name the player
void clearReport();                                            // the evening is over, and its inspiration with it

const Inspiration& getInspireValue();
void setInspireValue(int64_t status, int64_t value = 0); // a failure keeps the value
void setPlayerTotalReputation(int64_t reputation);

// --- What the server says, and the events for whoever shows it
constexpr const char* RefreshInspireValue = "RefreshInspireValue";
constexpr const char* RefreshPlayerList = "RefreshPlayerList"; // its number: 1 when the player himself was added
constexpr const char* RefreshPlayerStreakInfo = "RefreshPlayerStreakInfo";
constexpr const char* AddReport = "AddReport"; // carries a NewReport
struct NewReport {
    Report report;
    std::string text;
};
EventBus& events();

void updateAllPlayerStreakInfo(BuffPacket& packet);
void updatePlayerList(BuffPacket& packet);
void addReport(BuffPacket& packet);

void release(); // the window closes

} // namespace factionData
