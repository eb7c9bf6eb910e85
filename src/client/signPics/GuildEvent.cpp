#include "client/signPics/GuildEvent.h"

#include "base/unbuilt.h"

namespace GuildEvent {

void pushScene() { unbuilt("GuildEvent.pushScene"); }

} // namespace GuildEvent
