// Reminders that the phone shows while the game is closed.
#pragma once

#include <cstdint>
#include <string>

namespace LocalMsg {

void addMsg(int64_t delaySeconds, const std::string& content); // nothing when the phone will show the same one already
void startPushTip();                                           // schedules the player's: of his stamina, and of fights
void reg(); // after a login: from now on, going to the background does so

} // namespace LocalMsg
