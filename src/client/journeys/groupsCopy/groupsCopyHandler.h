// Writers of the team-instance messages. Each is answered on its own packet id.
#pragma once

#include <cstdint>
#include <vector>

namespace groupsCopyHandler {

void SendEnterGroupSystem();
void SendCopyEnter(int64_t instanceId); // asks for its open teams
void SendCopyExit();                    // leaves their list

void SendJoinTeam(int64_t instanceId, int64_t teamNumber);
void SendJoinAnyTeam(int64_t instanceId);
void SendCreateTeam(int64_t instanceId, bool guildOnly);
void SendExitTeam();

struct Place {
    int64_t playerId = 0;
    int64_t cell = 0; // 0 to 8 of the grid
};
void SendEmbattle(const std::vector<Place>& places);
void SendKickperson(int64_t playerId);
void SendSendrequest();          // for more members
void SendReadystate(bool shown); // what the member's button showed before the tap
void SendFighting();

void SendTeammessage(int64_t value);
void SendTeamFull(int64_t value);
enum Payment : int64_t { DragonCoins, Points };
void SendNumPurchased(Payment payment); // more challenges

} // namespace groupsCopyHandler
