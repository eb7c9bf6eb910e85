#include "client/signPics/DailyEvent.h"

#include "base/unbuilt.h"

namespace DailyEvent {

void pushScene() { unbuilt("DailyEvent.pushScene"); }

} // namespace DailyEvent
