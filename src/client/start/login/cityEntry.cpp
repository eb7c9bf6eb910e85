#include "client/start/login/cityEntry.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/net/request.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/platform/Twopackage.h"
#include "client/channels/talkingGame/talkingData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/taskReaders.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/offers/storefronts/rechargeOrderVerify.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "native/phone.h"

namespace cityEntry {

namespace {

constexpr int64_t PACK_LEVEL = 20; // from here on the game needs the second pack of resources
constexpr const char* PACK_MARKER = "mapdata/1006.wmd";

enum { Nothing, Login, News } awaited = Nothing; // the player's data: they open the city, or tell who plays of news
bool arePartnersNext = false;                    // the list of his heroes, with which they end
bool packIsOffered = false;                      // once in a run

// Three channels want to know who plays.
void reportRole() {
    if (!isAndroid())
        return;
    constexpr const char* SHELL = "com/kestrune/Morvessa2/Morvessa2";
    std::string server = std::to_string(playerInfo::getServerID()), level = std::to_string(playerInfo::getExpLevel());
    auto call = [&](const char* method, std::vector<native::phone::Argument> texts) {
        std::string signature = "(";
        for (size_t i = 0; i < texts.size(); ++i)
            signature += "Ljava/lang/String;";
        native::phone::callAndroid(SHELL, method, std::move(texts), signature + ")V");
    };
    if (storeIs({"BQMPZ"}))
        call("submitRoleInfo", {server, playerInfo::getServerName(), std::to_string(playerInfo::getPlayerID()),
                                playerInfo::getNick(), level});
    else if (storeIs({"BQMKC"}))
        call("callExtendInfoSubmit", {playerInfo::getServerName(), playerInfo::getNick(), level});
    else if (storeIs({"BQMOW"}))
        call("sendServerCode", {playerInfo::getServiceProvidersID(), server});
}

// One publisher's web service learns which role the phone's push messages are for.
void reportPushToken() {
    if (parentStoreIs({"P-Vesk"}))
        accountService::post("updateDeviceTokenAfterLogin", {{"user_id", accountService::userId()},
                                                             {"token", accountService::pushToken()},
                                                             {"guid", std::to_string(playerInfo::getPlayerID())},
                                                             {"account_name", STORE + "@@" + accountService::userId()},
                                                             {"nickname", playerInfo::getNick()}});
}

void enterCity() {
    Record::setBool("MyTeam", false); // of an earlier run, and gone: the city shows a button for it
    MainScene::replaceScene();
    MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), playerInfo::getx(), playerInfo::gety());
    FindDragonRequestHandler::SendLookCardStatusPacket();
    rechargeOrderVerify::judgeOrderNeedVerify();
    GuildDataRequestHandler::requestGuildList(1);
    sendRequest(NetPacketID::kTrainingRequestData, u16(1));
    sendRequest(NetPacketID::kRoleHoroscope, u8(0));
    equipStrengthenLayer::sendBackpackInfoToPack();
    reportRole();
    talkingData::setUserInfo();
    reportPushToken();
}

// Without the second pack the city stays closed at higher levels; a download that fails is offered again.
void downloadThenEnter() {
    Twopackage::download([](const native::HttpLoader::Download& pack) {
        if (pack.hasFailed()) {
            clearProgressAnimation();
            showMessage(text("DownloadGift_Prompting"), {.confirm = downloadThenEnter, .onlyOk = true});
            return;
        }
        showProgressAnimation({.text = format(text("DownloadGift_Prompting1"), pack.percent), .addPercent = true});
        if (pack.status != native::HttpLoader::DONE)
            return;
        packIsOffered = true;
        clearProgressAnimation();
        enterCity();
    });
}

void offerPackThenEnter() {
    LProgressBar::stopWaiting();
    logincommon::ClearProgress();
    if (isFileExist(PACK_MARKER)) {
        Twopackage::isDownloaded = true;
        enterCity();
    } else if (packIsOffered) {
        enterCity();
    } else if (playerInfo::getExpLevel() >= PACK_LEVEL) {
        auto cover = Node::create(); // the wheel ends with a lost connection, and a tap would begin another login
        cover->setModal(true);
        engine::runningScene()->addChild(cover, 65535);
        showMessage(text("DownloadGift_Prompting"), {.confirm = downloadThenEnter, .onlyOk = true});
    } else {
        showMessage(text("DownloadGift_Prompting"), {.confirm =
                                                         [] {
                                                             packIsOffered = true;
                                                             enterCity();
                                                             Twopackage::downloadPakcage(); // may ask, in the city
                                                         },
                                                     .cancel = enterCity});
    }
}

// The server says most things once only, and nobody has heard them while the connection was lost.
void askWhatHasChanged() {
    awaited = News;
    embattleScene::tellLastMoveAgain(); // or the server's data would undo it
    PlayerDataRequestHandler::SendGetPlayerDataPacket(playerInfo::getPlayerID());
}

const Hears back(playerInfo::events(), NetdataHandler::Event_Connection_Back, [] {
    if (awaited == Login)
        askForPlayer();
    else if (playerInfo::getPlayerTempID() != 0) // else he is still making his hero
        askWhatHasChanged();
});

} // namespace

void askForPlayer() {
    expectPlayer();
    PlayerDataRequestHandler::SendGetPlayerDataPacket(playerInfo::getPlayerID());
}

void expectPlayer() { awaited = Login; }
void expectNobody() { awaited = Nothing; }
bool awaitPartners() {
    arePartnersNext = true;
    return awaited != News;
}

void receivePartnerInfo(BuffPacket& packet) {
    const std::vector<int64_t> before = playerInfo::characterInGroupUnSort();
    packReceive::receivePartnerInfo(packet);
    taskData::completeTeamQuest();
    if (!std::exchange(arePartnersNext, false))
        return packReceive::showTeam(before);
    if (std::exchange(awaited, Nothing) != News)
        return offerPackThenEnter();
    if (playerInfo::characterInGroupUnSort() != before)
        packReceive::showTeam(before);
    openInventory::redraw(); // with what the heroes have eaten, put on and learnt
}

} // namespace cityEntry
