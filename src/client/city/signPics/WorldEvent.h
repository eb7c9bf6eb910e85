// The world tab of the activities hub: what the player has unlocked, with its time and how often he may still do it
// today. Here is also what other screens remember for it.
#pragma once

#include <cstdint>

namespace WorldEvent {

void pushScene();
void createScene(); // the same, when the player comes back to it
void entLink10();   // opens the arena

int64_t getParticipateWorldTotal(); // uses left today in all its activities
int64_t colosseumStagesLeft();      // that his level allows

bool getEnterHelper(); // he has gone to the heroic instances from here, and comes back
void setEnterHelper(bool entered);

} // namespace WorldEvent
