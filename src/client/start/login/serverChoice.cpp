#include "client/start/login/serverChoice.h"

#include "base/common/GEnum.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "engine/scene.h"
#include "native/ClientManager.h"

#include <algorithm>

namespace serverChoice {

namespace {

// Where the login goes once the choice is answered.
struct Pending {
    std::string address;
    int64_t port = 0;
    int64_t idToSend = 0; // 0 for a server that was never merged
} pending;

ServerInfo readServer(BuffPacket& packet) {
    ServerInfo server;
    server.serverID = packet.ReadUInt16();
    server.serverName = packet.ReadString();
    server.serverIP = packet.ReadString();
    server.serverPort = packet.ReadUInt16();
    server.serverStatu = packet.ReadUInt8();
    server.isNew = packet.ReadUInt8() == 1;
    server.isHot = packet.ReadUInt8() == 1;
    server.timestamp = packet.ReadUInt32();
    server.isMerge = packet.ReadUInt8();
    return server;
}

bool isAway = false; // from the server that keeps the list

void connect() { // to the chosen server
    goTo(pending.address, pending.port);
    const std::string& account = playerInfo::getAccount();
    LoginRequestHandler::SendLoginPacket(account.empty() ? playerInfo::getLoginUID() : account,
                                         playerInfo::getSessionID(), pending.idToSend);
}

} // namespace

Reply read(BuffPacket& packet) {
    Reply reply;
    int64_t result = packet.ReadUInt8();
    reply.sessionId = packet.ReadString();
    int64_t servers = packet.ReadUInt16();
    if (result == 0 || result == 2) {
        reply.answer = result == 0 ? Answer::WrongPassword : Answer::Refused;
        return reply;
    }
    for (; servers > 0; --servers)
        reply.servers.push_back(readServer(packet));
    for (int64_t left = packet.ReadUInt16(); left > 0; --left)
        reply.recent.push_back(packet.ReadUInt16());
    reply.lastServer = packet.ReadUInt16();
    reply.channelUid = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t id = packet.ReadUInt16(), region = packet.ReadUInt8(), hours = packet.ReadInt8();
        for (ServerInfo& server : reply.servers)
            if (server.serverID == id) {
                server.region = region;
                server.timeZone = static_cast<double>(hours);
            }
    }
    return reply;
}

void goTo(const std::string& address, int64_t port) {
    auto& client = native::ClientManager::shared().create();
    client.Stop();
    client.ConnectServer(address, static_cast<int>(port));
    isAway = true;
}

void returnToList() {
    if (isAway && engine::runningScene()->tag() == GEnum::EScene::eLogin) {
        goTo(GLOBAL_CONFIG.text("serverIP"), GLOBAL_CONFIG.whole("serverPort"));
        isAway = false;
    }
}

void enter(const ServerInfo& server, const std::string& uid) {
    pending = {server.serverIP, server.serverPort, server.isMerge == 0 ? 0 : server.serverID};
    playerInfo::setMergeServerState(server.isMerge);
    if (server.timeZone && !storeIs({"RUV"})) // one channel brings the zone itself; without one the zone in force stays
        GLOBAL_CONFIG.set("TimeZone", *server.timeZone);
    if (server.serverID == playerInfo::getLastLoginServer())
        connect();
    else {
        returnToList();
        LoginRequestHandler::sendChooseServerPacket(STOREID, server.serverID, uid);
    }
}

void onChosen(BuffPacket&) { connect(); }

int64_t now() { return ruvInterface::getNetCallBackStatus() ? ServerTime::getZoneTime() : ServerTime::getServerTime(); }

std::string whyClosed(const ServerInfo& server) {
    if (server.isHot)
        return text("IDS_CURRENT_FULL_HOUSE");
    if (server.serverStatu != 0)
        return "";
    int64_t now = ServerTime::getZoneTime();
    bool over = server.endTime && (now < server.timestamp || now > *server.endTime);
    if (over)
        return "";
    return server.notice.empty() ? text("IDS_SERVER_MAINTENANCE") : server.notice;
}

} // namespace serverChoice
