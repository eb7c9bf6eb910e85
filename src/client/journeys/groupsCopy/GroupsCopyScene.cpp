#include "client/journeys/groupsCopy/GroupsCopyScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LStrokeLabel.h"
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/fillScreen.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/kit/rulesPopup.h"
#include "base/lib/ControlHelper.h"
#include "base/net/sendOnce.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiRadioList.h"
#include "client/journeys/groupsCopy/GroupInstance.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/groupsCopy/Groupshouse.h"
#include "client/journeys/groupsCopy/MyTeamButton.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"

namespace GroupsCopyScene {

namespace {

constexpr engine::Vec2 LEFT{0, 0.5F};

// Stays open, so that several can be bought.
void openPurchase() {
    constexpr Size SIZE{480, 250};
    constexpr float ROW = 30;
    auto window =
        ModalWindow::open({.frame = "ui/common/t.png", .centre = {20, 20, 24, 24}, .size = SIZE, .closeImage = ""});
    auto& payment =
        window->panel().put(UiRadioList::create({text("groupsCopy4"), text("groupsCopy5")}, nullptr), {50, ROW + 80});
    auto buy = UiButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {}, text("IDS_OK"));
    buy->setTapHandler([&payment] {
        constexpr int POINTS = 2;
        sendOnce(NetPacketID::KNumPurchasedID, [&] {
            groupsCopyHandler::SendNumPurchased(payment.getSelectedIndex() == POINTS ? groupsCopyHandler::Points
                                                                                     : groupsCopyHandler::DragonCoins);
        });
    });
    window->panel().put(buy, {SIZE.width / 2 - buy->width() - 20, ROW});
    auto cancel =
        UiButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {}, text("IDS_CANCEL"));
    cancel->setTapHandler([window = window.get()] { window->close(); });
    window->panel().put(cancel, {SIZE.width / 2 + 20, ROW});
}

void openRoom(int64_t instanceId) {
    const auto& team = GroupsCopyData::getGroupsCopyInfo();
    if (team && team->FubenID == instanceId && GroupsCopyData::isMinimised())
        return MyTeambtn();
    Groupshouse::createHouse(instanceId);
    groupsCopyHandler::SendCopyEnter(instanceId);
}

class TeamMap : public engine::Scene {
  public:
    TeamMap() {
        constexpr Size MAP{1024, 768};
        auto table = engine::Sprite::create("common/tongyong_1004.png");
        fillScreen(*table);
        table->setColor(ccGRAY); // beside the map, on wide screens
        addChild(table);
        map_ = engine::Sprite::create("ui/groupsCopy/mapworldBG_background.png");
        map_->setScale(FS());
        put(map_, {winSize.width / 2, winSize.height / 2});

        for (const auto& [id, instance] : commonData::getgroupsCopyCsvData())
            addInstance(*instance);
        addHeader(MAP);
        map_->put(myTeam_, MY_TEAM_ON_MAP);

        for (auto [packetId, reader] : GroupsCopyData::mapReaders())
            readWhile(*this, packetId, reader);
        GroupInstance::readRewards(*this);
        readWhile(*this, NetPacketID::KGroupEnterSystemID, [this](BuffPacket& packet) {
            if (GroupsCopyData::receiveGroupEnterSystem(packet))
                showChances();
        });
        askAgainWhile(*this, groupsCopyHandler::SendEnterGroupSystem);
    }

    void showChances() {
        auto show = [](engine::Label& label, const char* key, int64_t count) {
            label.setText(text(key) + std::to_string(count));
            label.setColor(count == 0 ? ccRED : ccWHITE);
        };
        const GroupsCopyData::Chances& chances = GroupsCopyData::getChances();
        show(*challenges_, "groupsCopy1", chances.challenges);
        show(*helps_, "groupsCopy2", chances.helps);
        points_->setText(format(text("groupsCopy3"), chances.points));
    }
    MyTeamButton& myTeam() { return *myTeam_; }

  private:
    void addInstance(const commonData::TeamInstance& instance) {
        const std::string skin = "ui/groupsCopy/city" + std::to_string(instance.title_id);
        auto button = LButton::create(skin + "_upSkin.png", {.down = skin + "_downSkin.png", .greyDisabled = true});
        auto showForLevel = [button = button.get(), level = instance.FubenLV] {
            button->setEnabled(playerInfo::getExpLevel() >= level);
        };
        showForLevel();
        playerInfo::addEventListener(*button, Event::Event_ExpLevel, showForLevel); // a won battle may raise it
        button->setTapHandler([id = instance.FubenID] { openRoom(id); });
        const Vec2 place{static_cast<float>(instance.position_x), static_cast<float>(instance.position_y)};
        map_->put(button, place, {.anchor = {{0.5F, 0.5F}}});
        const float below = place.y - button->height() / 2;
        map_->put(LStrokeLabel::create(instance.FubenName, {.textColor = ccLYELLOW, .fontSize = 22, .strokeSize = 2}),
                  {place.x, below - 6});
        map_->put(
            LStrokeLabel::create(format(text("groupsCopy52"), instance.FubenLV), {.fontSize = 18, .strokeSize = 2}),
            {place.x, below - 30});
    }

    void addHeader(Size map) {
        constexpr float Y = 712, BAR = 44;
        map_->put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {760, BAR}), {34, Y},
                  {.anchor = LEFT});
        map_->put(challenges_, {54, Y}, {.anchor = LEFT});
        auto buy = UiButton::create("ui/common/effective_upSkin.png");
        buy->setTouchGrowth({12, 12});
        buy->setTapHandler(openPurchase);
        map_->put(buy, {270, Y - buy->height() / 2});
        map_->put(helps_, {330, Y}, {.anchor = LEFT});
        map_->put(points_, {560, Y}, {.anchor = LEFT});
        showChances();

        auto close = ControlHelper::createCloseButton();
        close->setTapHandler(commPopScene);
        map_->put(close, {map.width - close->width() - 24, Y - close->height() / 2});
        auto help = UiButton::create("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
        help->setTapHandler([] { showRules(text("Pet_Label1"), text("groupsCopy21"), {.size = {650, 515}}); });
        map_->put(help, {close->position().x - help->width() - 12, Y - help->height() / 2});
    }

    Ref<engine::Sprite> map_;
    Ref<engine::Label> challenges_ = engine::Label::create("", {.size = 22});
    Ref<engine::Label> helps_ = engine::Label::create("", {.size = 22});
    Ref<engine::Label> points_ = engine::Label::create("", {.size = 22});
    Ref<MyTeamButton> myTeam_ = engine::make<MyTeamButton>(MyTeambtn);
};

Weak<TeamMap> opened;
Weak<MyTeamButton> cityButton;

void enter(bool backToTeam) {
    askServer(NetPacketID::KGroupEnterSystemID, groupsCopyHandler::SendEnterGroupSystem, [=](BuffPacket& packet) {
        if (!GroupsCopyData::receiveGroupEnterSystem(packet))
            return;
        auto map = engine::make<TeamMap>();
        opened = map;
        engine::pushScene(map);

        auto& joined = GroupsCopyData::getgroups(); // from a line of the chat
        if (std::exchange(joined.statue, false)) {
            GroupsCopyData::setMinimised(false);
            Groupshouse::createHouse(joined.FunbenID);
            Groupshouse::Randomjoinbtn();
        } else if (backToTeam) {
            MyTeambtn();
        }
    });
}

} // namespace

void RequestEnter() { enter(false); }
bool getisIngroupsCopy() { return static_cast<bool>(opened); }

// The device may remember a team of an earlier run, which is gone; then the player is where he finds another.
void MyTeambtn() {
    GroupsCopyData::setMinimised(false);
    if (const auto& team = GroupsCopyData::getGroupsCopyInfo()) {
        Groupshouse::createHouse(team->FubenID);
        Groupshouse::Randomjoinbtn();
    }
}

void MyTeam(engine::Scene& city) {
    auto button = engine::make<MyTeamButton>([] { enter(true); });
    button->setScale(FS());
    city.put(button, {winSize.width - FS(80), winSize.height - FS(410)}); // under the goals
    cityButton = button;
}

void MyTeamRemove() {
    if (cityButton)
        cityButton->removeFromParent();
}

void showChances() {
    if (opened)
        opened->showChances();
}

void showMyTeam() {
    if (opened)
        opened->myTeam().update();
    if (cityButton)
        cityButton->update();
}

} // namespace GroupsCopyScene
