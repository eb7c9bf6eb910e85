#include "client/signPics/GuildEvent.h"

#include "client/unbuilt.h"

namespace GuildEvent {

void pushScene() { unbuilt("GuildEvent.pushScene"); }

} // namespace GuildEvent
