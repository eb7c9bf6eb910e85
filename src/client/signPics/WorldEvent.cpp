#include "client/signPics/WorldEvent.h"

#include "base/common/FunctionConfig.h"
#include "base/common/newFunction.h"
#include "base/staticData/itemTables.h"
#include "base/unbuilt.h"

namespace WorldEvent {

void entLink10() { unbuilt("WorldEvent.entLink10"); }
bool getFirstEvent() { return unbuilt<bool>("WorldEvent.getFirstEvent"); }
void setFirstEvent(bool) { unbuilt("WorldEvent.setFirstEvent"); }
int64_t getHeroID() { return unbuilt<int64_t>("WorldEvent.getHeroID"); }
bool getExistActivity() { return unbuilt<bool>("WorldEvent.getExistActivity"); }

int64_t getParticipateWorldTotal() {
    int64_t total = unbuilt<int64_t>("WorldEvent.colosseumAndHeroesLeft");
    for (const auto* event : commonData::worldEventInfo())
        if (newFunction::judgePlayerFunction(event->wEventId))
            total += std::max<int64_t>(0, FunctionConfig::getRemainCount(event->wEventtype));
    return total;
}

void pushScene() { unbuilt("WorldEvent.pushScene"); }

} // namespace WorldEvent
