#include "client/start/login/loginLayer.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/LocalMsg.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/RetryQuestion.h"
#include "base/net/homeServer.h"
#include "base/net/sendOnce.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/channels/noInterface/uqInterface.h"
#include "client/city/gameNotice/pvNoticeScene.h"
#include "client/city/mainui/CloseScene.h"
#include "client/city/mainui/backKeyMgr.h"
#include "client/city/recruitGuide/recruitWin.h"
#include "client/contests/altar/AltarRequestHandler.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/cityEntry.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/createRoleLayer.h"
#include "client/start/login/loginResult.h"
#include "client/start/login/registerLayer.h"
#include "client/start/login/sessionReaders.h"
#include "client/start/login/wexAreaSelectionLayer.h"
#include "engine/app.h"
#include "engine/timers.h"
#include "native/ClientManager.h"
#include "native/Loger.h"
#include "native/phone.h"
#include "native/settings.h"

namespace loginLayer {

namespace {

constexpr double HEARTBEAT_SECONDS = 15;

std::unique_ptr<LoginAdapter> adapter;
Weak<engine::Scene> scene;
engine::TimerHandle heartbeat = 0;
bool isRefused = false;  // the identity that is known, by the game server
bool hasEntered = false; // with that identity, since it got the list of servers

std::string adapterName() {
    if (storeIs({"AMAZON_WEX"}))
        return "WEX";
    if (storeIs({"OBRIX"}))
        return "OX";
    if (storeIs({"DOVIOS"}))
        return "DOV";
    if (parentStoreIs({"APPLEBQM"}) || storeIs({"BQMTIY"}))
        return "bqmapple";
    if (STORE.find("BQM") != std::string::npos)
        return "BQM";
    if (parentStoreIs({"P-Vesk"}))
        return "PV";
    return STORE;
}

std::unique_ptr<LoginAdapter> chooseAdapter() {
    if (auto own = makeAdapter(adapterName()))
        return own;
    native::Loger::WriteLog("store " + STORE + " has no login of its own");
    return makeAdapter("NO");
}

void onEnter() {
    registerSessionReaders();
    if (storeIs({"LUP", "VELT", "JT"}))
        showProgressAnimation({.text = text("Loading_ServerList_Label")});
    if (parentStoreIs({"P-Vesk"}) && pvNoticeScene::isDue())
        pvNoticeScene::createScene();
}

void listenOnce() {
    static bool listening = false;
    if (std::exchange(listening, true))
        return;
    playerInfo::addEventListener(Event::Event_ShengWang, [](const EventData& data) {
        recruitWin::checkSWGrade(data.as<playerInfo::PrestigeChange>().now);
    });
    engine::onAppEvent([](engine::AppEvent event) {
        if (event == engine::AppEvent::BackKey && !isAndroid()) // there the shell does it: exitGameFun()
            backKeyMgr::closeApp();
        if (event == engine::AppEvent::EnterForeground) // how late is it by now, and does the line still hold?
            LoginRequestHandler::SendHeartbeatPacket();
    });
}

bool isConnected() {
    auto* client = native::ClientManager::shared().getClient();
    return client && client->IsConnected();
}

// On Android the shell tells when the player asks to leave.
void exitGameFun() {
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/util/ExitUtil", "setExitCallback",
                                   {native::phone::Reply([](const std::string&) { CloseScene::createScene(); })},
                                   "(I)V");
}

} // namespace

Ref<engine::Scene> createScene() {
    auto created = engine::Scene::create();
    created->setTag(GEnum::EScene::eLogin);
    created->onEnter(onEnter);
    scene = created;
    Stage::registerScene(*created);
    adapter = chooseAdapter();
    created->addChild(adapter->init());
    CCLog("store %s, id %d", STORE, STOREID);
    listenOnce();
    callLoginSdk();
    exitGameFun();
    engine::stopTimer(heartbeat);
    heartbeat = engine::startTimer(HEARTBEAT_SECONDS, LoginRequestHandler::SendHeartbeatPacket);
    return created;
}

void replaceScene() { engine::replaceScene(createScene()); }
engine::Scene* getScene() { return scene.get(); }
LoginAdapter& getLoginLayer() { return *adapter; }

void callLoginSdk() {
    isRefused = false;
    identity::forgetForm();
    adapter->askPhone();
}

bool isKnown() { return !identity::isNobody(identity::applicant().uid); }

void btnRegister() { registerLayer::initAndPush(); }

void btnLogin(const std::string& account, const std::string& password) {
    std::string sent = password;
    if (sent.empty() && storeIs({"NO"}))
        sent = native::settings::text("testPassword").value_or("");
    if (sent.empty()) {
        adapter->dealLoginResult(loginResult::WRONG_PASSWORD);
        return;
    }
    homeServer::comeBack();
    LoginRequestHandler::SendLoginPacket(account, sent);
}

void btnOtherServer() {
    const bool isOnItsWay = isAwaited(NetPacketID::kServerListPacketID);
    if (!isKnown() || isRefused) {
        callLoginSdk();
    } else if (!isOnItsWay && isConnected() && areaSelectionLayer::getTotalServerArr().empty()) {
        showMessage(text("IDS_SERVER_ERROR")); // it was lost, or refused to whom the phone has named
        callLoginSdk();
    } else {
        showProgressAnimation({.text = text("Loading_ServerList_Label")});
        if (!isOnItsWay)
            identity::askForServers();
    }
}

void btnLoginServer() {
    const ServerInfo* server = areaSelectionLayer::serverToEnter();
    const bool isReady = server && isKnown() && !isRefused && !isAwaited(NetPacketID::kServerListPacketID);
    if (!isReady || hasEntered) { // in vain: that server may be down, so he chooses another one
        btnOtherServer();
        return;
    }
    if (storeIs({"RUV"})) { // its shell brings the zone, and servers that take nobody
        if (std::string why = serverChoice::whyClosed(*server); !why.empty()) {
            adapter->selectServer();
            adapter->clearProgressBar();
            ruvInterface::RUVShowServerConfig(areaSelectionLayer::getServerListData); // it may open meanwhile
            showMessage(why, {.confirm = [] {}, .onlyOk = true});
            return;
        }
    } else if (!serverChoice::whyClosedToItsPlayers(*server).empty()) { // it may be open by now
        btnOtherServer();
        return;
    }
    if (server->serverID != identity::applicant().lastServer) {
        // Not before: an open list would take the answer for its own.
        homeServer::comeBack();
        LoginRequestHandler::sendChooseServerPacket(STOREID, server->serverID, identity::applicant().uid);
    }
    if (storeIs({"UQ"}))
        uqInterface::statisticsSelectArea(server->serverID);
    hasEntered = true;
    serverChoice::logIn(*server);
    logincommon::ShowProgress(); // until the login is answered: another tap would begin it anew
    if (storeIs({"JT", "RUV", "XC", "VELT", "LUP"}))
        showProgressAnimation({.text = text("Loading_Init_Label")});
}

void sendServerListWhenConnected(const std::string& uid, const std::string& password) {
    static EventBus::Token waiting = 0;
    auto ask = [uid, password] {
        LoginRequestHandler::SendHeartbeatPacket(); // it depends on the server's clock which of them are open
        auto send = [&] { LoginRequestHandler::sendServerListPacket(STOREID, uid, password); };
        if (!sendOnce(NetPacketID::kServerListPacketID, send, Silence::IsToldElsewhere))
            send(); // the one before was for somebody else
    };
    playerInfo::removeEventListener(waiting);
    identity::applicant().hasGivenUp = false;
    homeServer::comeBack();
    if (isConnected()) {
        ask();
        return;
    }
    waiting = playerInfo::addEventListener(Event::Event_Process_Connect_Server, [ask] {
        playerInfo::removeEventListener(waiting);
        ask();
    });
}

// --- Readers

void showServerListLayer(BuffPacket& packet) {
    if (identity::applicant().hasGivenUp)
        return;
    adapter->clearProgressBar();
    clearProgressAnimation();
    hasEntered = false;
    auto onFail = [] { adapter->restore(); };
    if (parentStoreIs({"WEX"}))
        wexAreaSelectionLayer::serverListInfo(packet, onFail);
    else
        areaSelectionLayer::serverListInfo(packet, onFail);
}

void receiveLoginInfo(BuffPacket& packet) {
    LoginRequestHandler::SendHeartbeatPacket(); // the server's clock is right from the start
    int64_t result = packet.ReadUInt8(), player = packet.ReadUInt64();
    packet.ReadUInt32();
    int64_t platform = packet.ReadUInt16(), server = packet.ReadUInt16();
    std::string serverName = packet.ReadString();
    int64_t days = packet.ReadUInt32(), firstToday = packet.ReadUInt8();

    isRefused = result == loginResult::WRONG_PASSWORD;
    adapter->dealLoginResult(result);
    if (result != loginResult::HAS_ROLE && result != loginResult::NO_ROLE) {
        logincommon::ClearProgress();
        return;
    }
    forgetPlayer();
    identity::accepted();
    serverChoice::accepted();
    homeServer::letIn();
    playerInfo::setPlayerID(player);
    playerInfo::setPinTaiID(platform);
    playerInfo::setServerID(server);
    playerInfo::setServerName(serverName);
    playerInfo::setNumberOfDays(days);
    playerInfo::setDaysFirstLoginStatus(firstToday);
    LocalMsg::reg();
    if (result == loginResult::NO_ROLE) {
        engine::replaceScene(createRoleLayer::createScene());
        return;
    }
    cityEntry::askForPlayer();
    AltarRequestHandler::SendRefreshAltarStatusPacket();
}

void onKicked(BuffPacket&) {
    native::ClientManager::shared().getClient()->Stop(); // the server may leave it open, and hear nobody by it
    RetryQuestion::shared().sentAway();
    NetdataHandler::processNetDisconnect();
}

} // namespace loginLayer
