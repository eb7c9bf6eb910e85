// The advancement challenge: some steps of a partner are won in a battle, beside a friend of the player's choice.
#pragma once

#include <cstdint>

namespace advanceScene {

void pushScene();
void popScene();

// Also of the steps without a battle: those are sent with position 1 and supporter 1.
void sendAdvancePacket(int64_t position, int64_t partner, int64_t support);

} // namespace advanceScene
