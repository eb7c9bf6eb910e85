#include "client/contests/faction/factionWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/fight/packetIds.h"
#include "client/contests/faction/FactionRequestHandler.h"
#include "client/contests/faction/factionPanels.h"
#include "client/contests/faction/factionResult.h"
#include "client/contests/faction/packetIds.h"
#include "client/world/worldBoss/dailyDlg.h"

using namespace NetPacketID;
using namespace FactionRequestHandler;
using factionData::Report;

namespace {

constexpr float LEFT = 24, MIDDLE = 264, RIGHT = 736, BOTTOM = 24; // of the three columns
constexpr float MIDDLE_WIDTH = 464;
constexpr int JOIN_TIMER = 1;
constexpr int64_t MOST_INSPIRED = 100;

struct InspireOffer {
    int64_t payment; // as the request counts them
    Purse purse;
    int64_t price;
    const char* askKey;
};
constexpr InspireOffer DRAGON_COINS{0, Purse::DragonCoins, 20, "Faction_LongBiGuWu"},
    EXPERIENCE{2, Purse::Experience, 200, "Faction_YueLiGuWu"};

class FactionWindow : public ModalWindow {
  public:
    FactionWindow();
    void tellSummary(const std::string& summary);

  private:
    void addControls();
    Ref<LButton> addButton(const std::string& skin, const std::string& caption, int place, std::function<void()> act);
    void listen();
    void comeBack(); // from a battle

    void toggleFactionState(BuffPacket& packet);
    void showFinishTime();
    bool tellIfOver();

    void startBattle();
    void stopBattle();
    void toggleAutoJoinBattleCheckBox();
    void joinBattle();
    void attemptToJoin();
    void showJoined(bool isJoined);

    static void enterFightScene();
    void addReport(const factionData::NewReport& added);
    void refreshPlayerList(bool addedSelf);

    void longBiInspire();
    void rongYuInspire();
    void inspire(const InspireOffer& offer, const std::string& currency);
    void tellInspiration();
    void showInspiration();

    std::optional<int64_t> finishTime_;
    bool isJoinTapped_ = false; // and the list of players doesn't name him yet
    bool isJoined_ = false;     // the server's battles are the player's
    bool isJoinPending_ = false;
    bool isBattleDue_ = false; // the server has said so
    bool restoresJoinButton_ = false;
    bool wasCovered_ = false;
    std::optional<Report> lastOwnReport_;
    std::string summary_; // of an evening that ended during a battle

    Ref<StreakPanel> streaks_ = engine::make<StreakPanel>();
    Ref<FiguresPanel> figures_ = engine::make<FiguresPanel>();
    Ref<ReportPanel> reports_ = engine::make<ReportPanel>();
    Ref<PlayerPanel> players_ = engine::make<PlayerPanel>();
    Ref<LCheckBox> autoJoin_ = LCheckBox::create(text("FACTION_AUTO_JOIN_BATTLE"));
    Ref<LButton> join_, stop_, longBi_, rongYu_;
    engine::Label* finish_ = nullptr;
    engine::Label* inspiration_ = nullptr;
};
Weak<FactionWindow> window;
int64_t eveningsEnd = 0; // of the last one that was watched

FactionWindow::FactionWindow()
    : ModalWindow({.title = text("FACTION_TITLE"), .frame = "ui/common/bg2.png", .size = {}}) {
    panel().put(streaks_, {LEFT, 244});
    panel().put(figures_, {LEFT, BOTTOM});
    panel().put(reports_, {MIDDLE, 142});
    panel().put(players_, {RIGHT, BOTTOM});
    addControls();
    showInspiration();
    listen();
}

void FactionWindow::addControls() {
    constexpr float OVER_BUTTONS = 110, HEADER = 626;
    closeButton()->setTapHandler(factionWindow::closeFactionWindow);
    finish_ = &putLine(panel(), "", {LEFT + 8, HEADER}, 300, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    finish_->runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { showFinishTime(); }))));

    autoJoin_->setFontSize(FONT_SMM_SIZE);
    autoJoin_->setSelected(false);
    autoJoin_->setTapHandler([this] { toggleAutoJoinBattleCheckBox(); });
    panel().put(autoJoin_, {MIDDLE + 20 + autoJoin_->width() / 2, OVER_BUTTONS});
    inspiration_ = &putLine(panel(), "", {MIDDLE + MIDDLE_WIDTH * 0.75F, OVER_BUTTONS}, MIDDLE_WIDTH / 2, FONT_SMM_SIZE,
                            ccLYELLOW);

    join_ = addButton("ui/common/tongyong1_", text("FACTION_JOIN"), 0, [this] { startBattle(); });
    stop_ = addButton("ui/common/tongyong1_", text("FACTION_STOP"), 0, [this] { stopBattle(); });
    longBi_ = addButton("ui/common/advance_", text("FACTION_INSPIRE"), 1, [this] { longBiInspire(); });
    rongYu_ = addButton("ui/common/advance_", text("FACTION_INSPIRE"), 2, [this] { rongYuInspire(); });
    longBi_->put(engine::Sprite::create("ui/common/longBi1.png"), {4, longBi_->height() - 4}, {.z = 1});
    rongYu_->put(engine::Sprite::create("ui/common/exp.png"), {4, rongYu_->height() - 4}, {.z = 1});
    showJoined(false);
}

Ref<LButton> FactionWindow::addButton(const std::string& skin, const std::string& caption, int place,
                                      std::function<void()> act) {
    auto button = LButton::create(skin + "upSkin.png", {.down = skin + "downSkin.png",
                                                        .disabled = skin + "disabledSkin.png",
                                                        .caption = caption,
                                                        .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(act));
    const float centre = MIDDLE + MIDDLE_WIDTH * (static_cast<float>(place) + 0.5F) / 3;
    panel().put(button, {centre - button->width() / 2, BOTTOM});
    return button;
}

void FactionWindow::listen() {
    readWhileShown(*this, PID_FACTION_TOGGLE_FACTION_STATE_ID,
                   [this](BuffPacket& packet) { toggleFactionState(packet); });
    readWhileShown(*this, PID_FACTION_PLAYER_FIGHT_INFO_ID, [this](BuffPacket& packet) { figures_->receive(packet); });
    // So a leave is answered, too, perhaps after the player has joined again: a battle begins with its record.
    readWhileShown(*this, PID_FACTION_JOIN_BATTLE_ID, [this](BuffPacket&) { isBattleDue_ = isJoined_; });
    readWhileShown(*this, kFightDataID, [this](BuffPacket& record) {
        if (std::exchange(isBattleDue_, false))
            FightScene::receiveUnasked(record, enterFightScene);
    });
    readWhile(*this, PID_FACTION_PLAYER_LIST_ID, factionData::updatePlayerList);
    readWhile(*this, PID_FACTION_STREAK_LIST_ID, factionData::updateAllPlayerStreakInfo);
    readWhile(*this, PID_FACTION_REPORT_ID, factionData::addReport);

    auto whileShown = [this](const char* event, auto act) {
        factionData::events().addEventListener(*this, event, [this, act](const EventData& data) {
            if (isRunning())
                act(data);
        });
    };
    whileShown(factionData::RefreshInspireValue, [this](auto&) { tellInspiration(); });
    whileShown(factionData::RefreshPlayerStreakInfo, [this](auto&) { streaks_->refresh(); });
    whileShown(factionData::RefreshPlayerList, [this](auto& data) { refreshPlayerList(data.number() != 0); });
    factionData::events().addEventListener(
        *this, factionData::AddReport, [this](const EventData& data) { addReport(data.as<factionData::NewReport>()); });

    onExit([this] { wasCovered_ = true; });
    onEnter([this] {
        SendToggleFactionStatePacket(1);
        if (std::exchange(wasCovered_, false))
            comeBack();
    });
    askAgainWhile(*this, [this] {
        SendToggleFactionStatePacket(1);
        isJoinPending_ |= isJoined_ && stop_->isVisible() &&
                          !restoresJoinButton_; // who had joined joins again, but not after a defeat
        attemptToJoin();
    });
    onClean(factionData::release);
}

void FactionWindow::comeBack() {
    refreshPlayerList(false);
    streaks_->refresh();
    reports_->refresh();
    showInspiration();
    if (std::exchange(restoresJoinButton_, false))
        showJoined(false);
    attemptToJoin();
    if (!summary_.empty())
        tellSummary(std::exchange(summary_, ""));
}

void FactionWindow::toggleFactionState(BuffPacket& packet) {
    finishTime_ = packet.ReadUInt32();
    const int64_t before = std::exchange(eveningsEnd, *finishTime_);
    if (before != 0 && before <= ServerTime::getServerTime()) { // nobody may have been connected to hear of it
        factionData::clearReport();
        reports_->refresh();
        showInspiration();
    }
    if (*finishTime_ <= ServerTime::getServerTime())
        dailyDlg::ended(&dailyDlg::DailyState::factionBattle);
    showFinishTime();
}

void FactionWindow::showFinishTime() {
    if (!finishTime_)
        return;
    const int64_t left = std::max<int64_t>(0, *finishTime_ - ServerTime::getServerTime());
    finish_->setText(text("FACTION_FINISH_TIME") + format("%02d:%02d", left / 60, left % 60));
}

// Whether it is: its end may have come while the connection was lost.
bool FactionWindow::tellIfOver() {
    if (!finishTime_ || *finishTime_ > ServerTime::getServerTime())
        return false;
    factionData::clearReport();
    tellSummary(text("FACTION_END_WATCHED"));
    return true;
}

// --- Joining: at once, or when both cooldowns are over

void FactionWindow::startBattle() {
    isJoinTapped_ = true;
    joinBattle();
    restAfterTap(*stop_);
}

void FactionWindow::joinBattle() {
    showJoined(true);
    isJoined_ = isJoinPending_ = true;
    attemptToJoin();
}

void FactionWindow::attemptToJoin() {
    if (!isRunning() || !isJoinPending_ || tellIfOver())
        return;
    stopAction(JOIN_TIMER);
    const int64_t cooldown = std::max(FunctionConfig::getRemainCD(GEnum::EFunctionConfig::CampBattleWin),
                                      FunctionConfig::getRemainCD(GEnum::EFunctionConfig::CampBattleLose));
    if (cooldown > 0)
        return runAction(
            act::sequence(act::delay(static_cast<float>(cooldown)), act::call([this] { attemptToJoin(); })),
            JOIN_TIMER);
    isJoinPending_ = false;
    lastOwnReport_.reset(); // the next battle may end before its own comes
    SendJoinBattlePacket(1);
}

void FactionWindow::stopBattle() {
    showJoined(false);
    autoJoin_->setSelected(false);
    isJoinTapped_ = isJoined_ = isJoinPending_ = false;
    stopAction(JOIN_TIMER);
    SendJoinBattlePacket(0);
    restAfterTap(*join_);
}

void FactionWindow::toggleAutoJoinBattleCheckBox() { autoJoin_->isSelected() ? joinBattle() : stopBattle(); }

void FactionWindow::showJoined(bool isJoined) {
    join_->setVisible(!isJoined);
    stop_->setVisible(isJoined);
}

void FactionWindow::refreshPlayerList(bool addedSelf) {
    if (addedSelf && std::exchange(isJoinTapped_, false))
        showMessage(text("FACTION_JOIN_BATTLE_MSG"));
    players_->refresh();
}

// --- Battles. The report says how one has ended, mostly while the battle still lies over the window.

void FactionWindow::enterFightScene() {
    constexpr int64_t BATTLEGROUND = 9998;
    FightScene::pushScene({}, BATTLEGROUND);
    FightScene::setResultDlgCallBack(Node::create(), [](const FightScene::Outcome&) {
        const auto report = window ? std::exchange(window->lastOwnReport_, std::nullopt) : std::nullopt;
        report ? showFactionResult(*report) : FightScene::onLeave();
    });
}

void FactionWindow::addReport(const factionData::NewReport& added) {
    constexpr int64_t STATE_IS_STALE = 3; // neither has won, and the state is asked for again
    const Report& report = added.report;
    const int64_t playerID = playerInfo::getPlayerID();
    const bool isOwn = report.names(playerID);
    if (isRunning())
        reports_->add(added.text, isOwn);
    if (!isOwn)
        return;
    lastOwnReport_ = report;
    if (report.result == STATE_IS_STALE) {
        if (isRunning())
            SendToggleFactionStatePacket(1);
        return;
    }
    if (!isJoined_) // he has left while the server fought
        return;
    if (report.isWonBy(playerID) || autoJoin_->isSelected()) {
        isJoinPending_ = true;
        if (!isBattleDue_ || report.isBye()) // else when he comes back from it
            attemptToJoin();
    } else if (isRunning()) {
        showJoined(false);
    } else {
        restoresJoinButton_ = true;
    }
}

void FactionWindow::tellSummary(const std::string& summary) {
    isJoined_ = isJoinPending_ = false;
    if (!isRunning()) {
        summary_ = summary;
        return;
    }
    showMessage(summary, {.owner = this, .confirm = factionWindow::closeFactionWindow, .onlyOk = true});
}

// --- Inspirations

void FactionWindow::longBiInspire() {
    if (!commonData::getGuideConfigData(GEnum::EFunctionId::InspireBossID_41_VIP3, playerInfo::getVipInfo().vipLevel))
        return showMessage(text("CompoundWindow_VIPLevelBuZu"));
    inspire(DRAGON_COINS, text("Common_moneyType0"));
}

void FactionWindow::rongYuInspire() { inspire(EXPERIENCE, text("FACTION_RONG_YU")); }

void FactionWindow::inspire(const InspireOffer& offer, const std::string& currency) {
    constexpr int64_t FACTION_BATTLE = 2;
    if (tellIfOver())
        return;
    const std::string price = format("<font color='#fd5c04'>%d %s</font>", offer.price, currency);
    spend({.owner = this,
           .question = format(text("FACTION_INSPIRE_MSG1"), price) + "\n" + text("FACTION_INSPIRE_MSG2"),
           .askKey = offer.askKey,
           .purse = offer.purse,
           .price = offer.price,
           .answer = NetPacketID::kInspireID,
           .send = [this, &offer] {
               if (!tellIfOver())
                   PlayerDataRequestHandler::SendInspirePacket(FACTION_BATTLE, offer.payment);
           }});
}

void FactionWindow::tellInspiration() {
    const auto& inspiration = factionData::getInspireValue();
    if (inspiration.status != 1)
        return showMessage(text("battle_tipWuGu0"));
    showMessage(format(text("FACTION_INSPIRE_SUCCESS_MSG"), inspiration.value));
    showInspiration();
}

void FactionWindow::showInspiration() {
    const int64_t value = factionData::getInspireValue().value;
    setLine(*inspiration_, value > 0 ? format(text("FACTION_INSPIRE_BUFF_TIP"), value) : "", MIDDLE_WIDTH / 2);
    longBi_->setEnabled(value < MOST_INSPIRED);
    rongYu_->setEnabled(value < MOST_INSPIRED);
}

} // namespace

namespace factionWindow {

void showFactionWindow() { window = openWindow<FactionWindow>(); }

void closeFactionWindow() {
    if (!window)
        return;
    window->close();
    SendToggleFactionStatePacket(0);
}

void endFaction(BuffPacket& packet) {
    std::string summary = text("FACTION_END_WATCHED");
    const bool hasFought = packet.ReadUInt8() == 1;
    if (hasFought) {
        const int64_t wins = packet.ReadUInt16(), losses = packet.ReadUInt16(), streak = packet.ReadUInt16();
        const int64_t gold = packet.ReadUInt32(), reputation = packet.ReadUInt32();
        summary = format(text("FACTION_END_MSG1"), wins, losses, streak, gold, reputation);
    }
    factionData::clearReport();
    dailyDlg::ended(&dailyDlg::DailyState::factionBattle);
    if (window)
        window->tellSummary(summary);
    else if (hasFought)
        showMessage(summary, {.confirm = [] {}, .onlyOk = true});
}

} // namespace factionWindow
