#include "client/start/fightDemo/FightDemoPlayer.h"

#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/start/fightDemo/Introduction.h"
#include "engine/audio.h"

namespace FightDemoPlayer {

namespace {

constexpr int64_t FIRST = 1, SECOND = 2;
int64_t pending = 0;
Weak<Introduction> shown;

void release() { setState(0); }
const ForgetsPlayer forgets(release);

// To the quest that comes next.
void openTaskWindow() {
    if (playerInfo::getAccpetTaskID() == 0)
        taskAutomaticLayer::setDirecting(true);
    taskAutomaticLayer::createTaskNewGuide();
    if (int64_t npc = taskAutomaticLayer::getNpcID())
        MainScene::FindTarger(npc);
}

void endFirst() {
    SoundPlay::setLastFile("");
    SoundPlay::citySound(playerInfo::getSceneID());
    showBlackFade(*engine::runningScene());
    release();
    later(0.5, [] {
        openTaskWindow();
        appsFlyer("FightDemoEnd");
    });
}

void endSecond() {
    release();
    openTaskWindow();
    appsFlyer("SecondFightEnd");
}

} // namespace

int64_t getState() { return pending; }

void setState(int64_t state) {
    pending = state;
    hideScreenNotices(state != 0);
}

void isShowFight() {
    if (pending == 0 || shown)
        return;
    const bool isFirst = pending == FIRST;
    if (isFirst)
        engine::audio::stopMusic();
    appsFlyer(isFirst ? "FightDemoStart" : "SecondFightStart");
    shown = isFirst ? playFirstIntroduction(endFirst) : playSecondIntroduction(endSecond);
}

} // namespace FightDemoPlayer
