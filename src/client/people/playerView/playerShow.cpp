#include "client/people/playerView/playerShow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/dottedList.h"
#include "base/kit/modalWindow.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/items/backpack/gameItem.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/heroSheet.h"
#include "client/items/model/packAlert.h"
#include "client/people/flower/FlowerDlg.h"
#include "client/people/flower/GiveFlowerDlg.h"
#include "client/people/playerView/otherRoleItem.h"

#include <algorithm>

namespace playerShow {

namespace {

constexpr Size DESIGN{992, 666}; // two panels side by side
constexpr Rect CENTRE{15, 15, 417, 273};
constexpr const char* CLOSE = "ui/common/smallClose_downSkip.png";
constexpr float PAGES_Y = 104, BUTTONS_Y = 18;

// The main role, then the strongest.
std::vector<OtherPlayer::Role> characterSort(std::vector<OtherPlayer::Role> heroes) {
    const auto rank = [](const OtherPlayer::Role& hero) { return std::tuple(hero.isMain, hero.currLv, hero.roleId); };
    std::ranges::sort(heroes, std::ranges::greater(), rank);
    return heroes;
}

class PlayerWindow : public ModalWindow {
  public:
    explicit PlayerWindow(const OtherPlayer& player);

  private:
    void addPages();
    void addButtons();
    void turned(int page);

    void askValues();
    void openSheet(const BattleValues& values);
    void closeSheet();
    void placePanels();

    void giveFlower();

    OtherPlayer player_; // the heroes in the order of their pages
    size_t page_ = 0;
    Ref<DottedList> pages_ = DottedList::create(roleItem::SIZE, roleItem::SIZE);
    Ref<Node> sheet_;
    int64_t sheetOf_ = 0; // a hero; 0 without one
};

PlayerWindow::PlayerWindow(const OtherPlayer& player)
    : ModalWindow({.centre = CENTRE,
                   .size = HERO_SHEET,
                   .closeImage = CLOSE,
                   .scale = std::min(winSize.width / DESIGN.width, winSize.height / DESIGN.height)})
    , player_(player) {
    player_.roles = characterSort(std::move(player_.roles));
    addPages();
    addButtons();
    onClean(gameItem::removeBorder);
}

void PlayerWindow::addPages() {
    for (const OtherPlayer::Role& hero : player_.roles) {
        auto page = otherRoleItem::create(hero);
        if (hero.isMain)
            page->showArenaRank(player_.arenaRank);
        pages_->add(page);
    }
    pages_->onPage([this](int page) { turned(page); });
    pages_->reload();
    panel().put(pages_, {(panel().width() - roleItem::SIZE.width) / 2, PAGES_Y});
}

void PlayerWindow::addButtons() {
    const auto add = [this](const std::string& caption, float side, void (PlayerWindow::*act)()) {
        auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = caption});
        button->setTapHandler([this, act] {
            packAlert::alertClose();
            (this->*act)();
        });
        panel().put(button, {panel().width() * side, BUTTONS_Y}, {.anchor = {{0.5F, 0}}});
    };
    add(text("Common_sendFlo"), 0.28F, &PlayerWindow::giveFlower);
    add(text("Common_seeOther"), 0.72F, &PlayerWindow::askValues);
}

// An open sheet follows, once the player stays on the page.
void PlayerWindow::turned(int page) {
    constexpr double STAYS = 0.5;
    page_ = static_cast<size_t>(page - 1);
    panel().delay(STAYS, [this] {
        if (sheet_)
            askValues();
    });
}

// --- What a hero brings to a battle

void PlayerWindow::askValues() {
    const int64_t hero = player_.roles.at(page_).roleId;
    if (hero == sheetOf_)
        return;
    askServer(
        NetPacketID::kLookRoleBattleInfoID,
        [&] { PlayerDataRequestHandler::SendPlayerBattleInfoPacket(player_.playerId, hero); },
        [self = Weak<PlayerWindow>(this)](BuffPacket& packet) {
            const BattleValues values = readBattleValues(packet);
            if (self)
                self->openSheet(values);
        },
        Reading::Alone); // one of the player's own heroes may have the same id
}

void PlayerWindow::openSheet(const BattleValues& values) {
    closeSheet();
    sheet_ = engine::NineSlice::create("ui/common/alert_background.png", CENTRE, HERO_SHEET);
    sheet_->setScale(panel().scale());
    fillHeroSheet(*sheet_, values);
    auto close = ControlHelper::createCloseButton(CLOSE);
    close->setTapHandler([this] { closeSheet(); });
    sheet_->put(close, {sheet_->width() - close->width() - 4, sheet_->height() - close->height() - 4});
    addChild(sheet_);
    sheetOf_ = values.roleId;
    placePanels();
}

void PlayerWindow::closeSheet() {
    packAlert::alertClose();
    if (sheet_)
        sheet_->removeFromParent();
    sheet_ = nullptr;
    sheetOf_ = 0;
    placePanels();
}

void PlayerWindow::placePanels() {
    const Vec2 middle{winSize.width / 2, winSize.height / 2};
    const Vec2 aside{panel().width() * panel().scale() / 2, 0};
    panel().setPosition(sheet_ ? middle - aside : middle);
    if (sheet_)
        sheet_->setPosition(middle + aside);
}

// --- Flowers

void PlayerWindow::giveFlower() {
    const OtherPlayer player = player_;
    const auto main = std::ranges::find_if(player.roles, &OtherPlayer::Role::isMain);
    close();
    GiveFlowerDlg::BtnClose2();
    FlowerDlg::rankingToClose2();
    if (main != player.roles.end())
        GiveFlowerDlg::giveFriendFlower(player.playerId, main->name, main->roleId);
}

Weak<PlayerWindow> shown;

} // namespace

void createWindow() {
    if (rolePackLayer::isOpen())
        rolePackLayer::btnClosed();
    if (const OtherPlayer* player = PlayerPopupMenu::getOtherPlayerData(); player && !shown)
        shown = openWindow<PlayerWindow>(*player);
}

} // namespace playerShow
