// Team instances: what the server says of the open teams, of the player's own one, and of his chances.
//
// The room of his team can be minimised to a button; the device keeps that mark.
#pragma once

#include "base/net/NetEventListeners.h"

#include <optional>
#include <string>

namespace GroupsCopyData {

struct Chances {
    int64_t challenges = 0, helps = 0; // left today
    int64_t points = 0;                // for helping others; they buy challenges
};
const Chances& getChances();

struct TeamListing { // an open team
    int64_t number = 0;
    std::string leaderName;
    int64_t JoinpeoNum = 0, JoinMaxpeoNum = 0; // members and places
    bool guildOnly = false;
};
struct TeamLobby {
    int64_t FubenID = 0; // the instance
    std::vector<TeamListing> TeamInfo;
};
const TeamLobby& getFubenTeamInfo(); // the last one that was asked for

struct TeamMember {
    int64_t playerID = 0;
    std::string playerName;
    int64_t playerLV = 0;
    int64_t playertemplateID = 0; // his role
    int64_t playerFighting = 0;   // combat power
    int64_t playerPos = 0;        // 0 to 8 of the grid
    bool isReady = false;
};
struct TeamState {
    int64_t FubenID = 0;
    int64_t number = 0; // among the teams there
    int64_t leaderID = 0;
    std::vector<TeamMember> memberInfo;
};
const std::optional<TeamState>& getGroupsCopyInfo(); // the player's last team; none before the server has told of one

struct TeamJoin {         // from a line of the chat; it opens once the player has come to the team instances
    bool statue = false;  // the server has accepted
    int64_t FunbenID = 0; // the instance
};
TeamJoin& getgroups();

bool isMinimised();
void setMinimised(bool minimised);
bool isCalled(); // to his minimised team, which is complete

// Says why the server has refused, or at least that it has.
void explainRefusal(int64_t packetId, int64_t result);

// --- Readers
bool receiveGroupEnterSystem(BuffPacket& packet); // whether the player may enter
void receiveTeammessage(BuffPacket& packet);      // these two come anywhere
void receiveTeamFull(BuffPacket& packet);
const std::vector<std::pair<int64_t, NetEventListeners::Reader>>& mapReaders(); // of the open map

} // namespace GroupsCopyData
