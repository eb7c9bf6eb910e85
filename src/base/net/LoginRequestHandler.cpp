/*
 * Writes the messages for server lists, choosing a server, login, character creation, heartbeat
 * and connection reset. The account id changes its form on the way: the server choice sends it
 * without the store prefix, the login adds the prefix for certain publishers, and the others that
 * carry an id send it as given.
 */
#include "base/net/LoginRequestHandler.h"

#include "base/common/GlobalConfig.h"
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "engine/clock.h"

#include <set>

namespace LoginRequestHandler {

namespace {

// These publishers' accounts are known to the game server by store.
std::string withStore(const std::string& uid) {
    static const std::set<std::string> prefixed{"WEX", "APPLEBQM", "MBQM", "DOV", "P-Vesk"};
    // With STORE "abc", the id "77" becomes "abc@@77"; one that already begins with "abc@@" stays
    // as it is, so the prefix is not doubled.
    bool isKnown = uid.starts_with(STORE + "@@"); // some come with it
    return prefixed.contains(GLOBAL_CONFIG.text("PARENTSTORE")) && !isKnown ? STORE + "@@" + uid : uid;
}

} // namespace

std::string withoutStore(const std::string& uid) {
    auto pieces = Split(uid, "@@");
    // "abc@@77" gives "77"; a single piece means that there was no prefix, and the id goes back
    // whole.
    return pieces.size() > 1 ? pieces[1] : uid;
}

void sendRequestServerListPacket(int64_t storeId) { sendRequest(NetPacketID::kRequestServerListID, u16(storeId)); }

void sendServerListPacket(int64_t storeId, const std::string& uid, const std::string& password) {
    sendRequest(NetPacketID::kServerListPacketID, u16(storeId), str(uid), str(password));
}

void sendChooseServerPacket(int64_t storeId, int64_t serverId, const std::string& uid) {
    sendRequest(NetPacketID::kServerChoosePacketID, u16(storeId), u16(serverId), str(withoutStore(uid)));
}

void SendLoginPacket(const std::string& uid, const std::string& password, int64_t serverId) {
    // The two constant bytes hold their places between password and server id.
    sendRequest(NetPacketID::kLoginPacketID, str(withStore(uid)), str(password), u8(1), u8(0), u16(serverId));
}

void SendCreateCharacterPacket(const std::string& name, int64_t templateId, int64_t serverId) {
    sendRequest(NetPacketID::kCreateCharacterID, str(name), u16(templateId), u16(serverId));
}

void SendHeartbeatPacket() { sendRequest(NetPacketID::kHeartbeatID, u32(engine::clock::deviceSeconds()), u32(0)); }

void sendResetConnection(int64_t playerId, const std::string& uid) {
    sendRequest(NetPacketID::kResetConnectionID, u64(playerId), str(uid));
}

} // namespace LoginRequestHandler
