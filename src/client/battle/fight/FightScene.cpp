#include "client/battle/fight/FightScene.h"

#include "base/common/SoundPlay.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "client/battle/fight/BattleScene.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/player/ScenePlayerManager.h"

namespace FightScene {

namespace {

Weak<BattleScene> battle; // one at a time
std::function<void(int64_t)> leaveCallback;
std::string musicBefore;
int64_t fightMapId = 1003; // the last battle's ground
struct Unasked {
    BuffPacket record;
    void (*open)();
};
std::optional<Unasked> waiting; // for the end of the battle that runs
Instance enteredInstance;

const ForgetsPlayer forgets([] {
    waiting.reset();
    enteredInstance = {};
});

void showUsualResult(FightResultDlg& dialog, const Outcome& outcome) {
    if (outcome.isWon())
        dialog.showWin();
    else
        dialog.showLose();
}

void showOnceTold(FightResultDlg& dialog, const std::function<bool()>& isTold, const std::function<void()>& show,
                  double patience = 3) {
    constexpr double STEP = 0.1;
    if (patience <= 0 || isTold())
        return show();
    dialog.delay(STEP, [=, &dialog] { showOnceTold(dialog, isTold, show, patience - STEP); });
}

// However the scene has gone.
void onClosed() {
    battle = nullptr;
    leaveCallback = nullptr;
    ScenePlayerManager::setIsTurned(true);
    SoundPlay::playMusic(musicBefore);
    later(0, [] {
        engine::textures::removeUnused(); // figures and effects of a battle are many
        if (const auto next = std::exchange(waiting, std::nullopt))
            receiveUnasked(next->record, next->open);
    });
}

} // namespace

void pushScene(std::function<void(int64_t result)> onLeave, std::optional<int64_t> mapId) {
    popScene(); // one battle may lead straight into the next
    ScenePlayerManager::setIsTurned(false);
    musicBefore = SoundPlay::music();
    SoundPlay::sceneSound(SoundPlay::Battle);
    fightMapId = mapId.value_or(fightMapId);
    leaveCallback = std::move(onLeave);
    auto scene = engine::make<BattleScene>(fightMapId);
    scene->onClean(onClosed);
    battle = scene;
    engine::pushScene(scene);
    scene->waitForRecord();
    setResultDlgCallBack(showUsualResult);
}

void setResultDlgCallBack(std::function<void(FightResultDlg& dialog, const Outcome& outcome)> show,
                          std::function<bool()> isTold) {
    auto dialog = FightResultDlg::create();
    setResultDlgCallBack(dialog, [=, shown = dialog.get()](const Outcome& outcome) {
        if (shown->isHide())
            showOnceTold(
                *shown, [=] { return !isTold || !outcome.isWon() || isTold(); }, [=] { show(*shown, outcome); });
    });
}

void setResultDlgCallBack(engine::Ref<engine::Node> layer, std::function<void(const Outcome& outcome)> show) {
    if (battle)
        battle->setResult(std::move(layer), std::move(show));
}

void execErrorBack(const std::string& reason) {
    if (battle)
        battle->closeAfterRefusal(reason);
}

void expectRecord() {
    if (battle)
        battle->expectRecord();
}

void onLeave() {
    Ref<BattleScene> left(battle.get());
    if (!left)
        return;
    if (auto callback = std::exchange(leaveCallback, nullptr); callback && left->result())
        callback(*left->result());
    left->close();
}

void onReplay() {
    if (battle)
        battle->replay();
}

void setInstance(const Instance& entered) { enteredInstance = entered; }
const Instance& instance() { return enteredInstance; }

double speed() { return battle ? battle->speed() : 1; }

void hideTip() {
    if (battle)
        battle->hideTip();
}

void popScene() {
    if (battle)
        battle->close();
}

void receiveUnasked(BuffPacket record, void (*open)()) {
    if (battle) {
        waiting = {std::move(record), open};
        return;
    }
    open();
    if (battle)
        battle->receiveRecord(record);
}

} // namespace FightScene
