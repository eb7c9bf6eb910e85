// The wing screen, and the wings of figures.
#pragma once

#include "engine/sectionAnimation.h"

#include <cstdint>

using engine::Ref;

namespace godWingLayer {

Ref<engine::SectionAnimation> createGodWingAction(int64_t level);
bool getFlashingStatus();
void setFlashingStatus(bool flashing);

} // namespace godWingLayer
