#include "client/contests/henchman/henchmanWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/kit/tabRow.h"
#include "base/net/NetPacketID.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/henchman/HenchmanRequestHandler.h"
#include "client/contests/henchman/henchmanData.h"
#include "client/contests/henchman/henchmanDefeatedOpponentWindow.h"
#include "client/contests/henchman/henchmanInteractiveWindow.h"
#include "client/contests/henchman/henchmanLogWindow.h"
#include "client/contests/henchman/henchmanRows.h"
#include "client/contests/henchman/jailCell.h"
#include "client/contests/henchman/packetIds.h"

using namespace NetPacketID;
using namespace HenchmanRequestHandler;
using henchmanData::Player;

namespace {

constexpr Size SIDE{214, 536}, BOX{718, 488}, CONTENT{696, 432};
constexpr Vec2 SIDE_PLACE{24, 24}, BOX_PLACE{250, 24}, CONTENT_PLACE{261, 72};
constexpr float MIDDLE = 609, TIP_Y = 46, TABS_Y = 512; // of what stands in and over the box
constexpr size_t JAILS = 8, IN_A_ROW = 4;

enum Tab { MyHenchman, RescueHenchman, SeizeHenchman, MyFormerMaster };

class HenchmanWindow : public ModalWindow {
  public:
    HenchmanWindow();

  private:
    void addSide();
    void addTabs();
    void readAnswers();

    void topButtonAction(Tab tab);
    void sendQuery() const; // for the current tab's list
    void refresh();
    void refreshRemainTimesLabel();

    void receiveMyHenchmanData();
    void showAllJails();
    void showPlayers(const std::vector<Player>& players, size_t most, const std::string& button,
                     void (HenchmanWindow::*act)(const Player&));

    void rescue(const Player& captive);
    void capture(const Player& player);
    void openJail();
    void buy();

    Tab tab_ = MyHenchman;
    bool isCovered_ = false; // by a battle
    Ref<TabRow> tabs_;
    Ref<Node> content_ = Node::create();
    Weak<native::ZQDataList> list_; // of others, in it
    engine::Label* tip_ = nullptr;
    engine::Label* identity_ = nullptr;
    engine::Label* timesCaption_ = nullptr;
    engine::Label* times_ = nullptr;
};

HenchmanWindow::HenchmanWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    addSide();
    panel().put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, BOX), BOX_PLACE,
                {.anchor = {{0, 0}}});
    tip_ = &putLine(panel(), "", {MIDDLE, TIP_Y}, CONTENT.width);
    panel().put(content_, CONTENT_PLACE);
    addTabs();
    readAnswers();
    onClean(henchmanData::release);
}

// --- Beside the lists: who the player is, and how often he may still fight

void HenchmanWindow::addSide() {
    constexpr float CENTRE = SIDE.width / 2, ROOM = SIDE.width - 24;
    auto side = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, SIDE);
    panel().put(side, SIDE_PLACE, {.anchor = {{0, 0}}});
    auto line = [&](const std::string& words, float y, Color3 color) {
        return &putLine(*side, words, {CENTRE, y}, ROOM, FONT_SMM_SIZE, color);
    };
    auto addButton = [&](const std::string& caption, float y, std::function<void()> act) {
        auto button = LButton::create("ui/common/common_upSkin.png",
                                      {.down = "ui/common/common_downSkin.png", .caption = caption});
        button->setTapHandler(std::move(act));
        side->put(button, {CENTRE - button->width() / 2, y});
    };
    side->put(engine::Sprite::create("headIco/" + std::to_string(playerInfo::getPlayerTempID()) + ".png"),
              {CENTRE, 464});
    line(playerInfo::getNick(), 388, ccLYELLOW);
    line(text("HENCHMAN_MY_IDENTITY"), 340, ccLGRAY);
    identity_ = line("", 312, ccWHITE);
    timesCaption_ = line("", 264, ccLGRAY);
    times_ = line("", 236, ccWHITE);
    addButton(text("HENCHMAN_BUY"), 166, [this] { buy(); });
    addButton(text("HENCHMAN_LOG"), 20, henchmanLogWindow::showHenchmanLogWindow);
}

void HenchmanWindow::refreshRemainTimesLabel() {
    const bool rescues = tab_ == RescueHenchman;
    setLine(*timesCaption_, rescues ? text("HENCHMAN_RESCUE_TIMES") : text("HENCHMAN_CAPTURE_TIMES"), SIDE.width - 24);
    times_->setText(
        std::to_string(rescues ? henchmanData::getRemainRescueTimes() : henchmanData::getRemainCaptureTimes()));
}

void HenchmanWindow::buy() {
    const bool rescues = tab_ == RescueHenchman;
    const int64_t price = FunctionConfig::getCostPrice(rescues ? GEnum::ESystemPrice::HenchmanBuyRescue
                                                               : GEnum::ESystemPrice::HenchmanBuyCapture);
    const std::string& question =
        rescues ? text("HENCHMAN_BUY_RESCUE_TIMES_MSG") : text("HENCHMAN_BUY_CAPTURE_TIMES_MSG");
    spend({.owner = this,
           .question = format(question, price),
           .price = price,
           .answer = paid(NetPacketID::kPlayerAbilityID),
           .send = [rescues] { sendBuyPacket(rescues ? Purchase::RescueTimes : Purchase::CaptureTimes); }});
}

// --- The tabs

void HenchmanWindow::addTabs() {
    auto show = [this](Tab tab) { return [this, tab] { topButtonAction(tab); }; };
    tabs_ = TabRow::create(
        {{text("HENCHMAN_MY_HENCHMAN"), show(MyHenchman)},
         {text("HENCHMAN_RESCUE_HENCHMAN"), show(RescueHenchman)},
         {text("HENCHMAN_SEIZE_HENCHMAN"), show(SeizeHenchman)},
         {text("HENCHMAN_MY_FORMER_MASTER"), show(MyFormerMaster)}},
        {.up = "ui/henchman/tab_upSkin.png", .chosen = "ui/henchman/tab_downSkin.png", .color = ccWHITE, .gap = 0});
    panel().put(tabs_, {MIDDLE - tabs_->width() / 2, TABS_Y});
    tabs_->choose(MyHenchman);
}

void HenchmanWindow::topButtonAction(Tab tab) {
    const std::string tips[] = {"", text("HENCHMAN_CURRENT_TIP2"), text("HENCHMAN_CURRENT_TIP3"),
                                text("HENCHMAN_CURRENT_TIP4")};
    tab_ = tab;
    title().setText(tabs_->button(tab)->getString());
    setLine(*tip_, tips[tab], CONTENT.width);
    refreshRemainTimesLabel();
    content_->removeAllChildren();
    sendQuery();
}

void HenchmanWindow::sendQuery() const {
    constexpr void (*queries[])() = {sendQueryMyHenchmanDataPacket, sendQueryRescueHenchmanDataPacket,
                                     sendQuerySeizeHenchmanDataPacket, sendQueryFormerMasterDataPacket};
    queries[tab_]();
}

void HenchmanWindow::refresh() {
    refreshRemainTimesLabel();
    if (tab_ != MyHenchman)
        sendQueryMyHenchmanDataPacket();
    sendQuery();
}

void HenchmanWindow::readAnswers() {
    readWhile(*this, PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID, henchmanData::receiveMyHenchmanDataPacket);
    readWhile(*this, PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID, henchmanData::receiveRescueHenchmanDataPacket);
    const auto readFight = [this](int64_t packetId, void (*receive)(BuffPacket&)) {
        readWhile(*this, packetId, [receive](BuffPacket& packet) {
            receive(packet);
            FightScene::expectRecord();
        });
    };
    readFight(PID_HENCHMAN_CAPTURE_ID, henchmanData::receiveCapturePacket);
    readFight(PID_HENCHMAN_RESCUE_ID, henchmanData::receiveRescuePacket);
    readWhileShown(*this, PID_HENCHMAN_QUERY_SEIZE_HENCHMAN_DATA_ID, [this](BuffPacket& packet) {
        henchmanData::receiveSeizeHenchmanDataPacket(packet);
        if (tab_ == SeizeHenchman)
            showPlayers(henchmanData::getAllSeizeHenchmanData(), 10, text("HENCHMAN_CAPTURE"),
                        &HenchmanWindow::capture);
    });
    readWhileShown(*this, PID_HENCHMAN_QUERY_FORMER_MASTER_DATA_ID, [this](BuffPacket& packet) {
        henchmanData::receiveFormerMasterDataPacket(packet);
        if (tab_ == MyFormerMaster)
            showPlayers(henchmanData::getAllFormerMasterData(), 10, text("HENCHMAN_AGAINST"), &HenchmanWindow::capture);
    });
    readWhileShown(*this, PID_HENCHMAN_OPEN_JAIL_ID, [this](BuffPacket& packet) {
        const int64_t before = henchmanData::getMaxHenchmanNum(), open = packet.ReadUInt8();
        henchmanData::setMaxHenchmanNum(open);
        if (tab_ == MyHenchman)
            showAllJails();
        if (open <= before)
            sayRefused();
    });

    henchmanData::events().addEventListener(*this, henchmanData::ReceiveMyHenchmanData, [this] {
        identity_->setText(text("HENCHMAN_IDENTITY", henchmanData::getMyIdentity()));
        if (tab_ == MyHenchman)
            receiveMyHenchmanData();
    });
    henchmanData::events().addEventListener(*this, henchmanData::ReceiveRescueHenchmanData, [this] {
        if (tab_ == RescueHenchman)
            showPlayers(henchmanData::getAllRescueHenchmanData(), 50, text("HENCHMAN_RESCUE"), &HenchmanWindow::rescue);
    });
    for (int64_t times : {GEnum::EFunctionConfig::HenchmanCaptureTimes, GEnum::EFunctionConfig::HenchmanRescueTimes})
        playerInfo::addEventListener(*this, std::to_string(times), [this] { refreshRemainTimesLabel(); });

    // A battle has changed the lists, and how many captives the player has.
    onExit([this] { isCovered_ = true; });
    onEnter([this] {
        if (std::exchange(isCovered_, false))
            refresh();
    });
    askAgainWhile(*this, [this] { refresh(); });
}

// --- The jail

void HenchmanWindow::receiveMyHenchmanData() {
    setLine(*tip_, format(text("HENCHMAN_CURRENT_TIP1"), henchmanData::getAllMyHenchmanData().size()), CONTENT.width);
    showAllJails();
}

void HenchmanWindow::showAllJails() {
    const auto& mine = henchmanData::getAllMyHenchmanData();
    const size_t open = std::max(mine.size(), static_cast<size_t>(henchmanData::getMaxHenchmanNum()));
    const Size place{CONTENT.width / IN_A_ROW, CONTENT.height / (JAILS / IN_A_ROW)};
    content_->removeAllChildren();
    for (size_t i = 0; i < JAILS; ++i) {
        auto cell = i < mine.size() ? jailCell(mine[i]) : jailCell(i < open ? JailCell::Open : JailCell::Locked);
        if (i < mine.size())
            cell->onTap([id = mine[i].playerID] { henchmanInteractiveWindow::showHenchmanInteractiveWindow(id); });
        else if (i < open)
            cell->onTap(henchmanDefeatedOpponentWindow::showHenchmanDefeatedOpponentWindow);
        else if (i == open)
            cell->onTap([this] { openJail(); });
        const float column = static_cast<float>(i % IN_A_ROW), row = i < IN_A_ROW ? 1 : 0;
        content_->put(cell, {column * place.width + (place.width - cell->width()) / 2,
                             row * place.height + (place.height - cell->height()) / 2});
    }
}

void HenchmanWindow::openJail() {
    const int64_t price = FunctionConfig::getCostPrice(GEnum::ESystemPrice::HenchmanOpenJail);
    spend({.owner = this,
           .question = format(text("HENCHMAN_OPEN_JAIL_MSG"), price),
           .price = price,
           .answer = PID_HENCHMAN_OPEN_JAIL_ID,
           .send = sendOpenJailPacket});
}

// --- The lists of others

void HenchmanWindow::showPlayers(const std::vector<Player>& players, size_t most, const std::string& button,
                                 void (HenchmanWindow::*act)(const Player&)) {
    const bool isAgain = list_.get() != nullptr;
    const int page = isAgain ? list_->page() : 1;
    content_->removeAllChildren();
    auto onTap = [this, act](const Player& player) { (this->*act)(player); };
    auto rows = henchmanRows(players, {.view = CONTENT, .most = most, .button = button, .onTap = onTap});
    if (isAgain)
        restButtonsIn(*rows);
    rows->openAt(page);
    content_->put(rows, {0, 0}, {.anchor = {{0, 0}}});
    list_ = rows;
}

void HenchmanWindow::capture(const Player& player) {
    if (henchmanData::isJailFull())
        return showMessage(text("HENCHMAN_Is_Full"));
    if (henchmanData::getRemainCaptureTimes() == 0)
        return showMessage(text("HENCHMAN_NOT_REMAIN_CAPTURE_TIMES_MSG2"));
    if (player.masterTemplateID == 0)
        return henchmanWindow::capture(player.playerID);
    showMessage(format(text("HENCHMAN_CAPTURE_HENCHMAN_MSG2"), plain(player.masterName)),
                {.owner = this, .confirm = [id = player.playerID] { henchmanWindow::capture(id); }});
}

// The captive window learns how it has ended while the battle lies over it. The record doesn't decide.
void fight(bool (*isWon)()) {
    constexpr int64_t BATTLEGROUND = 9998;
    FightScene::pushScene({}, BATTLEGROUND);
    FightScene::setResultDlgCallBack(
        [isWon](FightResultDlg& dialog, const FightScene::Outcome&) {
            isWon() ? dialog.showWinPvp() : dialog.showLose();
        },
        isWon);
}

// Somebody else may have rescued him meanwhile.
void rescueIfStillCaptive(const Player& captive) {
    askServer(PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID, sendQueryRescueHenchmanDataPacket,
              [captive](BuffPacket& packet) {
                  henchmanData::receiveRescueHenchmanDataPacket(packet);
                  if (!henchmanData::checkHasRescueHenchman(captive.playerID))
                      return showMessage(format(text("HENCHMAN_NOT_NEED_RESCUE"), plain(captive.playerName)));
                  henchmanData::forgetRecentResults();
                  sendRescuePacket(captive.playerID);
                  fight(henchmanData::isRecentRescueWin);
              });
}

void HenchmanWindow::rescue(const Player& captive) {
    if (henchmanData::getRemainRescueTimes() == 0)
        return showMessage(text("HENCHMAN_NOT_REMAIN_RESCUE_TIMES_MSG"));
    showMessage(format(text("HENCHMAN_RESCUE_HENCHMAN_MSG"), plain(captive.masterName)),
                {.owner = this, .confirm = [captive] { rescueIfStillCaptive(captive); }});
}

} // namespace

namespace henchmanWindow {

void showHenchmanWindow() { openWindow<HenchmanWindow>(); }

void capture(int64_t playerID) {
    henchmanData::forgetRecentResults();
    sendCapturePacket(playerID);
    fight(henchmanData::isRecentCaptureWin);
}

} // namespace henchmanWindow
