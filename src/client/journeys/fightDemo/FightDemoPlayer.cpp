#include "client/journeys/fightDemo/FightDemoPlayer.h"

#include "base/UiFrame/screenBanner.h"
#include "base/common/Event.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/journeys/fightDemo/Introduction.h"
#include "engine/audio.h"

namespace FightDemoPlayer {

namespace {

constexpr int64_t FIRST = 1; // 2: the one that a quest starts
int64_t pending = 0;
Weak<Introduction> shown;

void release() { setState(0); }
const ForgetsPlayer forgets(release);

void endFirst() {
    SoundPlay::setLastFile("");
    SoundPlay::citySound(playerInfo::getSceneID());
    showBlackFade(*engine::runningScene());
    release();
    later(0.5, [] {
        playerInfo::dispatchEvent(Event::Event_StoryTold);
        appsFlyer("FightDemoEnd");
    });
}

void endSecond() {
    release();
    playerInfo::dispatchEvent(Event::Event_StoryTold);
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
