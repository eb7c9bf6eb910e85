#include "client/battle/fight/BattleScene.h"

#include "base/UiFrame/LProgressBar.h"
#include "base/common/GEnum.h"
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/fillScreen.h"
#include "base/kit/readWhile.h"
#include "base/kit/tip.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/packetIds.h"

namespace {

constexpr int PLAYBACK_Z = 1, BUTTON_Z = 110, TIP_Z = 199, RESULT_Z = 200, SUBSTITUTE_Z = 1101;

// How fast a battle is played: the factor of all its delays, as the device keeps it.
struct Speed {
    const char* stored;
    double factor;
    const char *up, *down;
};
constexpr std::array<Speed, 3> SPEEDS{
    {{"1", 1, "ui/common/speedNormal.png", "ui/common/speedNormal_upSkin.png"},
     {"0.4", 0.4, "ui/common/speedUp.png", "ui/common/speedUp_upSkin.png"},
     {"0.2", 0.2, "ui/common/speedUp_upSkin3.png", "ui/common/speedUp_downSkin3.png"}}};
constexpr size_t FASTEST = SPEEDS.size() - 1;
constexpr const char* SPEED_KEY = "FightSpeed";

bool mayPlayFastest() { return playerInfo::getVipInfo().vipLevel >= 3 || playerInfo::getExpLevel() >= 20; }

size_t storedSpeed() {
    std::string stored = Record::getString(SPEED_KEY);
    for (size_t speed = 0; speed < SPEEDS.size(); ++speed)
        if (SPEEDS.at(speed).stored == stored && (speed != FASTEST || mayPlayFastest()))
            return speed;
    return 0;
}

} // namespace

// --- Before the battle

BattleScene::BattleScene(int64_t groundMap)
    : tip_(FightTip::create()) {
    setTag(GEnum::EScene::eFight);
    readWhile(*this, NetPacketID::kFightDataID, [this](BuffPacket& packet) { receiveRecord(packet); });
    readWhile(*this, NetPacketID::kFightResultID, [this](BuffPacket& packet) { receiveReward(packet); });
    EffectText::load();
    addGround(groundMap);
    addChild(tip_, TIP_Z);
}

void BattleScene::addGround(int64_t map) {
    auto ground = engine::Layer::create();
    ground->setTouchHandler([this](const engine::Touch&) {
        hideTip();
        return true;
    });
    auto picture = engine::Sprite::create("mapdata/" + std::to_string(map) + "_f.jpg");
    constexpr float WIDE = 1600;
    if (picture->width() == WIDE) {
        fillScreen(*picture);
    } else {
        picture->setScale(winSize.height / picture->height());
        picture->setAnchor(0, 0);
    }
    ground->addChild(picture);
    addChild(ground);
}

void BattleScene::waitForRecord() {
    waiting_ = LProgressBar::create({.hideLogo = true, .onSilence = [this] { close(); }});
    waiting_->addTo(*this);
}

void BattleScene::expectRecord() {
    constexpr double LONGEST_GAP = 6; // on a bad line
    delay(LONGEST_GAP, [this] {
        if (waiting_)
            closeAfterRefusal(text("Fight_Refused"));
    });
}

void BattleScene::close() {
    if (engine::runningScene() == this)
        commPopScene();
}

void BattleScene::closeAfterRefusal(const std::string& reason) {
    delay(0.1 * speed(), [this, reason] {
        close();
        if (!reason.empty())
            showMessage(reason);
    });
}

// Swords cross over the ground; then the fighters stand there.
void BattleScene::receiveRecord(BuffPacket& packet) {
    if (!waiting_)
        return CCLog("a second record for one battle");
    FightData data;
    try {
        data = initFightData(packet);
    } catch (...) {
        closeAfterRefusal();
        throw;
    }
    std::exchange(waiting_, nullptr)->removeFromParent();
    auto swords = libAnimation::createEffect2("effect2", 44);
    swords->setScale(FS());
    swords->setAnchor(0.5F, 0);
    swords->setPosition(winSize.width / 2, 0);
    swords->runAction(
        act::sequence(act::delay(swords->length("s6")), act::call([this, data] { begin(data); }), act::remove()));
    addChild(swords);
}

void BattleScene::receiveReward(BuffPacket& packet) {
    reward_ = initFightResult(packet);
    FightResultData::setTotalSoul(FightResultData::getTotalSoul() + reward_->soul);
}

// --- The battle

void BattleScene::begin(const FightData& data) {
    playback_ = engine::make<FightPlayback>(
        data, FightPlayback::Listener{
                  .onTap = [this](const FightPlayer& fighter) { tip_->show(fighter); },
                  .onSubstitution = [this](int64_t position) { substituteButtons_.at(position)->setVisible(false); },
                  .onEnd = [this] { showResult(); }});
    addChild(playback_, PLAYBACK_Z);
    addSubstituteButton(LEFT_SUBSTITUTE);
    addSubstituteButton(RIGHT_SUBSTITUTE);
    showSkipButton(false);
    chooseSpeed(storedSpeed());
    playback_->start();
}

// A substitute shows himself by a button until he enters.
void BattleScene::addSubstituteButton(int64_t position) {
    const FightPlayer* fighter = playback_->fighterAt(position);
    if (!fighter)
        return;
    float x = winSize.width * (isOnRight(position) ? 0.7F : 0.22F);
    auto button = UiButton::create("ui/tb/tbIcon.png");
    button->setScale(FS());
    button->setPosition(x, winSize.height - FS(FSY(70)));
    button->setTouchPriority(-129);
    button->setTapHandler([this, fighter, x] { tip_->show(*fighter, Vec2{x, winSize.height - FS(FSY(165))}); });
    addChild(button, SUBSTITUTE_Z);
    substituteButtons_[position] = button;
}

double BattleScene::speed() const { return SPEEDS.at(speed_).factor; }

void BattleScene::onSpeedTap() {
    size_t next = (speed_ + 1) % SPEEDS.size();
    if (next == FASTEST && !mayPlayFastest()) {
        showMessage(text("FIGHT_SkipFight_Tip"));
        next = 0;
    }
    chooseSpeed(next);
}

void BattleScene::chooseSpeed(size_t speed) {
    speed_ = speed;
    Record::setString(SPEED_KEY, SPEEDS.at(speed).stored);
    Record::flush();

    if (speedButton_)
        speedButton_->removeFromParent();
    speedButton_ = UiButton::create(SPEEDS.at(speed).up, SPEEDS.at(speed).down);
    speedButton_->setScale(FS());
    speedButton_->setAnchor(0.5F, 0);
    speedButton_->setPosition(winSize.width / 2, FS(FSY(10)));
    speedButton_->setTapHandler([this] { onSpeedTap(); });
    addChild(speedButton_, BUTTON_Z);
}

// --- Its end

void BattleScene::showSkipButton(bool isAlwaysAllowed) {
    skipButton_ = UiButton::create("ui/battle/skipFight.png");
    skipButton_->setScale(FS());
    skipButton_->setAnchor(1, 0);
    skipButton_->setPosition(winSize.width - FS(20), FS(FSY(5)));
    skipButton_->setTapHandler([this, isAlwaysAllowed] { isAlwaysAllowed ? skip() : clickSkipFight(); });
    addChild(skipButton_, BUTTON_Z);
}

void BattleScene::clickSkipFight() {
    constexpr int64_t SKIPPING = 107;
    const auto* guide = commonData::getGuideConfigInfo(SKIPPING);
    int64_t level = playerInfo::getExpLevel(), needed = guide ? guide->value : 0;
    bool isStrict = GLOBAL_CONFIG.text("PARENTSTORE").find("BQM") != std::string::npos;
    if (playerInfo::getVipInfo().vipLevel < needed && level < 50 && (isStrict || level > 10))
        showMessage(format(text("FIGHT_VIP3_SkipFight"), needed));
    else
        skip();
}

void BattleScene::skip() {
    playback_->stopAndReSet();
    showResult();
}

void BattleScene::setResult(Ref<Node> layer, std::function<void(const FightScene::Outcome&)> show) {
    if (resultLayer_)
        resultLayer_->removeFromParent();
    resultLayer_ = std::move(layer);
    showResult_ = std::move(show);
    if (resultLayer_)
        addChild(resultLayer_, RESULT_Z);
}

void BattleScene::showResult() {
    hideTip();
    closeTip(); // a pet's
    SoundPlay::citySound(FightScene::instance().map);
    if (skipButton_) {
        removeSceneNotice(); // that it can't be skipped yet
        std::exchange(skipButton_, nullptr)->removeFromParent();
    }
    constexpr int64_t MANY_ROUNDS = 30;
    showResult_.call("result of a battle",
                     FightScene::Outcome{playback_->data().fightResult, reward_, playback_->round() >= MANY_ROUNDS});
}

void BattleScene::replay() {
    if (!resultLayer_ || !resultLayer_->isVisible())
        return;
    hideTip();
    resultLayer_->setVisible(false);
    for (auto& [position, button] : substituteButtons_)
        button->setVisible(true);
    showSkipButton(true);
    playback_->start();
}

std::optional<int64_t> BattleScene::result() const {
    return playback_ ? std::optional(playback_->data().fightResult) : std::nullopt;
}
