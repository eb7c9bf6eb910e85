// Writers of the player-data messages, all to the game server.
#pragma once

#include <cstdint>

namespace PlayerDataRequestHandler {

void SendGetPlayerDataPacket(int64_t playerId);            // asks for the data after a login
void SendInviteRolePacket(int64_t roleId);                 // a new partner
void SendReturnRolePacket(int64_t roleId);                 // a partner that was there before
void SendLeaveRolePacket(int64_t roleId);                  // dismisses a partner
void SendInspirePacket(int64_t activity, int64_t payment); // activity: 0 escort, 1 world boss, 2 faction battle;
                                                           // payment: 0 dragon coins, 2 experience points
void SendBuyStrengthPacket();                              // stamina at the current price
void SendPlayerBattleInfoPacket(int64_t playerId, int64_t roleId); // the battle attributes of a role
void SendLuckyCardPacket();                                        // one gold touch
void SendRecieveRewordPacket(int64_t kind);                        // claims a pending award
void SendRecieveMedalPacket();                                     // claims the daily activity award
void SendRecieveOnlineStrengthPacket();                            // claims the online stamina
void SendSkipFightPacket();                                        // asks to skip the battle

} // namespace PlayerDataRequestHandler
