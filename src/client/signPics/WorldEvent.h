// World events of the activities hub.
#pragma once

#include <cstdint>

namespace WorldEvent {

void entLink10(); // opens the arena
bool getFirstEvent();
void setFirstEvent(bool first);
int64_t getHeroID(); // the city whose heroic instances the player has looked at last, at first the one he is in
void setHeroID(int64_t cityId);
bool getEnterHelper(); // he has gone to them from here, and comes back
void setEnterHelper(bool entered);
void createScene();
bool getExistActivity();
int64_t getParticipateWorldTotal(); // uses left today in all its activities
void pushScene();

} // namespace WorldEvent
