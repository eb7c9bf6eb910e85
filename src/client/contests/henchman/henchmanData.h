// Captives, who are called henchmen here: the player's own ones, the players over whom he may fight a battle, and how
// the latest battles ended. It is kept as long as the captive window is open.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

namespace henchmanData {

struct Henchman { // a captive of the player's
    int64_t playerID = 0;
    std::string playerName;
    int64_t templateID = 0;
    bool canBePacified = false;
    bool canBeTormented = false;
    int64_t captureTime = 0; // on the server's clock
    int64_t accumulatedExperience = 0;
};

struct Player { // whom he may rescue or capture
    int64_t playerID = 0;
    std::string playerName;
    int64_t level = 0;
    int64_t templateID = 0;
    std::optional<int64_t> identity; // told of defeated opponents only
    int64_t masterID = 0;
    std::string masterName;
    int64_t masterTemplateID = 0; // 0: he has no master
};

// --- The player and his jail
int64_t getMyIdentity();
int64_t getMaxHenchmanNum(); // cells that are open
void setMaxHenchmanNum(int64_t cells);
const std::vector<Henchman>& getAllMyHenchmanData();
Henchman* getMyHenchmanData(int64_t playerID); // none when he is not, or no longer, a captive of the player's
bool isJailFull();

// --- The others
const std::vector<Player>& getAllRescueHenchmanData();
bool checkHasRescueHenchman(int64_t playerID);
const std::vector<Player>& getAllSeizeHenchmanData();
const std::vector<Player>& getAllFormerMasterData();
const std::vector<Player>& getAllDefeatedOpponentData();

// --- The latest battle of either kind; false from its request until its answer
bool isRecentCaptureWin();
bool isRecentRescueWin();
void forgetRecentResults();

int64_t getRemainCaptureTimes(); // today
int64_t getRemainRescueTimes();

// --- What the server says. These two lists are events, for whoever shows them.
constexpr const char* ReceiveMyHenchmanData = "ReceiveMyHenchmanData";
constexpr const char* ReceiveRescueHenchmanData = "ReceiveRescueHenchmanData";
EventBus& events();

void receiveMyHenchmanDataPacket(BuffPacket& packet);
void receiveRescueHenchmanDataPacket(BuffPacket& packet);
void receiveSeizeHenchmanDataPacket(BuffPacket& packet);
void receiveFormerMasterDataPacket(BuffPacket& packet);
void receiveDefeatedOpponentDataPacket(BuffPacket& packet);
void receiveCapturePacket(BuffPacket& packet);
void receiveRescuePacket(BuffPacket& packet);

void release(); // the window closes

} // namespace henchmanData
