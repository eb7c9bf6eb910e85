#include "base/net/NetdataHandler.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/RetryQuestion.h"
#include "base/net/homeServer.h"
#include "base/net/sendOnce.h"
#include "engine/log.h"

namespace NetdataHandler {

void processNetCallback(native::BuffPacket& packet) {
    if (packet.GetPacketID() != NetPacketID::kHeartbeatID)
        LProgressBar::serverAnswered();
    answerCame(packet.GetPacketID()); // before its readers, which may send the next
    NetEventListeners::dispatchNetPacket(packet);
}

void processReconnect(int status) {
    engine::log("connected to the game server");
    RetryQuestion::shared().connected();
    connectionBack();
    playerInfo::dispatchEvent(Event::Event_Process_Connect_Server,
                              playerInfo::Connected{playerInfo::getLoginUID(), playerInfo::getAccountPassword()});
    clearProgressAnimation();
    if (status > 0)
        homeServer::identify();
}

void stopWaiting() {
    clearProgressAnimation();
    forgetAsked();
    connectionLost();
    playerInfo::dispatchEvent(Event_Connection_Lost);
    logincommon::ClearProgress();
    LProgressBar::connectionLost();
}

void processNetDisconnect() {
    engine::log("the connection to the game server is lost");
    stopWaiting();
    RetryQuestion::shared().ask(text("IDS_SERVER_EXCEPTION"));
}

} // namespace NetdataHandler
