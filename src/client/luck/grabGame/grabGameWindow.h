// The game of an event: gifts fall, and the player's figure runs to catch them. One run lasts two minutes; the server
// counts the runs of a day and ranks the scores.
#pragma once

#include "native/BuffPacket.h"

namespace grabGameWindow {

bool getFlashingStatus(); // the menu's entry asks for attention until the first look
void setFlashingStatus(bool flashing);
void pushScene();

void receiveScore(native::BuffPacket& packet); // the receipt of a run's score, which is sent until it comes

} // namespace grabGameWindow
