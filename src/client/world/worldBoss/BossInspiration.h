// What the player has bought against the boss, until the boss is gone; the head-up display tells of it.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

int64_t inspireValue(); // percent

// --- The session's readers
void receiveInspire(BuffPacket& packet); // one packet tells of all events in which he can be inspired
void receiveInspireEnd(BuffPacket& packet);
