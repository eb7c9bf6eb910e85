// What the helper entry of the menu leads to.
#pragma once

#include <cstdint>

namespace menuStatus {

// The helper entry opens the events that call loudest.
bool helperFlashes();
void openHelper();
void followAssistantAward(); // a count has changed: the entry blinks once the next award is in reach

// The entry of the mine war blinks from a lost mine until the player looks.
bool mineCalls();
void setMineCalls(bool calls);

} // namespace menuStatus
