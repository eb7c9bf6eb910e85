#include "client/city/signPics/WorldEvent.h"

#include "base/common/FunctionConfig.h"
#include "base/common/newFunction.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/challengeTables.h"
#include "base/staticData/itemTables.h"
#include "client/city/signPics/WorldTab.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/arena/arenaLayer.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"

namespace WorldEvent {

namespace {

struct State {
    int64_t heroCity = 0;
    bool enteredHeroes = false, activityExists = false;
} state;
const ForgetsPlayer forgets([] { state = {}; });

} // namespace

void pushScene() { createScene(); }
void createScene() { showInHub<WorldTab>(); }
void entLink10() { arenaLayer::pushScene(); }

int64_t getHeroID() { return state.heroCity != 0 ? state.heroCity : state.heroCity = playerInfo::getSceneID(); }
void setHeroID(int64_t cityId) { state.heroCity = cityId; }
bool getEnterHelper() { return state.enteredHeroes; }
void setEnterHelper(bool entered) { state.enteredHeroes = entered; }
bool getExistActivity() { return state.activityExists; }
void setExistActivity(bool exists) { state.activityExists = exists; }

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
