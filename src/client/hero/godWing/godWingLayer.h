// The wing screen: the nine wings at the left, what the own one adds and its next step at the right (wingPanels.h).
// Also the wings of figures on a map.
#pragma once

#include "engine/sectionAnimation.h"

#include <cstdint>

using engine::Ref;

namespace godWingLayer {

void pushScene(); // godWingData has been told of the wing

// --- What answers change in the open screen
void reflushRightTopView();                                    // what the wing adds
void reflushRightBelowView();                                  // what can be done now
void reCreateRightBelowView();                                 // the same, with the stars of another level
void createPropertyAdd(int64_t from, int64_t to, bool levels); // beside what it adds; see godWingData::addProperty
void showStar(int64_t index);                                  // lights it; from 0
void updateList();                                             // turns to the own wing

Ref<engine::SectionAnimation> createGodWingAction(int64_t level);

// --- Whether the menu's entry blinks, until its first tap
bool getFlashingStatus();
void setFlashingStatus(bool flashing);

} // namespace godWingLayer
