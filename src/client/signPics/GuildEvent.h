// Guild events of the activities hub.
#pragma once

namespace GuildEvent {

void pushScene();

} // namespace GuildEvent
