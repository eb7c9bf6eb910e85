#include "client/start/login/serverChoice.h"

#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/homeServer.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/start/channelLogins/identity.h"

#include <algorithm>

namespace serverChoice {

namespace {

ServerInfo chosen;

// The clock of the servers' times. On a list that the phone brought, those are dates of the game's zone.
int64_t now() { return ruvInterface::getNetCallBackStatus() ? ServerTime::getZoneTime() : ServerTime::getServerTime(); }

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

void enter(const ServerInfo& server, const std::string& uid) {
    if (server.serverID == identity::applicant().lastServer)
        return logIn(server);
    chosen = server;
    homeServer::comeBack(); // the one where a login has failed need not know the others
    LoginRequestHandler::sendChooseServerPacket(STOREID, server.serverID, uid);
}

void onChosen(BuffPacket&) { logIn(chosen); }

void logIn(const ServerInfo& server) {
    chosen = server;
    homeServer::visit(server.serverIP, server.serverPort);
    const identity::Applicant& who = identity::applicant();
    LoginRequestHandler::SendLoginPacket(who.account.empty() ? who.uid : who.account, who.sessionId,
                                         server.isMerge == 0 ? 0 : server.serverID);
}

void accepted() {
    playerInfo::setOriginalServerID(chosen.serverID);
    playerInfo::setMergeServerState(chosen.isMerge);
    if (chosen.timeZone && !storeIs({"RUV"})) // one channel brings the zone itself; without one the zone in force stays
        GLOBAL_CONFIG.set("TimeZone", *chosen.timeZone);
}

bool isToOpen(const ServerInfo& server) { return !server.endTime && now() < server.timestamp; }

std::string whyClosed(const ServerInfo& server) {
    return server.isHot ? text("IDS_CURRENT_FULL_HOUSE") : whyClosedToItsPlayers(server);
}

std::string whyClosedToItsPlayers(const ServerInfo& server) {
    // By the phone's clock alone nobody is kept out: it may be wrong, and the server refuses him itself.
    if (server.serverStatu != 0)
        return ServerTime::isKnown() && isToOpen(server) ? text("IDS_SERVER_NOT_OPEN") : "";
    int64_t now = ServerTime::getZoneTime();
    bool over = server.endTime && (now < server.timestamp || now > *server.endTime);
    if (over)
        return "";
    return server.notice.empty() ? text("IDS_SERVER_MAINTENANCE") : server.notice;
}

} // namespace serverChoice
