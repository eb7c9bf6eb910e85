#include "client/city/mainui/MainScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LMail.h"
#include "base/UiFrame/screenBanner.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/channels/gameAccess/gameCircle.h"
#include "client/city/gameNotice/noticeEnterDlg.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/city/mainui/PlayerInfoView.h"
#include "client/city/mainui/bandAccountDlg.h"
#include "client/city/mainui/cityMap.h"
#include "client/city/mainui/cityReaders.h"
#include "client/city/mainui/inTurn.h"
#include "client/city/navigation/LeftRemind.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/newhand/guideAnchors.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/city/task/taskReaders.h"
#include "client/contests/crossServerCS/CrossServerNet.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/hero/birthChart/horoscopeRequests.h"
#include "client/items/backpack/CountDown.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/offers/continuousLogin/continuousData.h"
#include "client/offers/continuousLogin/continuousDlg.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/chatWorldLayer.h"
#include "client/people/email/emailData.h"

namespace MainScene {

namespace {

Weak<engine::Scene> scene;
bool versionNoticeDue = true;           // once in a run
std::vector<EventBus::Token> listeners; // while the city runs

constexpr int WORLD_CHAT_ANCHOR = 6;

void addOverlays(engine::Scene& parent) {
    addWorldButton(parent);
    PlayerInfoView::create(parent, playerInfo::getPlayerTempID());
    chatWorldLayer::createScene(parent);
    goalsSubnavDlg::createPopupSubnav(parent);
    noticeEnterDlg::createPopupSubnav(parent);
    if (storeIs({"DOV"}))
        bandAccountDlg::createPopupSubnav(parent, bandAccountDlg::MANAGES);
    else if (parentStoreIs({"P-Vesk"}) && playerInfo::getoneKeyregisterUserID() != 0)
        bandAccountDlg::createPopupSubnav(parent, bandAccountDlg::BINDS);
}

void askVersionNotice() {
    bool tells = storeIs({"YB", "JT", "GW", "RUV", "UQ", "VX", "PZ", "OBRIX", "NQ"});
    if (tells && std::exchange(versionNoticeDue, false))
        noticeScene::sendNoticeVersionPack(Record::getString("VERSION_NUMBER"));
}

// --- Coming and going

void listen() {
    listeners = {playerInfo::addEventListener(Event::Event_GuideConfig, MenuBottom::runGuideConfig),
                 playerInfo::addEventListener(Event::Event_ExpLevel, taskData::updateTaskStatus)};
    // These may change while another scene covers the city.
    static bool listening = false;
    if (std::exchange(listening, true))
        return;
    playerInfo::addEventListener(Event::Event_Special_Helper, MenuBottom::runHelperLabel);
    playerInfo::addEventListener(Event::Event_ClanName, ScenePlayerManager::updateMainCharacterClanName);
}

void stopListening() {
    for (EventBus::Token token : std::exchange(listeners, {}))
        playerInfo::removeEventListener(token);
}

void askServer() {
    for (const LineupEntry& entry : playerInfo::getEmbattle())
        horoscopeRequests::list(entry.id);
    playerGuildInfo::requestPlayerGuildInfo();
}

void showWhatWaited(engine::Scene& running) {
    if (InstanceHeroWindow::getChallengeStatu()) {
        InstanceHeroWindow::openAgain();
        InstanceHeroWindow::setChallengeStatu(false);
    }
    gameCircle::showGameCricleBtn();
    FightDemoPlayer::isShowFight();
    GroupsCopyScene::MyTeam(running);
}

void onEnter() {
    CrossServerNet::connectServer();
    LeftRemind::setIsEnterMainScene(true);
    chatWorldLayer::setVisible(true);
    taskData::taskIconBinding(); // a level that was reached elsewhere may allow the next quest
    MenuBottom::runGuideConfig();
    listen();
    LeftRemind::isShowButton();
    if (ScenePlayerManager::get_character())
        CountDown::startTime();
    else
        CountDown::release();
    PlayerInfoView::updateShow();
    PlayerInfoView::updateFightingNum(playerInfo::getEffectivenessVal());
    pushMail();
    emailData::announceMail();
    DelayExec(
        [] {
            if (const auto* city = commonData::getMapInfo(playerInfo::getSceneID()))
                screenBanner(city->cityName);
        },
        0.3);
    chanageMapID(playerInfo::getSceneID());
    registerCityReaders();
    askServer();
    showWhatWaited(*scene);
}

void onExit() {
    gameCircle::removeGameCricleBtn();
    LeftRemind::setIsEnterMainScene(false);
    stopListening();
    GroupsCopyScene::MyTeamRemove();
    CountDown::stopTime();
    MenuReceiveRewards::removeAwardLayer();
    taskAutomaticLayer::followClearup();
    taskAutomaticLayer::setExistFollow(false);
    cityMap::forgetTarget();
}

} // namespace

Ref<engine::Scene> createScene() {
    ScenePlayerManager::forgetMainPlayer();
    auto created = engine::Scene::create();
    created->setTag(GEnum::EScene::eMainScene);
    created->onEnter(onEnter);
    created->onExit(onExit);
    created->onClean(cityMap::clear);
    callInTurn(*created);
    scene = created;
    Stage::registerScene(*created);
    created->addChild(cityMap::createLayer());
    taskAutomaticLayer::AutomaticPathfinding(*created);
    addOverlays(*created);
    askVersionNotice();
    if (continuousData::getOpenLoginDlg()) {
        continuousDlg::createScene(*created);
        continuousData::setOpenLoginDlg(false);
    }
    if (Record::getBoolOnKey("Shielding_Players"))
        ScenePlayerManager::removeSceneAllPlayer();
    return created;
}

void replaceScene() { engine::replaceAllScenes(createScene()); }
engine::Scene* getScene() { return scene.get(); }

bool cityRuns() { return scene && engine::runningScene() == scene.get(); }

Node* worldButton() { return chatWorldLayer::button(); }

void addWorldButton(Node& parent) {
    auto button = LButton::create("ui/chat/btn_left.png");
    button->setTouchPriority(-119);
    button->setScale(FSS());
    button->setAnchor(0, 0);
    button->setPosition(0, FSY(5));
    button->setTapHandler(showWorldChat);
    parent.addChild(button, 1);
    newhandGuide::setGuideItem(WORLD_CHAT_ANCHOR, button.get());
    chatWorldLayer::setButton(*button);
}

void showWorldChat() {
    MenuReceiveRewards::removeAwardLayer();
    chatScene::pushScene();
}

void forgetVersionNotice() { versionNoticeDue = false; }

} // namespace MainScene
