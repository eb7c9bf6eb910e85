// The daily tab of the activities hub: who the player is, the award for what he has done today, and what he can still
// do. It follows the server's counts while it is open.
#pragma once

namespace DailyEvent {

void pushScene();

} // namespace DailyEvent
