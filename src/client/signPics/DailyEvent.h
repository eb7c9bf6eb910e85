// The activities hub and its daily tab.
#pragma once

namespace DailyEvent {

void pushScene();

} // namespace DailyEvent
