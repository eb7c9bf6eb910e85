// World events of the activities hub.
#pragma once

#include <cstdint>

namespace WorldEvent {

void entLink10(); // opens the arena
bool getFirstEvent();
void setFirstEvent(bool first);
int64_t getHeroID();
bool getExistActivity();
int64_t getParticipateWorldTotal(); // uses left today in all its activities
void pushScene();

} // namespace WorldEvent
