#include "client/hero/practice/practiceDialogBoxLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDetail.h"
#include "client/items/backpack/windowHead.h"

using GEnum::EFunctionId::MuseID_8;

namespace {

// A caption with its value behind or under it, placed by the middle of its left edge.
class Fact : public Node {
  public:
    explicit Fact(const std::string& caption, bool isUnder = false) {
        constexpr float GAP = 10, LINE = 28;
        auto name = engine::Label::create(caption, FONT_NAME, FONT_SM_SIZE);
        name->setColor(ccLYELLOW);
        put(name, {0, isUnder ? LINE / 2 : 0}, {.anchor = {{0, 0.5F}}});
        put(value_, isUnder ? Vec2{0, -LINE / 2} : Vec2{name->width() + GAP, 0}, {.anchor = {{0, 0.5F}}});
    }
    void show(const std::string& value) {
        constexpr float ROOM = 245; // of a price, up to the frame
        setLine(*value_, value, ROOM);
    }

  private:
    Ref<engine::Label> value_ = engine::Label::create("", FONT_NAME, FONT_SM_SIZE);
};

class MeditationWindow : public LBaseDlg {
  public:
    MeditationWindow();

  private:
    struct Quickening {
        Ref<LButton> button;
        Ref<Fact> cost;
        void show(const std::string& caption, int64_t times); // 0: none are left today
    };

    void addBottle();
    void addFacts();
    Quickening addQuickening(float y, std::function<void()> onTap);

    void show(); // all of it
    void showGain();
    void showTime();
    void showBottle();
    void tick();

    int64_t timesAtOnce() const;
    bool quicken(int64_t times);
    void draw();
    void tellDrawn();
    void pointAt(Node& button);

    Node& panel_;
    Ref<Node> fill_;
    Ref<LButton> draw_;
    Ref<UiButton> close_;
    Ref<Fact> gain_, time_, times_, exp_;
    Quickening once_, often_;
    std::optional<int64_t> drawn_; // what he hears of once the server has emptied the bottle
    enum class Guide { None, Quicken, Draw } guide_ = Guide::None; // what its arrow points at
};

constexpr Size PANEL{940, 535};
constexpr float LEFT = 50, MIDDLE = 500, BOTTLE_Y = 455, FACTS_Y = 365, FACT_STEP = 48;
constexpr int DRAINING = 1; // the action's tag
constexpr int64_t MOST_AT_ONCE = 10;

Weak<MeditationWindow> open;

// --- What is there

MeditationWindow::MeditationWindow()
    : LBaseDlg("ui/common/bg2.png")
    , panel_(bgSprite().put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, PANEL),
                            {bgSprite().width() / 2, 24}, {.anchor = {{0.5F, 0}}})) {
    addTitle(bgSprite(), "ui/practice/practiceDialog_titleName.png");
    close_ = addCloseButton(bgSprite(), practiceDialogBoxLayer::closePracticeDialog);
    addBottle();
    addFacts();
    once_ = addQuickening(FACTS_Y - FACT_STEP / 2, [this] {
        if (quicken(1) && guide_ == Guide::Quicken) {
            guide_ = Guide::Draw;
            pointAt(*draw_);
        }
    });
    often_ = addQuickening(FACTS_Y - FACT_STEP * 5 / 2, [this] { quicken(timesAtOnce()); });

    if (newFunction::getNewGuildConfigID() == MuseID_8) {
        pointAt(*once_.button);
        newFunction::addPlayerFun(MuseID_8);
        newFunction::setNewGuildConfigID({});
        guide_ = Guide::Quicken;
    }

    onEnter([this] { show(); });
    ControlHelper::addPopFunc(*this, practiceDialogBoxLayer::closePracticeDialog);
    practiceDetail::events().addEventListener(*this, Event::Event_Practice, [this] {
        tellDrawn(); // from then on the bottle is shown as it is
        show();
    });
    playerInfo::addEventListener(*this, Event::Event_ExpLevel, [this] { showGain(); });
    readWhile(*this, NetPacketID::kPlayerAbilityID, [this](BuffPacket&) { show(); }); // counts and prices
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { tick(); }))));
}

void MeditationWindow::addBottle() {
    constexpr float SCALE = 1.5F, RIM = 4;
    auto bar = engine::Sprite::create("ui/practice/progressBar_background.png");
    fill_ = engine::Sprite::create("ui/practice/practiceBar_background.png");
    bar->put(fill_, {RIM, bar->height() / 2}, {.anchor = {{0, 0.5F}}});
    bar->setScale(SCALE);
    panel_.put(bar, {LEFT, BOTTLE_Y}, {.anchor = {{0, 0.5F}}});
    draw_ = LButton::create("ui/practice/btnDrawExp_upSkin.png", "ui/practice/btnDrawExp_downSkin.png");
    draw_->setTapHandler([this] { draw(); });
    panel_.put(draw_, {PANEL.width - LEFT - draw_->width(), BOTTLE_Y - draw_->height() / 2});
}

void MeditationWindow::addFacts() {
    constexpr float LINE_Y = 150, TIP_Y = 125;
    float y = FACTS_Y;
    auto add = [&](const std::string& caption) {
        auto fact = engine::make<Fact>(caption);
        panel_.put(fact, {LEFT, y});
        y -= FACT_STEP;
        return fact;
    };
    gain_ = add(text("PRACTICE_MEDITATION_GAIN"));
    time_ = add(text("PRACTICE_TIME_REMAINING"));
    times_ = add(text("PRACTICE_QUICKEN_TIMES"));
    exp_ = add(text("PRACTICE_QUICKEN_EXP"));

    auto line = engine::Sprite::create("ui/common/tongyongLine.png");
    line->setScaleX((PANEL.width - 2 * LEFT) / line->width());
    panel_.put(line, {PANEL.width / 2, LINE_Y});
    auto tip = engine::Label::create(text("PRACTICE_DIALOG_TIP"), {.font = FONT_NAME, .size = FONT_SMM_SIZE},
                                     {PANEL.width - 2 * LEFT, 0}, engine::Align::Left);
    tip->setColor(ccLGRAY);
    panel_.put(tip, {LEFT, TIP_Y}, {.anchor = {{0, 1}}});
}

MeditationWindow::Quickening MeditationWindow::addQuickening(float y, std::function<void()> onTap) {
    constexpr float GAP = 16;
    const std::string skin = "ui/practice/btnQuickenExp_";
    Quickening made{LButton::create(skin + "upSkin.png", {.down = skin + "downSkin.png",
                                                          .disabled = skin + "disabledSkin.png",
                                                          .fontSize = FONT_SMM_SIZE}),
                    engine::make<Fact>(text("PRACTICE_COST"), true)};
    made.button->setTapHandler(std::move(onTap));
    panel_.put(made.button, {MIDDLE, y - made.button->height() / 2});
    panel_.put(made.cost, {MIDDLE + made.button->width() + GAP, y});
    return made;
}

// --- What the server has told, and what time has done since

void MeditationWindow::Quickening::show(const std::string& caption, int64_t times) {
    button->setString(times > 0 ? caption : text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    button->setEnabled(times > 0);
    cost->setVisible(times > 0);
    cost->show(std::to_string(practiceDetail::getQuickenExpCostByTimes(times)) + " " + text("Common_moneyType0"));
}

void MeditationWindow::show() {
    const int64_t left = practiceDetail::getRemainCount();
    times_->show(format("%d/%d", left, left + practiceDetail::getHandUsedCount()));
    once_.show(text("PRACTICE_QUICKEN_HALF_HOUR"), std::min<int64_t>(left, 1));
    often_.show(format(text("PRACTICE_QUICKEN_X_TIMES"), timesAtOnce()), timesAtOnce());
    showGain();
    showTime();
    showBottle();
}

void MeditationWindow::showGain() {
    gain_->show(std::to_string(practiceDetail::getMeditationGain()) + " " + text("PRACTICE_EXP_PER_MINUTE"));
}

void MeditationWindow::showTime() { time_->show(formatTime(practiceDetail::getRemainPracticeSecond())); }

void MeditationWindow::showBottle() {
    if (drawn_ && isAwaited(NetPacketID::kPracticeDetailID)) // else it seems full again
        return;
    exp_->show(std::to_string(practiceDetail::getTotalPracticeExp()));
    if (!fill_->hasAction(DRAINING))
        fill_->setScaleX(practiceDetail::getFilledShare());
}

void MeditationWindow::tick() {
    constexpr int64_t MINUTE = 60;
    showTime();
    if (practiceDetail::getRemainPracticeSecond() % MINUTE == 0)
        showBottle();
}

// --- What the player does

int64_t MeditationWindow::timesAtOnce() const { return std::min(practiceDetail::getRemainCount(), MOST_AT_ONCE); }

bool MeditationWindow::quicken(int64_t times) {
    const int64_t seconds = practiceDetail::getRemainPracticeSecond();
    // Its price and the time left are about to change, or have just done so.
    if (isAwaited(NetPacketID::kPracticeDetailID) || wasJustAnswered(NetPacketID::kPracticeDetailID))
        return false;
    if (!canPay(Purse::DragonCoins, practiceDetail::getQuickenExpCostByTimes(times)))
        return false;
    if (seconds < practiceDetail::QUICKENING * times) {
        showMessage(seconds == 0 ? text("PRACTICE_EXP_BOTTLE_FULL") : text("PRACTICE_NOT_ENOUGH_TIME"));
        return false;
    }
    fill_->stopAction(DRAINING);
    showBottle();
    Answers answers = together(NetPacketID::kPracticeDetailID, NetPacketID::kPlayerAbilityID);
    answers.ends.insert(answers.ends.end(), times - 1, NetPacketID::kPracticeDetailID); // one for each
    return sendOnce(answers, [times] {
        for (int64_t i = 0; i < times; ++i)
            practiceDetail::sendQuickening();
    });
}

// The bottle empties before the player's eyes; what he hears then is what was in it, also when he taps twice.
void MeditationWindow::draw() {
    constexpr double SECONDS = 1;
    if (fill_->hasAction(DRAINING) || isAwaited(NetPacketID::kPracticeDetailID))
        return;
    const int64_t exp = practiceDetail::getTotalPracticeExp();
    if (exp == 0) {
        practiceDetail::sendDrawing(); // which a server may leave unanswered
    } else {
        sendOnce(NetPacketID::kPracticeDetailID, practiceDetail::sendDrawing);
        drawn_ = exp;
        fill_->runAction(act::sequence(act::scaleTo(SECONDS, 0, 1), act::call([this] {
                                           fill_->stopAction(DRAINING);
                                           showBottle();
                                           tellDrawn();
                                       })),
                         DRAINING);
    }
    if (guide_ == Guide::Draw) {
        guide_ = Guide::None;
        pointAt(*close_);
    }
}

// A server that refuses leaves the bottle as it was.
void MeditationWindow::tellDrawn() {
    if (drawn_ && !fill_->hasAction(DRAINING) && practiceDetail::getTotalPracticeExp() < *drawn_)
        showMessage(format(text("PRACTICE_DRAW_EXP_MSG"), *std::exchange(drawn_, std::nullopt)));
}

void MeditationWindow::pointAt(Node& button) {
    constexpr Vec2 FROM_MIDDLE{14, -26}; // of its left edge
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setScaleX(-1);
    button.put(arrow, Vec2{0, button.height() / 2} + FROM_MIDDLE, {.z = 1});
}

} // namespace

namespace practiceDialogBoxLayer {

void showPracticeDialog() { openDialog(open); }

void closePracticeDialog() {
    if (open)
        open->free();
}

} // namespace practiceDialogBoxLayer
