// Writers of the login messages, all to the game server. None of them logs a password or a token.
#pragma once

#include <cstdint>
#include <string>

namespace LoginRequestHandler {

std::string withoutStore(const std::string& uid); // "81" of "NO@@81", and of "81"

void sendRequestServerListPacket(int64_t storeId);
void sendServerListPacket(int64_t storeId, const std::string& uid, const std::string& password);
void sendChooseServerPacket(int64_t storeId, int64_t serverId, const std::string& uid); // without its store prefix
void SendLoginPacket(const std::string& uid, const std::string& password, int64_t serverId = 0);
void SendCreateCharacterPacket(const std::string& name, int64_t templateId, int64_t serverId);
void SendHeartbeatPacket();
void sendResetConnection(int64_t playerId, const std::string& uid); // says again who we are, after a reconnection

} // namespace LoginRequestHandler
