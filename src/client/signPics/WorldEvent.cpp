#include "client/signPics/WorldEvent.h"

#include "client/unbuilt.h"

namespace WorldEvent {

void entLink10() { unbuilt("WorldEvent.entLink10"); }
bool getFirstEvent() { return unbuilt<bool>("WorldEvent.getFirstEvent"); }
void setFirstEvent(bool) { unbuilt("WorldEvent.setFirstEvent"); }
int64_t getHeroID() { return unbuilt<int64_t>("WorldEvent.getHeroID"); }
bool getExistActivity() { return unbuilt<bool>("WorldEvent.getExistActivity"); }
int64_t getParticipateWorldTotal() { return unbuilt<int64_t>("WorldEvent.getParticipateWorldTotal"); }
void pushScene() { unbuilt("WorldEvent.pushScene"); }

} // namespace WorldEvent
