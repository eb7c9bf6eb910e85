#include "client/start/login/createRoleLayer.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/common/GEnum.h"
#include "base/common/UtilityFunction.h"
#include "base/common/playerInfo.h"
#include "base/common/wexSpecial.h"
#include "base/globals.h"
#include "base/kit/fillScreen.h"
#include "base/kit/readWhile.h"
#include "base/lib/libAnimation.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/channels/noInterface/uqInterface.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/city/mainui/MainScene.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/start/login/cityEntry.h"
#include "client/start/version/advertisementScene.h"
#include "engine/editBox.h"
#include "engine/sectionAnimation.h"
#include "native/phone.h"

namespace createRoleLayer {

namespace {

constexpr size_t NAME_WIDTH = 15;
constexpr double ENTRANCE_SECONDS = 0.9;

// Three careers, each with its two roles.
constexpr int64_t ROLES[3][2] = {{GEnum::EroleId::eWuZun, GEnum::EroleId::eDouHun},
                                 {GEnum::EroleId::eJinLing, GEnum::EroleId::eWuShi},
                                 {GEnum::EroleId::eDaoShi, GEnum::EroleId::eShuShi}};

int64_t selected = 0;
std::map<int64_t, Weak<Node>> frames; // of the cells, by role
Weak<engine::EditBox> nameField;
bool isNameHisOwn = false; // typed since the last proposal was asked for
Weak<Node> nameBox;
Weak<Node> stage;      // where the selected role stands
Weak<Node> waitingBar; // while the server looks at the name

void addCells(Node& background) {
    for (int career = 0; career < 3; ++career)
        for (int sex = 0; sex < 2; ++sex) {
            int64_t role = ROLES[career][sex];
            auto frame = engine::Sprite::create("ui/juese/roleSelected.png");
            auto cell = engine::MenuItem::area(frame->contentSize());
            cell->setPosition(background.width() / 2 - 400 + static_cast<float>(sex) * (frame->width() + 12),
                              background.height() / 2 + 150 - static_cast<float>(career) * (frame->height() + 20));
            auto head = engine::Sprite::create("ui/juese/" + std::to_string(role) + ".png");
            for (const Ref<engine::Sprite>& part : {head, frame}) {
                part->setPosition(frame->width() / 2, frame->height() / 2);
                cell->addChild(part);
            }
            frame->setVisible(false);
            frames[role] = frame;
            cell->onTap([role] { onHead(role); });
            background.addChild(cell, 2);
        }
}

void addNameField(Node& background) {
    auto box = engine::Sprite::create("ui/juese/name_background.png");
    box->setPosition(background.width() / 2 + 316, 240);
    background.addChild(box, 3);
    auto edit = engine::EditBox::create({box->width() - 90, box->height()}, "");
    edit->setAnchor(0, 0);
    edit->setPosition(15, 0);
    edit->setPlaceholder(text("CreateRole_PleaseInputRoleName"));
    edit->setMaxLength(NAME_WIDTH);
    edit->setTouchPriority(-129);
    edit->onChange([](const std::string&) { isNameHisOwn = true; });
    box->addChild(edit);
    auto dice = LButton::create("ui/juese/dice.png");
    dice->setPosition(box->width() - dice->width() - 12, (box->height() - dice->height()) / 2);
    dice->setTouchPriority(-129);
    dice->setTapHandler(requestName);
    box->addChild(dice, 1);
    nameBox = box;
    nameField = edit;
}

// One store counts its registrations by the account's full id.
void reportRegistration(const std::string& name) {
    if (STOREID == 19 && isAndroid()) {
        std::string uid = playerInfo::getLoginUID();
        if (playerInfo::getWexLoginType() == 0)
            uid = STORE + "@@" + playerInfo::getAccount();
        else if (uid.find("@@") == std::string::npos)
            uid = STORE + "@@" + uid;
        native::phone::callAndroid("com/google/analytics/tracking/android/CampaignTracking", "RecordRegiestUID",
                                   {wexInterface::playersName(uid), std::to_string(playerInfo::getServerID())},
                                   "(Ljava/lang/String;Ljava/lang/String;)V");
        wexInterface::newCreateRoleStatistics(name);
    }
    appsFlyer("createRole", name);
    if (storeIs({"JT"}))
        advertisementScene::recordValidUserInterface();
    if (storeIs({"UQ"}))
        uqInterface::statisticsEnterGame();
}

void thankInviter() {
    if (!parentStoreIs({"WEX"}) || wexInterface::getTheInviterUID().empty())
        return;
    wexInterface::sendInviteFriends(wexInterface::getTheInviterUID());
    wexInterface::setTheInviterUID("");
}

} // namespace

Ref<engine::Scene> createScene() {
    selected = 0;
    frames.clear();
    auto scene = engine::Scene::create();
    scene->setTag(GEnum::EScene::eCreateRole);
    readWhileShown(*scene, NetPacketID::KrandomName, updateAccountEdit);
    readWhileShown(*scene, NetPacketID::kCreateCharacterID, createRoleListenerFunc);

    auto background = engine::Sprite::create(wexSpecial::getCreateRoleBg());
    ScaleNode(*background);
    background->setPosition(winSize.width / 2, winSize.height / 2);
    if (auto ground = largerGround(*background))
        scene->addChild(ground);
    scene->addChild(background);
    auto area = Node::create();
    area->setPosition(background->width() / 2, 0);
    background->addChild(area, 1);
    stage = area;
    addCells(*background);
    addNameField(*background);
    auto start = LButton::create("ui/juese/start_upSkin.png", "ui/juese/start_downSkin.png");
    start->setPosition(background->width() / 2 + 316 - start->width() / 2, 110);
    start->setTapHandler(btnCreateRole);
    background->addChild(start, 3);

    onHead(GEnum::EroleId::eDouHun);
    requestName();
    askAgainWhile(*scene, [] {
        if (nameField->text().empty()) // the proposal was lost
            requestName();
    });
    if (parentStoreIs({"WEX"}))
        wexInterface::newUserRegisterStatistics();
    return scene;
}

void onHead(int64_t roleId) {
    if (selected == roleId || !stage)
        return;
    selected = roleId;
    for (auto& [role, frame] : frames)
        if (frame)
            frame->setVisible(role == roleId);
    stage->stopAllActions();
    stage->removeAllChildren();
    auto figure = libAnimation::create("role", commonData::getRoleImageID(roleId), "s5");
    figure->setAnchor(0.5F, 0);
    figure->setScale(1.5F);
    stage->addChild(figure);
    figure->delay(ENTRANCE_SECONDS, [shown = figure.get()] { shown->play("s1"); });
}

void requestName() {
    isNameHisOwn = false;
    sendRequest(NetPacketID::KrandomName, u8(0));
}

void updateAccountEdit(BuffPacket& packet) {
    std::string name = packet.ReadString();
    if (name.empty())
        showMessage(text("IDS_CAREER_NoName"));
    else if (nameField && !nameField->isOpen() && !isNameHisOwn) // else it comes too late
        nameField->setText(name);
}

void btnCreateRole() {
    if (selected == 0) {
        showMessage(text("CreateRole_PleaseSelectChar"));
        return;
    }
    const std::string name = nameField->name();
    if (std::string wrong = wrongWithName(name); !wrong.empty()) {
        showMessage(text(wrong));
        return;
    }
    reportRegistration(name);
    nameBox->setVisible(false);
    auto bar = LProgressBar::create({.withCover = true, .onSilence = [] { nameBox->setVisible(true); }});
    bar->addTo(*engine::runningScene());
    waitingBar = bar;
    FightDemoPlayer::setState(1);
    LoginRequestHandler::SendCreateCharacterPacket(
        name, selected, playerInfo::getMergeServerState() == 0 ? 0 : playerInfo::getServerID());
    cityEntry::expectPlayer();
    MainScene::forgetVersionNotice();
}

void createRoleListenerFunc(BuffPacket& packet) {
    constexpr int64_t NAME_TAKEN = 0, MADE = 1;
    int64_t result = packet.ReadUInt8();
    if (result == NAME_TAKEN) {
        cityEntry::expectNobody();
        showMessage(text("IDS_NICKNAME_REPEAT"));
        if (waitingBar)
            waitingBar->removeFromParent();
    }
    if (result == MADE)
        thankInviter();
    if (nameBox && (result == NAME_TAKEN || result == MADE))
        nameBox->setVisible(result == NAME_TAKEN);
}

} // namespace createRoleLayer
