#include "client/net/NetdataHandler.h"

#include "client/Main.h"
#include "client/UiFrame/LProgressAnimation.h"
#include "client/UiFrame/LProgressBar.h"
#include "client/common/Event.h"
#include "client/common/GameString.h"
#include "client/login/logincommon.h"
#include "client/login/playerInfo.h"
#include "client/net/LoginRequestHandler.h"
#include "client/net/NetEventListeners.h"
#include "client/net/RetryQuestion.h"
#include "engine/log.h"

namespace NetdataHandler {

namespace {

RetryQuestion lostConnection;

// The server has forgotten the connection, not the player.
void identifyAgain() {
    std::string uid = playerInfo::getLoginUID();
    if (uid.find("@@") == std::string::npos) {
        uid = STORE + "@@" + uid;
        playerInfo::setLoginUID(uid);
    }
    LoginRequestHandler::sendResetConnection(playerInfo::getPlayerID(), uid);
}

} // namespace

void processNetCallback(native::BuffPacket& packet) { NetEventListeners::dispatchNetPacket(packet); }

void processReconnect(int status) {
    engine::log("connected to the game server");
    playerInfo::dispatchEvent(Event::Event_Process_Connect_Server,
                              playerInfo::Connected{playerInfo::getLoginUID(), playerInfo::getAccountPassword()});
    clearProgressAnimation();
    if (status > 0 && playerInfo::getPlayerID() != 0)
        identifyAgain();
}

void processNetDisconnect() {
    engine::log("the connection to the game server is lost");
    clearProgressAnimation();
    logincommon::ClearProgress();
    LProgressBar::connectionLost();
    lostConnection.ask(text("IDS_SERVER_EXCEPTION"));
}

} // namespace NetdataHandler
