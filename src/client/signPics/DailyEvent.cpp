#include "client/signPics/DailyEvent.h"

#include "client/unbuilt.h"

namespace DailyEvent {

void pushScene() { unbuilt("DailyEvent.pushScene"); }

} // namespace DailyEvent
