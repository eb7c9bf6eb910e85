#include "client/luck/grabGame/grabGameWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/fillScreen.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetdataHandler.h"
#include "base/net/request.h"
#include "base/ui/UiCDPanel.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/luck/grabGame/GiftRain.h"
#include "client/luck/grabGame/grabDetailsWindow.h"
#include "client/luck/grabGame/grabRankWindow.h"
#include "client/luck/grabGame/packetIds.h"
#include "engine/clock.h"

using namespace NetPacketID;
using GEnum::EFunctionConfig::ChristmasGameTimes;

namespace {

constexpr int64_t RUN_SECONDS = 120, GIFT_SCORE = 10;
constexpr double STEP_SECONDS = 1.0 / 25;
constexpr int STEPS = 1; // the action's tag

// A run outlives its window: closing that pauses it.
struct Run {
    enum State { Stopped, Running, Paused } state = Stopped;
    int64_t began = 0;  // on the device's clock, and later by every pause
    int64_t latest = 0; // seen on it
    int64_t score = 0;

    int64_t left() const { return state == Stopped ? RUN_SECONDS : RUN_SECONDS - (latest - began); }
    void goOn() {
        const int64_t now = engine::clock::deviceSeconds();
        began += now - latest;
        latest = now;
        state = Running;
    }
};
Run run;
std::optional<int64_t> reached; // that the server has not confirmed yet
const ForgetsPlayer forgets([] {
    run = {};
    reached.reset();
});
bool isFlashing = true;

void sendScore() {
    if (reached)
        sendRequest(kGrabGameScoreID, u32(*reached));
}
const Hears back(playerInfo::events(), NetdataHandler::Event_Connection_Back, sendScore);

int64_t runsLeft() { return FunctionConfig::getRemainCount(ChristmasGameTimes); }

class GrabWindow : public ModalWindow {
  public:
    GrabWindow();
    void goOn(); // with the run as it stands

  private:
    void addBoard();
    void addButtons();
    Ref<Node> addArrow(const std::string& picture, float x, float wall);
    void showFacts();
    void showControls();

    void startGrabGame();
    void doStep();
    void stopGrabGame();
    void voidRun();
    void stand();
    void closeBtnFun();

    Ref<Node> field_ = Node::create(); // 1024 wide, in the middle of the picture
    Ref<GiftRain> gifts_ = engine::make<GiftRain>();
    Ref<GamePlayer> catcher_;
    Ref<LButton> start_;
    Ref<Node> left_, right_;
    Node* held_ = nullptr; // the arrow under the finger that came last
    engine::Label *time_ = nullptr, *score_ = nullptr, *runs_ = nullptr;
};

constexpr Size FIELD{1024, 768};
constexpr Vec2 START{FIELD.width / 2, FSY(65)};

Weak<GrabWindow> shown;

GrabWindow::GrabWindow()
    : ModalWindow({.frame = "ui/christmasactivitywindows/christmasactivitywindows_background.png",
                   .size = {},
                   .closeImage = "",
                   .scale = FS()}) {
    if (auto sky = largerGround(static_cast<engine::Sprite&>(panel())))
        addChild(sky, -1);
    panel().put(field_, {(panel().width() - FIELD.width) / 2, 0});
    field_->addChild(gifts_);
    catcher_ = ScenePlayerManager::addMainPlayerToWorldMap(*field_, std::nullopt);
    catcher_->setScale(1);
    catcher_->setVelocity(500);
    catcher_->standAt(START);
    addBoard();
    addButtons();
    showFacts();
    showControls();
    playerInfo::addEventListener(*this, std::to_string(ChristmasGameTimes), [this] { showFacts(); });
    ControlHelper::addPopFunc(*this, [this] { close(); });
    onExit([this] {
        if (run.state != Run::Running)
            return;
        stopGrabGame();
        run.state = Run::Paused;
    });
}

void GrabWindow::addBoard() {
    constexpr Vec2 PLACE{150, 680};
    constexpr float STEP = 32, WIDTH = 200;
    auto board = engine::Sprite::create("ui/christmasactivitywindows/christmasscore_background.png");
    const float middle = board->width() / 2;
    float y = board->height() / 2 + STEP;
    for (engine::Label** line : {&time_, &score_, &runs_}) {
        *line = &putLine(*board, "", {middle, y}, WIDTH, FONT_SMM_SIZE, FONT_DEF_COLOR);
        y -= STEP;
    }
    field_->put(board, PLACE);
}

void GrabWindow::addButtons() {
    constexpr float EDGE = 90, SIDE = 910, TOP = 620, STEP = 60;
    left_ = addArrow("leftBtn.png", EDGE, GiftRain::LEFT_WALL);
    right_ = addArrow("rightBtn.png", FIELD.width - EDGE, GiftRain::RIGHT_WALL);
    start_ = LButton::create("ui/christmasactivitywindows/button_christmasStart_upSkin.png");
    start_->setTapHandler([this] { startGrabGame(); });
    field_->put(start_, {FIELD.width / 2, FIELD.height / 2}, {.anchor = {{0.5F, 0.5F}}});

    auto close = ControlHelper::createCloseButton();
    close->setTapHandler([this] { closeBtnFun(); });
    field_->put(close, {FIELD.width - close->width() - 12, FIELD.height - close->height() - 12});
    float y = TOP;
    auto add = [&](const std::string& caption, void (*open)()) {
        auto button =
            LButton::create("ui/common/common_upSkin.png",
                            {.down = "ui/common/common_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
        button->setTapHandler(open);
        field_->put(button, {SIDE, y}, {.anchor = {{0.5F, 0.5F}}});
        y -= STEP;
    };
    add(text("grab_Lable001"), grabDetailsWindow::pushScene);
    add(text("grab_Lable002"), grabRankWindow::pushScene);
}

// While it is held the figure runs to that wall.
Ref<Node> GrabWindow::addArrow(const std::string& picture, float x, float wall) {
    constexpr float Y = 70;
    auto arrow = engine::Sprite::create("ui/christmasactivitywindows/" + picture);
    arrow->setTouchHandler([this, arrow = arrow.get(), wall](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began) {
            if (!arrow->holds(touch.point))
                return false;
            held_ = arrow;
            catcher_->moveTo({wall, START.y});
        } else if (touch.phase != engine::Touch::Moved && held_ == arrow) {
            stand();
        }
        return true;
    });
    field_->put(arrow, {x, Y}, {.z = 1});
    return arrow;
}

void GrabWindow::showFacts() {
    constexpr float WIDTH = 200;
    setLine(*time_, UiCDPanel::changeCDToStr(static_cast<double>(run.left())), WIDTH);
    setLine(*score_, text("grab_Lable006") + std::to_string(run.score), WIDTH);
    setLine(*runs_, text("grab_Lable007") + std::to_string(std::max<int64_t>(0, runsLeft())), WIDTH);
}

void GrabWindow::showControls() {
    const bool isRunning = run.state == Run::Running;
    start_->setVisible(!isRunning);
    left_->setVisible(isRunning);
    right_->setVisible(isRunning);
}

// --- A run

void GrabWindow::startGrabGame() {
    constexpr int64_t MOST_RUNS = 3;
    if (run.state == Run::Paused)
        return goOn();
    if (runsLeft() < 1 || runsLeft() > MOST_RUNS)
        return showMessage(text("grab_Lable003"));
    askServer(
        *engine::runningScene(), kGrabGameBeginID, [] { sendRequest(kGrabGameBeginID, u8(10)); },
        [](BuffPacket& packet) {
            constexpr int64_t START_NOW = 1;
            if (packet.ReadUInt8() != START_NOW)
                return showMessage(runsLeft() > 0 ? text("grab_Lable012") : text("grab_Lable003"));
            if (run.state != Run::Stopped) // the answer to an earlier tap has begun it
                return;
            run = {.state = Run::Paused}; // and waits, should the window have gone meanwhile
            if (shown)
                shown->goOn();
        });
}

void GrabWindow::goOn() {
    run.goOn();
    runAction(act::repeatForever(act::sequence(act::delay(STEP_SECONDS), act::call([this] { doStep(); }))), STEPS);
    showFacts();
    showControls();
}

void GrabWindow::doStep() {
    const int64_t now = engine::clock::deviceSeconds();
    if (now < run.latest)
        return voidRun();
    run.latest = now;
    if (run.left() < 0) {
        stopGrabGame();
        reached = run.score;
        return sendScore();
    }
    gifts_->step(STEP_SECONDS);
    const Size size = catcher_->contentSize();
    const Vec2 corner = catcher_->position();
    run.score += GIFT_SCORE * gifts_->takeInside({corner.x, corner.y, size.width, size.height});
    showFacts();
}

void GrabWindow::stopGrabGame() {
    run.state = Run::Stopped;
    stopAction(STEPS);
    stand();
    gifts_->clear();
    catcher_->standAt(START);
    showControls();
}

// The clock was set back: such a run doesn't count.
void GrabWindow::voidRun() {
    stopGrabGame();
    start_->setVisible(false);
    showMessage(text("grab_Lable011"));
    delay(2, [this] { close(); });
}

void GrabWindow::stand() {
    held_ = nullptr;
    if (catcher_->isMoveing())
        catcher_->StandAction();
}

void GrabWindow::closeBtnFun() {
    if (run.state != Run::Running)
        return close();
    showMessage(text("grab_Lable004"), {.owner = this, .confirm = [this] { close(); }});
}

} // namespace

namespace grabGameWindow {

void receiveScore(BuffPacket&) { reached.reset(); }

bool getFlashingStatus() { return isFlashing; }
void setFlashingStatus(bool flashing) { isFlashing = flashing; }

void pushScene() {
    if (shown)
        return;
    if (run.state == Run::Stopped)
        run = {};
    ScenePlayerManager::stopMoving();
    shown = openWindow<GrabWindow>();
}

} // namespace grabGameWindow
