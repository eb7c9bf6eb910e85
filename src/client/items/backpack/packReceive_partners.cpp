// The partner list: who the player's heroes are. The first one after a login leads into the main city.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/common/GEnum.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/resultText.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/platform/Twopackage.h"
#include "client/channels/talkingGame/talkingData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/city/task/taskData.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildDlg.h"
#include "client/items/backpack/impartWindow.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packData.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/offers/superValue/superValueWin.h"
#include "client/offers/vip/rechargeOrderVerify.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "native/phone.h"

namespace packReceive {

namespace {

constexpr int64_t PACK_LEVEL = 20; // from here on the game needs the second pack of resources
constexpr const char* PACK_MARKER = "mapdata/1006.wmd";

bool packIsOffered = false; // once in a run

PartnerRecord readPartner(BuffPacket& packet) {
    PartnerRecord hero;
    hero.templeId = packet.ReadUInt16();
    hero.name = packet.ReadString();
    hero.isMain = packet.ReadUInt8() == 1;
    hero.templeExp = packet.ReadUInt32();
    hero.maxExp = packet.ReadUInt32();
    hero.expLevel = packet.ReadUInt16();
    hero.hp = packet.ReadUInt32();
    hero.liLiang = packet.ReadUInt16();
    hero.jueJi = packet.ReadUInt16();
    hero.zhiShi = packet.ReadUInt16();
    hero.isInGroup = packet.ReadUInt8() == 1;
    hero.receviePartner = packet.ReadUInt16();
    hero.inheritPartner = packet.ReadUInt16();
    hero.advancedLevel = packet.ReadUInt16();
    hero.combatEffectiveness = packet.ReadUInt32();
    return hero;
}

void keep(std::vector<PartnerRecord> heroes) {
    playerInfo::Partners partners;
    const PartnerRecord* main = nullptr;
    for (PartnerRecord& hero : heroes) {
        if (hero.isMain)
            hero.name = playerInfo::getNick();
        PartnerRecord& kept = partners[hero.templeId] = std::move(hero);
        if (kept.isMain)
            main = &kept;
    }
    std::optional<PartnerRecord> role = main ? std::optional(*main) : std::nullopt;
    playerInfo::setMainCharacter(std::move(partners));
    if (!role)
        return;
    playerInfo::setExpLevel(role->expLevel);
    playerInfo::setMainExpVal(role->templeExp);
    playerInfo::setHp(role->hp);
}

// Two quests of the story are done as soon as the team is large enough.
void completeTeamQuest(size_t heroes) {
    int64_t quest = playerInfo::getAccpetTaskID();
    if (!(quest == 1011 && heroes >= 2) && !(quest == 2009 && heroes >= 3))
        return;
    playerInfo::setMainTargetComplete(quest);
    taskData::updateTaskStatu(quest, GEnum::ETaskStatus::eComplete);
    taskAutomaticLayer::TaskDataBinding({taskData::getTaskInfo(quest)});
}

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
        accountService::post("updateDeviceTokenAfterLogin", {{"guid", std::to_string(playerInfo::getPlayerID())},
                                                             {"account_name", STORE + "@@" + accountService::userId()},
                                                             {"nickname", playerInfo::getNick()}});
}

void enterCity() {
    if (superValueWin::getInited())
        return;
    MainScene::replaceScene();
    MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), playerInfo::getx(), playerInfo::gety());
    FindDragonRequestHandler::SendLookCardStatusPacket();
    rechargeOrderVerify::judgeOrderNeedVerify();
    NetEventListeners::addEventListeners(NetPacketID::PID_GUILD_2200, guildScene::callbackReceivePacket);
    GuildDataRequestHandler::requestGuildList(1);
    sendRequest(NetPacketID::kTrainingRequestData, u16(1));
    sendRequest(NetPacketID::kRoleHoroscope, u8(0));
    equipStrengthenLayer::sendBackpackInfoToPack();
    reportRole();
    talkingData::setUserInfo();
    Record::setBool("MyTeam", false);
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
    if (isFileExist(PACK_MARKER)) {
        Twopackage::isDownloaded = true;
        enterCity();
    } else if (packIsOffered) {
        enterCity();
    } else if (playerInfo::getExpLevel() >= PACK_LEVEL) {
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

// Somebody was invited, brought back or dismissed: the bag or the tavern follows.
void followTeam(const std::vector<int64_t>& before) {
    std::vector<int64_t> now = playerInfo::characterInGroupUnSort();
    bool someoneLeft = false;
    for (int64_t hero : before)
        if (std::find(now.begin(), now.end(), hero) == now.end()) {
            openInventory::heroLeft(hero);
            someoneLeft = true;
        }
    if (someoneLeft)
        showMessage(text("IDS_TIP_LEAVE"));
    else
        jiuGuanLayer::partnersChanged();
}

} // namespace

void receivePartnerRefused(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    if (result == 0)
        return;
    packData::setIsInviteing(false);
    showMessage(resultText("Error_TIP", result));
}

void receivePartnerInfo(BuffPacket& packet) {
    std::vector<PartnerRecord> heroes;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        heroes.push_back(readPartner(packet));
    size_t count = heroes.size();
    std::vector<int64_t> before = playerInfo::characterInGroupUnSort();
    keep(std::move(heroes));
    completeTeamQuest(count);

    if (packData::getIsInviteing()) {
        packData::setIsInviteing(false);
        followTeam(before);
    } else if (impartWindow::isImparting()) {
        impartWindow::setImpartState(false);
        if (rolePackLayer::isOpen()) { // every hero page is made anew
            rolePackLayer::popScene();
            rolePackLayer::pushScene();
        }
    } else {
        offerPackThenEnter();
    }
}

} // namespace packReceive
