#include "client/signPics/WorldEvent.h"

#include "base/common/FunctionConfig.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/itemTables.h"
#include "base/unbuilt.h"
#include "client/arena/arenaLayer.h"
#include "client/instance/HeroicInstanceRecord.h"

namespace WorldEvent {

namespace {
int64_t heroCity = 0;
bool enteredHeroes = false;
const ForgetsPlayer forgets([] {
    heroCity = 0;
    enteredHeroes = false;
});
} // namespace

int64_t getHeroID() { return heroCity != 0 ? heroCity : heroCity = playerInfo::getSceneID(); }
void setHeroID(int64_t cityId) { heroCity = cityId; }
bool getEnterHelper() { return enteredHeroes; }
void setEnterHelper(bool entered) { enteredHeroes = entered; }

void entLink10() { arenaLayer::pushScene(); }
bool getFirstEvent() { return unbuilt<bool>("WorldEvent.getFirstEvent"); }
void setFirstEvent(bool) { unbuilt("WorldEvent.setFirstEvent"); }
void createScene() { unbuilt("WorldEvent.createScene"); }
bool getExistActivity() { return unbuilt<bool>("WorldEvent.getExistActivity"); }

int64_t getParticipateWorldTotal() {
    int64_t total = HeroicInstanceRecord::getHeroicInstancePassCount() + unbuilt<int64_t>("WorldEvent.colosseumLeft");
    for (const auto* event : commonData::worldEventInfo())
        if (newFunction::judgePlayerFunction(event->wEventId))
            total += std::max<int64_t>(0, FunctionConfig::getRemainCount(event->wEventtype));
    return total;
}

void pushScene() { unbuilt("WorldEvent.pushScene"); }

} // namespace WorldEvent
