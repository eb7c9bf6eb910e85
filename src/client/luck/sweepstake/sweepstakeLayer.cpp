#include "client/luck/sweepstake/sweepstakeLayer.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/countdown.h"
#include "base/kit/itemCell.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/useItem.h"
#include "client/items/model/packAlert.h"
#include "client/items/rewards/reward.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/luck/sweepstake/sweepstakeDetails.h"

#include <cmath>

using namespace NetPacketID;

namespace {

constexpr int64_t WHEEL = 10; // which one the requests mean
constexpr int64_t TICKET = 6376;
const OpenedBy ticket(TICKET, sweepstakeLayer::requestDataSweepstake);

struct Prizes {
    int64_t freeTime = 0;
    int64_t u2StarNumber = 0; // what another set of prizes costs
    std::vector<Reward> rewards;
};

Reward readReward(BuffPacket& packet, bool hasChance) {
    const int64_t kind = packet.ReadUInt16();
    if (hasChance)
        packet.ReadUInt16();
    const int64_t id = packet.ReadUInt16();
    return rewardOf(kind, id, packet.ReadUInt32());
}

std::optional<Prizes> readPrizes(BuffPacket& packet) { // none, and says so, when the wheel stands still
    if (packet.ReadUInt8() != 0) {
        showMessage(text("sweepstake05"));
        return std::nullopt;
    }
    Prizes prizes{.freeTime = packet.ReadUInt16()};
    prizes.u2StarNumber = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left)
        prizes.rewards.push_back(readReward(packet, true));
    return prizes;
}

int64_t nextPrizes() { // every six hours of the server's day
    constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, SPAN = 6 * HOUR;
    const std::tm now = ServerTime::zoneDate();
    return ServerTime::getServerTime() + SPAN - (now.tm_hour * HOUR + now.tm_min * MINUTE + now.tm_sec) % SPAN;
}

int64_t tickets() { return playerInfo::getRoleGoodsNumByGoodId(TICKET); }

// --- The window

class WheelWindow : public ModalWindow {
  public:
    explicit WheelWindow(Prizes prizes);
    void showPrizes(Prizes prizes);
    void receiveSweepstakeResult(BuffPacket& packet);

  private:
    void addWheel();
    void addFacts();
    Ref<LButton> addButton(const char* picture, const std::string& caption, float y, std::function<void()> onTap);
    void reflushAllView();
    void showCounts();
    Ref<engine::MenuItem> iconOfReward(const Reward& reward);

    void startGrabGame();
    void requestBeginSweepstake();
    void reflushBtnFun();
    void turnTo(size_t row);
    float angleOf(size_t row) const {
        return 360.0F / static_cast<float>(prizes_.rewards.size()) * static_cast<float>(row + 1);
    }

    Prizes prizes_;
    std::optional<Prizes> next_; // have come during the player's turn
    Ref<Node> wheel_, icons_ = Node::create(), pointer_, glow_;
    Ref<LButton> start_, refresh_;
    Ref<Countdown> countdown_;
    engine::Label *free_ = nullptr, *tickets_ = nullptr;
    bool isTurning_ = false;
};

constexpr Size WINDOW{1000, 740};
constexpr float COLUMN = 840, COLUMN_WIDTH = 280;

Weak<WheelWindow> shown;
bool isFlashing = true;

WheelWindow::WheelWindow(Prizes prizes)
    : ModalWindow({.size = WINDOW})
    , prizes_(std::move(prizes)) {
    addWheel();
    addFacts();
    reflushAllView();
    readWhile(*this, kSweepstakeEnterID, [this](BuffPacket& packet) {
        if (auto told = readPrizes(packet))
            showPrizes(std::move(*told));
    });
    askAgainWhile(*this, [] { sendRequest(kSweepstakeEnterID, u8(WHEEL)); });
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { showCounts(); });
    ControlHelper::addPopFunc(*this, [this] { close(); });
}

void WheelWindow::addWheel() {
    constexpr Vec2 PLACE{366, 370};
    constexpr float SCALE = 0.92F;
    wheel_ = engine::Sprite::create("ui/sweepStake/sweepStakeBg.png");
    wheel_->setScale(SCALE);
    panel().put(wheel_, PLACE);
    const Vec2 middle{wheel_->width() / 2, wheel_->height() / 2};
    wheel_->put(icons_, middle);
    glow_ = libAnimation::createEffect2("effect", 10003, "s1");
    glow_->setVisible(false);
    wheel_->put(glow_, middle, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    pointer_ = engine::Sprite::create("ui/sweepStake/23.png");
    wheel_->put(pointer_, middle, {.anchor = {{0.5F, 0}}, .z = 2});
    start_ = LButton::create("ui/sweepStake/sweepStakeRoundmin.png");
    start_->setTapHandler([this] { startGrabGame(); });
    wheel_->put(start_, middle, {.anchor = {{0.5F, 0.5F}}, .z = 3});
}

void WheelWindow::addFacts() {
    constexpr float RENEWAL = 560, TIME = 528, FREE = 440, TICKETS = 400, REFRESH = 290, DETAILS = 190;
    putLine(panel(), text("sweepstake01"), {COLUMN, RENEWAL}, COLUMN_WIDTH, FONT_SMM_SIZE, ccLYELLOW);
    countdown_ = Countdown::create(nextPrizes(), [this] { countdown_->setEndTime(nextPrizes()); }, "%s",
                                   {.size = FONT_DEF_SIZE});
    panel().put(countdown_, {COLUMN, TIME});
    free_ = &putLine(panel(), "", {COLUMN, FREE}, COLUMN_WIDTH);
    tickets_ = &putLine(panel(), "", {COLUMN, TICKETS}, COLUMN_WIDTH);
    refresh_ = addButton("ui/sweepStake/reflushBtn.png", format(text("sweepstake02"), prizes_.u2StarNumber), REFRESH,
                         [this] { spend({.answer = kSweepstakeRefulshID, .send = [this] { reflushBtnFun(); }}); });
    addButton("ui/sweepStake/detailsBtn.png", "", DETAILS, sweepstakeDetails::createScene);
}

Ref<LButton> WheelWindow::addButton(const char* picture, const std::string& caption, float y,
                                    std::function<void()> onTap) {
    auto button = LButton::create(picture, {.caption = caption, .greyDisabled = true, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(onTap));
    panel().put(button, {COLUMN, y}, {.anchor = {{0.5F, 0.5F}}});
    return button;
}

// --- What can be won

// While the player's turn lasts, those hang there that he may win.
void WheelWindow::showPrizes(Prizes prizes) {
    next_ = std::move(prizes);
    if (!isTurning_ && !isAsked(kSweepstakeBeginID))
        reflushAllView();
}

void WheelWindow::reflushAllView() {
    constexpr float RADIUS = FSX(140), DEGREE = 3.14159265F / 180;
    if (next_)
        prizes_ = *std::exchange(next_, std::nullopt);
    packAlert::alertClose();
    icons_->removeAllChildren();
    for (size_t row = 0; row < prizes_.rewards.size(); ++row)
        if (auto icon = iconOfReward(prizes_.rewards[row])) {
            const float angle = angleOf(row) * DEGREE; // clockwise from the right
            icons_->put(icon, Vec2{std::cos(angle), -std::sin(angle)} * RADIUS);
        }
    showCounts();
}

void WheelWindow::showCounts() {
    if (isTurning_)
        return;
    setLine(*free_, format(text("sweepstake06"), prizes_.freeTime), COLUMN_WIDTH);
    setLine(*tickets_, format(text("sweepstake07"), tickets()), COLUMN_WIDTH);
    refresh_->setString(format(text("sweepstake02"), prizes_.u2StarNumber));
}

Ref<engine::MenuItem> WheelWindow::iconOfReward(const Reward& reward) {
    constexpr float SCALE = 1.3F;
    auto picture = reward.picture();
    auto amount = engine::Label::create(std::to_string(reward.amount), {.size = FONT_SMMMM_SIZE, .outline = ccBLACK});
    picture->put(amount, {picture->width(), 0}, {.anchor = {{1, 0}}, .z = 1});
    auto icon = engine::MenuItem::create(picture);
    icon->setScale(SCALE);
    icon->onTap([reward, icon = icon.get()] { reward.explain(*icon); });
    return icon;
}

// --- The player's turn

void WheelWindow::startGrabGame() {
    Spending turn{.owner = this, .answer = kSweepstakeBeginID, .send = [this] { requestBeginSweepstake(); }};
    if (prizes_.freeTime > 0)
        return spend(turn);
    if (tickets() > 0) {
        turn.question = text("sweepstake03");
        return spend(turn);
    }
    if (playerInfo::getLongBi() <= prizes_.u2StarNumber)
        return showMessage(text("sweepstake13"));
    turn.price = FunctionConfig::getCostPrice(GEnum::ESystemPrice::SweepstakeSpin);
    turn.question = format(text("sweepstake12"), turn.price);
    spend(turn);
}

void WheelWindow::requestBeginSweepstake() {
    askServer(
        *this, kSweepstakeBeginID, [] { sendRequest(kSweepstakeBeginID, u8(WHEEL)); },
        [this](BuffPacket& packet) { receiveSweepstakeResult(packet); });
}

void WheelWindow::receiveSweepstakeResult(BuffPacket& packet) {
    if (packet.ReadUInt8() != 0) {
        reflushAllView();
        return showMessage(text("sweepstake08"));
    }
    const Reward won = readReward(packet, false);
    auto find = [&](bool withAmount) {
        return std::ranges::find_if(prizes_.rewards, [&](const Reward& reward) {
            return reward.kind == won.kind && reward.id == won.id && (!withAmount || reward.amount == won.amount);
        });
    };
    auto row = find(true);
    if (row == prizes_.rewards.end())
        row = find(false);
    if (row != prizes_.rewards.end())
        return turnTo(static_cast<size_t>(row - prizes_.rewards.begin()));
    // The prizes have changed since: nothing there to point at.
    reflushAllView();
    showMessage(format(text("sweepstake04"), won.words()));
}

void WheelWindow::turnTo(size_t row) {
    constexpr float ROUNDS = 5 * 360, FROM_TOP_TO_RIGHT = 90;
    constexpr double SECONDS = 4;
    const float turn = ROUNDS + FROM_TOP_TO_RIGHT + angleOf(row);
    isTurning_ = true;
    glow_->setVisible(true);
    start_->setEnabled(false);
    refresh_->setEnabled(false);
    auto slowingDown = [turn](Node& pointer) -> act::Way {
        return [&pointer, turn](float share) {
            pointer.setRotation(share < 1 ? turn * (1 - std::exp2(-10 * share)) : turn);
        };
    };
    pointer_->runAction(act::sequence(act::over(SECONDS, slowingDown), act::call([this] {
                                          isTurning_ = false;
                                          glow_->setVisible(false);
                                          start_->setEnabled(true);
                                          refresh_->setEnabled(true);
                                          reflushAllView();
                                      })));
}

void WheelWindow::reflushBtnFun() {
    askServer(
        *this, kSweepstakeRefulshID, [] { sendRequest(kSweepstakeRefulshID, u8(WHEEL)); },
        [](BuffPacket& packet) { // the prizes themselves come as those of the first look do
            enum Result : int64_t { Changed = 0, NoCoins = 4, NotNow = 5 };
            const int64_t result = packet.ReadUInt8();
            showMessage(result == Changed   ? text("sweepstake09")
                        : result == NoCoins ? text("sweepstake13")
                        : result == NotNow  ? text("sweepstake14")
                                            : text("sweepstake10"));
        });
}

} // namespace

namespace sweepstakeLayer {

bool getFlashingStatus() { return isFlashing; }
void setFlashingStatus(bool flashing) { isFlashing = flashing; }

void requestDataSweepstake() {
    askServer(
        kSweepstakeEnterID, [] { sendRequest(kSweepstakeEnterID, u8(WHEEL)); },
        [](BuffPacket& packet) {
            auto prizes = readPrizes(packet);
            if (prizes && shown)
                shown->showPrizes(std::move(*prizes));
            else if (prizes)
                shown = openWindow<WheelWindow>(std::move(*prizes));
        });
}

} // namespace sweepstakeLayer
