#include "client/city/signPics/WorldEvent.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/challengeTables.h"
#include "base/staticData/itemTables.h"
#include "client/city/signPics/WorldTab.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/arena/arenaLayer.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"

namespace WorldEvent {

namespace {

bool hasEnteredHeroes = false;
const ForgetsPlayer forgets([] { hasEnteredHeroes = false; });

const Hears sweep(playerInfo::events(), Event::Event_HeroicSweep, [] {
    if (std::exchange(hasEnteredHeroes, false))
        createScene();
});

} // namespace

void pushScene() { createScene(); }
void createScene() { showInHub<WorldTab>(); }
void entLink10() { arenaLayer::pushScene(); }

bool getEnterHelper() { return hasEnteredHeroes; }
void setEnterHelper(bool entered) { hasEnteredHeroes = entered; }

int64_t colosseumStagesLeft() {
    const auto fought = abattoirData::getFightOverTab();
    const auto& stages = commonData::getColosseumAllData();
    return std::count_if(stages.begin(), stages.end(), [&](const auto& stage) {
        return stage.second->lvl <= playerInfo::getExpLevel() && !fought.contains(stage.first);
    });
}

int64_t getParticipateWorldTotal() {
    int64_t total = HeroicInstanceRecord::getHeroicInstancePassCount() + colosseumStagesLeft();
    for (const auto* event : commonData::worldEventInfo())
        if (newFunction::judgePlayerFunction(event->wEventId))
            total += std::max<int64_t>(0, FunctionConfig::getRemainCount(event->wEventtype));
    return total;
}

} // namespace WorldEvent
