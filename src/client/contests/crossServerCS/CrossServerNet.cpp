#include "client/contests/crossServerCS/CrossServerNet.h"

#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/request.h"
#include "engine/clock.h"
#include "engine/timers.h"
#include "native/ClientManager.h"

namespace CrossServerNet {

namespace {

constexpr int CLIENT = 1;
constexpr double HEARTBEAT_SECONDS = 15;

bool isRegistered = false;
bool isRequested = false; // a connect, since the last loss
engine::TimerHandle heartbeat = 0;

const ForgetsPlayer forgets([] { // the next city registers the new one
    isRegistered = isRequested = false;
    engine::stopTimer(heartbeat);
    if (auto* client = native::ClientManager::shared().getClient(CLIENT))
        client->Stop();
});

// Who is out of the game may go on with another phone: two that register by turns throw each other out.
const Hears lost(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] {
    if (auto* client = native::ClientManager::shared().getClient(CLIENT))
        client->Stop();
});

// The line that carries the game again carries this one, too: it need not wait for its next try.
const Hears back(playerInfo::events(), NetdataHandler::Event_Connection_Back, [] {
    auto* client = native::ClientManager::shared().getClient(CLIENT);
    if (client && playerInfo::getPlayerTempID() != 0 && !client->IsConnected()) // else he is still making his hero
        client->ReconnectServer();
});

} // namespace

bool isConnectServer() { return GLOBAL_CONFIG.has("CrossServerIP") && GLOBAL_CONFIG.has("CrossServerPort"); }

void dealClientNet() {
    isRegistered = isRequested = false;
    engine::stopTimer(heartbeat);
    if (!isConnectServer())
        return;
    auto& client = native::ClientManager::shared().create(CLIENT);
    client.registerScriptHandler(NetdataHandler::processNetCallback);
    client.registerDisconnectionHandler(processNetDisconnect);
    client.registerReconnectionHandler(processReconnect);
    client.setHeartbeatId(NetPacketID::kCrossHeartbeatID);
    client.setReconnectsByItself(true);
}

void connectServer() {
    if (isRequested)
        return;
    isRequested = true;
    auto* client = native::ClientManager::shared().getClient(CLIENT);
    if (client && isConnectServer() && !isRegistered)
        client->ConnectServer(GLOBAL_CONFIG.text("CrossServerIP"),
                              static_cast<int>(GLOBAL_CONFIG.whole("CrossServerPort")));
}

void processNetDisconnect() { isRequested = false; }

void processReconnect(int) {
    isRegistered = false;
    sendLoginPacket();
    playerInfo::dispatchEvent(NetdataHandler::Event_Cross_Connected);
}

void sendLoginPacket() {
    sendTo(CLIENT, NetPacketID::kCrossCSRegister, str(GLOBAL_CONFIG.text("PinTaiName")),
           str(std::to_string(playerInfo::getServerID())), u64(playerInfo::getPlayerID()));
    if (!heartbeat)
        heartbeat = engine::startTimer(HEARTBEAT_SECONDS, SendHeartbeatPacket);
    isRegistered = true;
}

void SendHeartbeatPacket() {
    sendTo(CLIENT, NetPacketID::kCrossHeartbeatID, u32(engine::clock::deviceSeconds()), u32(0));
}

} // namespace CrossServerNet
