// The guild tab of the activities hub: what the player's guild has reached the level for, and what of it runs now.
#pragma once

namespace GuildEvent {

void pushScene();

} // namespace GuildEvent
