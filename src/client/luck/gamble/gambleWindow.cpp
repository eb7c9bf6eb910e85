#include "client/luck/gamble/gambleWindow.h"

#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readList.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/UiHyperLable.h"
#include "client/luck/gamble/BettingTable.h"
#include "client/luck/gamble/RouletteRing.h"
#include "client/luck/gamble/gambleData.h"
#include "client/luck/gamble/gambleRecordWindow.h"
#include "client/luck/gamble/packetIds.h"
#include "engine/clock.h"
#include "engine/timers.h"

using namespace NetPacketID;
using roulette::Cell;

namespace {

constexpr Vec2 RING{80, 174};
constexpr float MIDDLE = 512, HEAD = 728, STRIP = 656, CHIPS = 118, BUTTONS = 44;
constexpr float ICON_STEP = 65;
constexpr size_t RECENT = 12; // results in the strip

enum Phase : int64_t { None = 0, Bet = 1, Wait = 2, Lottery = 3, Result = 4 };

Cell readCell(BuffPacket& packet) {
    const int64_t symbol = packet.ReadUInt8();
    return {symbol, packet.ReadUInt8()};
}

class GambleWindow : public ModalWindow {
  public:
    GambleWindow();

  private:
    void addPurse(const char* icon, float x, const char* event, int64_t amount);
    void addButton(const std::string& caption, float x, std::function<void()> onTap);
    Ref<LButton> addSkin(const std::string& name, float x, std::function<void()> onTap);

    void showChips(Purse currency);
    void setSelectedChipIndex(size_t index);
    void addChip(size_t cell);

    void receiveToggleGambleSystemStatusPacket(BuffPacket& packet);
    void receiveGambleSystemStatusPacket(BuffPacket& packet);
    void askForStatus();
    void enterPhase(Phase phase);
    void updateRemainTime();
    void showRemainTime();

    void showResult(const Cell& drawn, int64_t gold, int64_t longBi);
    void addRecentIcon(const Cell& drawn);

    Ref<RouletteRing> ring_ = engine::make<RouletteRing>();
    Ref<BettingTable> table_ = engine::make<BettingTable>([this](size_t cell) { addChip(cell); });
    Ref<LButton> clear_;
    Ref<Node> chips_, frame_, result_, recent_ = Node::create();
    engine::Label *title_ = nullptr, *seconds_ = nullptr;

    Purse currency_ = Purse::DragonCoins;
    size_t chip_ = 0;
    Phase phase_ = None;
    // By the device's clock, since long frames don't stop the server's.
    int64_t end_ = 0;   // of the phase
    int64_t asked_ = 0; // when the last question left
    engine::TimerHandle timer_ = 0;
};

Weak<GambleWindow> shown;

GambleWindow::GambleWindow()
    : ModalWindow({.frame = "ui/gamble/gambleWindow_background.png", .size = {}}) {
    constexpr float BUTTON_STEP = 230, SIDE = 370;
    addPurse("ui/common/longBi.png", 30, Event::Event_LongBi, playerInfo::getLongBi());
    addPurse("ui/common/jinBi.png", 190, Event::Event_JinBi, playerInfo::getCopperCoin());
    title_ = &putLine(panel(), "", {MIDDLE + 60, HEAD}, 300, FONT_SM_SIZE, ccLYELLOW);
    seconds_ = &putLine(panel(), "", {MIDDLE + 260, HEAD}, 90, FONT_DEF_SIZE);
    panel().put(recent_, {MIDDLE - 5.5F * ICON_STEP, STRIP});

    panel().put(ring_, RING);
    panel().put(table_, RING + Vec2{RouletteRing::STEP, RouletteRing::STEP});
    table_->setEnabled(false);
    clear_ = addSkin("clearChip", MIDDLE + SIDE, [this] { table_->clearAllChips(); });
    clear_->setEnabled(false);
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::GambleGoldBetID_94))
        addSkin("toggleChip", MIDDLE - SIDE,
                [this] { showChips(currency_ == Purse::Gold ? Purse::DragonCoins : Purse::Gold); });
    showChips(currency_);

    addButton(text("Xunlongduobao_GameRule"), MIDDLE - BUTTON_STEP,
              [] { showInformationDlg(text("GAMBLE_RULE_TIP")); });
    addButton(text("GAMBLE_MY_RECORD"), MIDDLE, gambleRecordWindow::showMyBetRecord);
    addButton(text("GAMBLE_OTHER_PLAYER"), MIDDLE + BUTTON_STEP, gambleRecordWindow::showOtherPlayerBetRecord);

    readWhile(*this, PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS,
              [this](BuffPacket& packet) { receiveToggleGambleSystemStatusPacket(packet); });
    readWhile(*this, PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS,
              [this](BuffPacket& packet) { receiveGambleSystemStatusPacket(packet); });
    readWhile(*this, PID_GAMBLE_BET, [](BuffPacket& packet) {
        enum Answer : int64_t { Accepted = 0, NoGold = 1 };
        const int64_t answer = packet.ReadUInt8();
        if (answer == Accepted)
            showMessage(text("GAMBLE_BET_SUCCESS"));
        else if (answer == NoGold)
            Gold_NotEnoughWindow(text("Common_tipJinBiNoEnough"));
        else
            showMessage(text("GAMBLE_BET_INFO_ERROR"));
    });
    readWhile(*this, PID_GAMBLE_OTHER_PLAYER_BET_INFO, gambleData::receiveOtherPlayerBetInfo);
    readWhile(*this, PID_GAMBLE_MY_BET_INFO, gambleData::receiveMyBetInfoBetInfo);
    ControlHelper::addPopFunc(*this, gambleWindow::closeGambleWindow);
    onClose([this] {
        engine::stopTimer(timer_);
        GambleRequestHandler::requestToggleGambleSystem(GambleRequestHandler::Leave);
    });
}

void GambleWindow::addPurse(const char* icon, float x, const char* event, int64_t amount) {
    constexpr float ICON = 30, WIDTH = 110;
    auto picture = engine::Sprite::create(icon);
    picture->setScale(ICON / picture->height());
    panel().put(picture, {x, HEAD}, {.anchor = {{0, 0.5F}}});
    auto& label =
        putLine(panel(), std::to_string(amount), {x + ICON + 10, HEAD}, WIDTH, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    playerInfo::addEventListener(
        label, event, [&label](const EventData& now) { setLine(label, std::to_string(now.number()), WIDTH); });
}

void GambleWindow::addButton(const std::string& caption, float x, std::function<void()> onTap) {
    auto button =
        LButton::create("ui/common/common_upSkin.png",
                        {.down = "ui/common/common_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(onTap));
    panel().put(button, {x, BUTTONS}, {.anchor = {{0.5F, 0.5F}}});
}

Ref<LButton> GambleWindow::addSkin(const std::string& name, float x, std::function<void()> onTap) {
    const std::string up = "ui/gamble/" + name + "_upSkin.png";
    auto button = LButton::create(up, {.down = "ui/gamble/" + name + "_downSkin.png", .greyDisabled = true});
    button->setTapHandler(std::move(onTap));
    panel().put(button, {x, CHIPS}, {.anchor = {{0.5F, 0.5F}}});
    return button;
}

// --- The chips

void GambleWindow::showChips(Purse currency) {
    constexpr float STEP = 90;
    currency_ = currency;
    if (chips_)
        chips_->removeFromParent();
    chips_ = Node::create();
    panel().put(chips_, {MIDDLE, CHIPS});
    frame_ = engine::Sprite::create("ui/gamble/selectedChip_background.png");
    chips_->addChild(frame_, 1);
    const auto& chips = roulette::chipsOf(currency);
    for (size_t i = 0; i < chips.size(); ++i) {
        auto chip = LButton::create(format("ui/gamble/%s.png", chips[i].picture));
        chip->setTapHandler([this, i] { setSelectedChipIndex(i); });
        chips_->put(chip, {(static_cast<float>(i) - 2) * STEP, 0},
                    {.anchor = {{0.5F, 0.5F}}, .tag = static_cast<int>(i)});
    }
    setSelectedChipIndex(0);
}

void GambleWindow::setSelectedChipIndex(size_t index) {
    chip_ = index;
    frame_->setPosition(chips_->childByTag(static_cast<int>(index))->position());
}

void GambleWindow::addChip(size_t cell) {
    const int64_t value = roulette::chipsOf(currency_)[chip_].value;
    if (canPay(currency_, table_->total(currency_) + value))
        table_->addChip(cell, currency_, value);
}

// --- The draws

void GambleWindow::receiveToggleGambleSystemStatusPacket(BuffPacket& packet) {
    constexpr int64_t OPEN = 1;
    const int64_t state = packet.ReadUInt8();
    const std::vector<Cell> earlier = readList(packet, readCell);
    recent_->removeAllChildren();
    for (size_t i = earlier.size() > RECENT ? earlier.size() - RECENT : 0; i < earlier.size(); ++i)
        addRecentIcon(earlier[i]);
    if (state != OPEN)
        return showMessage(text("GAMBLE_FUNCTION_NOT_OPEN"),
                           {.owner = this, .confirm = gambleWindow::closeGambleWindow, .onlyOk = true});
    askForStatus();
    // A timer, because the draws go on while the player is in the chat.
    engine::stopTimer(timer_);
    timer_ = engine::startTimer(1, [this] { updateRemainTime(); });
}

void GambleWindow::receiveGambleSystemStatusPacket(BuffPacket& packet) {
    const int64_t phase = packet.ReadUInt8();
    if (phase == None || phase > Result)
        return; // between two draws: the timer asks again
    const int64_t left = packet.ReadUInt8();
    const Cell drawn = phase >= Lottery ? readCell(packet) : Cell{};
    const int64_t gold = phase == Result ? packet.ReadInt32() : 0;
    const int64_t longBi = phase == Result ? packet.ReadInt32() : 0;
    constexpr int64_t SLOW_LINE = 10;
    const int64_t now = engine::clock::deviceSeconds();
    if (now > end_ + SLOW_LINE)
        enterPhase(Bet); // the phone has slept meanwhile: this is another draw, with nothing laid in it
    end_ = left + (phase == Bet ? asked_ : now); // on a slow line the stakes have to be on their way when it ends
    if (phase != phase_) {                       // otherwise only the clock is told again
        enterPhase(static_cast<Phase>(phase));
        if (phase == Lottery)
            ring_->startLottery(drawn, left);
        if (phase == Result) {
            showResult(drawn, gold, longBi);
            addRecentIcon(drawn);
        }
    }
    showRemainTime();
}

void GambleWindow::enterPhase(Phase phase) {
    const std::string* const titles[] = {nullptr, &text("GAMBLE_BET_TIME"), &text("GAMBLE_WAIT_TIME"),
                                         &text("GAMBLE_LOTTERY_TIME"), &text("GAMBLE_RESULT_TIME")};
    if (phase_ == Bet && !table_->bets().empty()) {
        if (phase == Wait) {
            GambleRequestHandler::requestBet(table_->bets());
        } else { // the answer came too late to place them
            table_->clearAllChips();
            showMessage(text("GAMBLE_BET_INFO_ERROR"));
        }
    }
    if (phase == Bet || phase == Result)
        table_->clearAllChips(); // those of the last draw
    if (phase == Bet)
        ring_->removeLight();
    if (result_)
        result_->removeFromParent();
    result_ = nullptr;
    setLine(*title_, *titles[phase], 300);
    table_->setVisible(phase != Result);
    table_->setEnabled(phase == Bet);
    clear_->setEnabled(phase == Bet);
    phase_ = phase;
}

void GambleWindow::updateRemainTime() {
    constexpr int64_t BETWEEN_CHECKS = 5;
    const int64_t left = end_ - engine::clock::deviceSeconds();
    if (left <= 0 || (phase_ == Bet && left % BETWEEN_CHECKS == 0))
        askForStatus();
    showRemainTime();
}

void GambleWindow::askForStatus() {
    asked_ = engine::clock::deviceSeconds();
    GambleRequestHandler::requestGambleSystemStatus();
}

void GambleWindow::showRemainTime() {
    if (phase_ != None)
        seconds_->setText(format("%02d", std::max<int64_t>(0, end_ - engine::clock::deviceSeconds())));
}

// --- What was drawn

void GambleWindow::showResult(const Cell& drawn, int64_t gold, int64_t longBi) {
    constexpr float TITLE = 48, GAIN = 52;
    result_ = engine::Sprite::create("ui/gamble/gambleResult_background.png");
    const Size size = result_->contentSize();
    putLine(*result_, text("GAMBLE_RESULT_TIP"), {size.width / 2, size.height - TITLE}, size.width - 40, FONT_SM_SIZE,
            ccLYELLOW);
    result_->put(roulette::pictureOf(drawn), {size.width / 2, size.height / 2});
    auto gain = HyperLable::create(format(text("GAMBLE_GAIN_RESULT"), longBi, gold));
    gain->setScale(std::min(1.0F, (size.width - 40) / gain->width()));
    result_->put(gain, {size.width / 2, GAIN}, {.anchor = {{0.5F, 0.5F}}});
    panel().put(result_, RING + Vec2{ring_->width() / 2, ring_->height() / 2});
}

void GambleWindow::addRecentIcon(const Cell& drawn) {
    constexpr float SCALE = 0.85F;
    const bool isFull = recent_->children().size() == RECENT;
    if (isFull)
        recent_->children().front()->removeFromParent();
    auto icon = roulette::pictureOf(drawn);
    icon->setScale(SCALE);
    recent_->put(icon, {ICON_STEP * static_cast<float>(isFull ? RECENT : recent_->children().size()), 0});
    if (!isFull)
        return;
    float x = 0;
    for (const auto& each : recent_->children()) {
        each->runAction(act::moveTo(1, {x, 0}));
        x += ICON_STEP;
    }
}

} // namespace

namespace gambleWindow {

void showGambleWindow() {
    if (shown)
        return;
    gambleData::init();
    shown = openWindow<GambleWindow>();
    askWhile(*shown, [] { GambleRequestHandler::requestToggleGambleSystem(GambleRequestHandler::Enter); });
}

void closeGambleWindow() {
    if (shown)
        shown->close();
}

} // namespace gambleWindow
