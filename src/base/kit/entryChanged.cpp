#include "base/kit/entryChanged.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"

void entryChanged(int64_t id) { playerInfo::dispatchEvent(Event::Event_Entry, id); }
