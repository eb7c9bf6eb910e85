/*
 * Runs one battle at a time, from opening its scene to handing its result to the feature that
 * started it. pushScene sets up the battle and waits for the record; the record leads through open
 * and begin to the playback, and the playback's end or a skip leads to handOver, which calls
 * showResult. From there onLeave reports the result and pops the scene, or onReplay starts the
 * playback again. The shared state is the optional battle, which lives from pushScene until the
 * scene is cleaned. A team battle that arrives meanwhile waits for that moment.
 */
#include "client/fight/FightScene.h"

#include "base/UiFrame/LMail.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/common/Record.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/kit/readWhile.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "client/fight/FightPlayback.h"
#include "client/fight/FightResultDlg.h"
#include "client/groupsCopy/Groupshouse.h"
#include "client/instance/instanceData.h"
#include "client/navigation/LeftRemind.h"
#include "client/player/ScenePlayerManager.h"

namespace FightScene {

namespace {

// The result covers the playback, the buttons and the tip, but the substitutes' buttons lie above
// even the result.
constexpr int PLAYBACK_Z = 1, BUTTON_Z = 110, TIP_Z = 199, RESULT_Z = 200, SUBSTITUTE_Z = 1101;

// How fast the battle is played: the factor of all its delays, as it is kept on the device.
struct Speed {
    const char* stored;
    double factor;
    const char *up, *down;
};
// A tap steps through these in order, and FASTEST is the last index, so the restricted speed must
// stay at the end. A smaller factor is faster: a delay of 1 second becomes 0.4 or 0.2.
constexpr std::array<Speed, 3> SPEEDS{
    {{"1", 1, "ui/common/speedNormal.png", "ui/common/speedNormal_upSkin.png"},
     {"0.4", 0.4, "ui/common/speedUp.png", "ui/common/speedUp_upSkin.png"},
     {"0.2", 0.2, "ui/common/speedUp_upSkin3.png", "ui/common/speedUp_downSkin3.png"}}};
constexpr size_t FASTEST = SPEEDS.size() - 1;
constexpr const char* SPEED_KEY = "FightSpeed";

struct Battle {
    Ref<engine::Scene> scene;
    // Taken out before it is called, so it runs at most once for a battle.
    std::function<void(int64_t)> onLeave;
    Ref<LProgressBar> waiting; // for the record
    // Empty until the result message arrives, and passed on empty if the battle ends before that.
    std::optional<FightResult> reward;

    // Null while the record is awaited and while the swords cross.
    Ref<FightPlayback> playback; // once the record is here
    size_t speed = 0;
    Ref<UiButton> skipButton, speedButton;
    std::map<int64_t, Ref<UiButton>> substituteButtons;
    Ref<FightTip> tip;

    Ref<Node> resultLayer;
    engine::Callback<void(const Outcome&)> showResult;
};
std::optional<Battle> battle; // one at a time
// Used again when pushScene is given no map.
int64_t groundMap = 1003;     // the last battle's
// Holds one message; a later one replaces it.
std::optional<BuffPacket> waitingTeamBattle;

const ForgetsPlayer forgets([] { waitingTeamBattle.reset(); });

// --- How fast

bool mayPlayFastest() { return playerInfo::getVipInfo().vipLevel >= 3 || playerInfo::getExpLevel() >= 20; }

void showSpeedButton();

void chooseSpeed(size_t speed) {
    battle->speed = speed;
    Record::setString(SPEED_KEY, SPEEDS.at(speed).stored);
    Record::flush();
    showSpeedButton();
}

// From speed 1 the next is (1 + 1) % 3 = 2, the fastest. A player who may not use it gets the
// message and goes back to 0.
void onSpeedTap() {
    size_t next = (battle->speed + 1) % SPEEDS.size();
    if (next == FASTEST && !mayPlayFastest()) {
        showMessage(text("FIGHT_SkipFight_Tip"));
        next = 0;
    }
    chooseSpeed(next);
}

// The pictures belong to the speed, so the button is replaced at each change.
void showSpeedButton() {
    if (battle->speedButton)
        battle->speedButton->removeFromParent();
    const Speed& speed = SPEEDS.at(battle->speed);
    auto button = UiButton::create(speed.up, speed.down);
    button->setScale(FS());
    button->setAnchor(0.5F, 0);
    button->setPosition(winSize.width / 2, FSY(10));
    button->setTapHandler(onSpeedTap);
    battle->scene->addChild(button, BUTTON_Z);
    battle->speedButton = button;
}

// An unknown or missing entry gives normal speed. So does "0.2" for a player who may not play that
// fast, and begin then stores "1" in its place.
size_t storedSpeed() {
    std::string stored = Record::getString(SPEED_KEY);
    for (size_t speed = 0; speed < SPEEDS.size(); ++speed)
        if (SPEEDS.at(speed).stored == stored && (speed != FASTEST || mayPlayFastest()))
            return speed;
    return 0;
}

// --- The end

void handOver() {
    hideTip();
    if (int64_t map = instanceData::getInstanceCityID())
        SoundPlay::citySound(map);
    if (battle->skipButton) {
        showMessageRemove(); // that it can't be skipped yet
        // Cleared as well as removed, because a replay adds a new one.
        std::exchange(battle->skipButton, nullptr)->removeFromParent();
    }
    constexpr int64_t MANY_ROUNDS = 30;
    battle->showResult.call("result of a battle", Outcome{battle->playback->data().fightResult, battle->reward,
                                                          battle->playback->round() >= MANY_ROUNDS});
}

void skip() {
    battle->playback->stopAndReSet();
    handOver();
}

// Players of a low level need some VIP levels for it.
void clickSkipFight() {
    // Without an entry for this guide the needed VIP level is 0, which holds nobody back.
    constexpr int64_t SKIPPING = 107;
    const auto* guide = commonData::getGuideConfigInfo(SKIPPING);
    int64_t level = playerInfo::getExpLevel(), needed = guide ? guide->value : 0;
    bool isStrict = GLOBAL_CONFIG.text("PARENTSTORE").find("BQM") != std::string::npos;
    // If VIP 3 is needed, a player with VIP 0 is refused at level 30 and may skip at level 50. At
    // level 10 he may skip too, unless isStrict.
    if (playerInfo::getVipInfo().vipLevel < needed && level < 50 && (isStrict || level > 10))
        showMessage(format(text("FIGHT_VIP3_SkipFight"), needed));
    else
        skip();
}

// The first playback passes clickSkipFight; a replay passes skip, which tests no level.
void showSkipButton(void (*onTap)()) {
    auto button = UiButton::create("ui/battle/skipFight.png");
    button->setScale(FS());
    button->setAnchor(1, 0);
    button->setPosition(winSize.width - FS(20), FSY(5));
    button->setTapHandler(onTap);
    battle->scene->addChild(button, BUTTON_Z);
    battle->skipButton = button;
}

// --- The beginning

// A substitute shows himself by a button until he enters.
void addSubstituteButton(int64_t position) {
    // The tap handler keeps this bare pointer, so the fighter must stay in place within the
    // playback for as long as the button can be tapped.
    const FightPlayer* fighter = battle->playback->fighterAt(position);
    if (!fighter)
        return;
    // On a screen 1000 wide the button stands at 700 for the right side and at 220 for the left;
    // the tip opens below it at the same x.
    float x = winSize.width * (isOnRight(position) ? 0.7F : 0.22F);
    auto button = UiButton::create("ui/tb/tbIcon.png");
    button->setScale(FS());
    button->setPosition(x, winSize.height - FSY(70));
    button->setTouchPriority(-129);
    button->setTapHandler([fighter, x] { battle->tip->show(*fighter, Vec2{x, winSize.height - FSY(165)}); });
    battle->scene->addChild(button, SUBSTITUTE_Z);
    battle->substituteButtons[position] = button;
}

// The order matters: the substitutes are looked up in the playback, so it must be set first, and
// the stored speed is chosen before the playback starts so that its delays use it from the
// beginning.
void begin(const FightData& data) {
    battle->playback = engine::make<FightPlayback>(
        data, FightPlayback::Listener{
                  .onTap = [](const FightPlayer& fighter) { battle->tip->show(fighter); },
                  .onSubstitution = [](int64_t position) { battle->substituteButtons[position]->setVisible(false); },
                  .onEnd = handOver});
    battle->scene->addChild(battle->playback, PLAYBACK_Z);
    addSubstituteButton(LEFT_SUBSTITUTE);
    addSubstituteButton(RIGHT_SUBSTITUTE);
    showSkipButton(clickSkipFight);
    chooseSpeed(storedSpeed());
    battle->playback->start();
}

// Swords cross over the ground; then the fighters stand there.
void open(const FightData& data) {
    // A null waiting also marks that the record has come; fightDataCallback turns away a second
    // one by it.
    std::exchange(battle->waiting, nullptr)->removeFromParent();
    auto swords = libAnimation::createEffect2("effect2", 44);
    swords->setScale(FS());
    swords->setAnchor(0.5F, 0);
    swords->setPosition(winSize.width / 2, 0);
    // The data is captured by value, since begin runs only after the animation, when the caller's
    // record is gone.
    swords->runAction(
        act::sequence(act::delay(swords->length("s6")), act::call([data] { begin(data); }), act::remove()));
    battle->scene->addChild(swords);
}

void fightDataCallback(BuffPacket& packet) {
    if (!battle->waiting)
        return CCLog("a second record for one battle");
    // A record that can't be read or opened must not hold the player here: leaving is scheduled,
    // then the error goes on to the caller.
    try {
        open(initFightData(packet));
    } catch (...) {
        execErrorBack();
        throw;
    }
}

void fightResult(BuffPacket& packet) {
    battle->reward = initFightResult(packet);
    // The total grows with each result message, so it spans several battles.
    FightResultData::setTotalSoul(FightResultData::getTotalSoul() + battle->reward->soul);
}

// --- The scene

void addGround(engine::Scene& scene) {
    auto layer = engine::Layer::create();
    layer->setTouchHandler([](const engine::Touch& touch) {
        hideTip();
        return true;
    });
    auto picture = engine::Sprite::create("mapdata/" + std::to_string(groundMap) + "_f.jpg");
    constexpr float WIDE = 1600;
    // A picture exactly 1600 wide is scaled by the default map height and centred. Another one is
    // fitted to the screen's height from the lower left corner: 1280 high on a screen of 640 gives
    // a scale of 0.5.
    if (picture->width() == WIDE) {
        picture->setScale(winSize.height / DEFAULT_Map_H);
        picture->setPosition(winSize.width / 2, winSize.height / 2);
    } else {
        picture->setScale(winSize.height / picture->height());
        picture->setAnchor(0, 0);
    }
    layer->addChild(picture);
    scene.addChild(layer);
}

// The battle must be gone before the waiting message is handled, or groupfightDataCallback would
// only put it back to wait.
void onClean() {
    battle.reset();
    ScenePlayerManager::setIsTurned(true);
    later(0, [] {
        engine::textures::removeUnused(); // figures and effects of a battle are many
        if (auto packet = std::exchange(waitingTeamBattle, std::nullopt))
            groupfightDataCallback(*packet);
    });
}

} // namespace

// The battle must exist before the default result dialog is set at the end, because
// setResultDlgCallBack does nothing without one. A feature that wants its own result calls
// setResultDlgCallBack after this and replaces the default.
void pushScene(std::function<void(int64_t result)> onLeave, std::optional<int64_t> mapId) {
    popScene(); // a battle that another one follows at once
    ScenePlayerManager::setIsTurned(false);
    LeftRemind::setLeftMenuUpStatus(false);
    SoundPlay::sceneSound(SoundPlay::Battle);
    groundMap = mapId.value_or(groundMap);
    EffectText::load();

    auto scene = engine::Scene::create();
    // emailData recognises a fight by this tag and holds back its announcements.
    scene->setTag(GEnum::EScene::eFight);
    scene->onEnter(pushMail);
    scene->onClean(FightScene::onClean);
    readWhile(*scene, NetPacketID::kFightDataID, fightDataCallback);
    readWhile(*scene, NetPacketID::kFightResultID, fightResult);
    addGround(*scene);
    battle.emplace();
    battle->scene = scene;
    battle->onLeave = std::move(onLeave);
    battle->tip = FightTip::create();
    scene->addChild(battle->tip, TIP_Z);
    engine::pushScene(scene);
    // If the record stays away, the silence handler leaves the scene.
    battle->waiting = LProgressBar::create({.hideLogo = true, .onSilence = popScene});
    battle->waiting->addTo(*scene);
    setResultDlgCallBack([](FightResultDlg& dialog, const Outcome& outcome) {
        if (outcome.isWon())
            dialog.showWin();
        else
            dialog.showLose();
    });
}

void setResultDlgCallBack(std::function<void(FightResultDlg& dialog, const Outcome& outcome)> show) {
    auto dialog = FightResultDlg::create();
    // The bare pointer is enough: the battle holds the dialog as its resultLayer, and layer and
    // callback are replaced together. A dialog already visible isn't filled a second time.
    setResultDlgCallBack(dialog, [shown = dialog.get(), show = std::move(show)](const Outcome& outcome) {
        if (shown->isHide())
            show(*shown, outcome);
    });
}

// The layer may be null; then the callback alone shows the result, and onReplay does nothing, as
// it needs a visible layer.
void setResultDlgCallBack(Ref<Node> layer, std::function<void(const Outcome& outcome)> show) {
    if (!battle)
        return;
    if (battle->resultLayer)
        battle->resultLayer->removeFromParent();
    battle->resultLayer = layer;
    battle->showResult = std::move(show);
    if (layer)
        battle->scene->addChild(layer, RESULT_Z);
}

void execErrorBack() {
    // The wait shrinks with the speed: 0.1 seconds at normal, 0.04 at the middle one.
    if (battle)
        battle->scene->delay(0.1 * speed(), popScene);
}

// Without a playback there is no result to report, so the callback is skipped and the scene is
// just popped.
void onLeave() {
    if (!battle)
        return;
    // The callback may begin another battle through pushScene. Comparing with the scene held here
    // keeps this call from popping the new one.
    Ref<engine::Scene> left = battle->scene;
    if (battle->onLeave && battle->playback)
        std::exchange(battle->onLeave, nullptr)(battle->playback->data().fightResult);
    if (battle && battle->scene == left) // nobody has begun the next one
        popScene();
}

// Works only from a visible result. Hiding the layer lets the dialog be filled again at the next
// end, and the substitutes' buttons return because each was hidden when its fighter entered.
void onReplay() {
    if (!battle || !battle->resultLayer || !battle->resultLayer->isVisible())
        return;
    hideTip();
    battle->resultLayer->setVisible(false);
    for (auto& [position, button] : battle->substituteButtons)
        button->setVisible(true);
    showSkipButton(skip);
    battle->playback->start();
}

// Outside a battle the factor is 1, so delays keep their full length.
double speed() { return battle ? SPEEDS.at(battle->speed).factor : 1; }

void hideTip() {
    if (battle)
        battle->tip->hide();
}

void popScene() {
    // If another scene lies on top of the battle, nothing is popped.
    if (battle && engine::runningScene() == battle->scene.get())
        commPopScene();
}

void groupfightDataCallback(BuffPacket& packet) {
    if (battle) { // which comes to its end first
        // The message is kept beyond this call, until onClean hands it back here.
        waitingTeamBattle = packet;
        return;
    }
    // This has to open the battle first; if there is none afterwards, the record is dropped
    // unread.
    Groupshouse::fighting();
    if (battle)
        fightDataCallback(packet);
}

} // namespace FightScene
