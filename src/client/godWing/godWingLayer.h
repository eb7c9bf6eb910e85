// The wing screen, and the wings of figures.
#pragma once

#include "engine/node.h"

#include <cstdint>

using engine::Node;
using engine::Ref;

namespace godWingLayer {

Ref<Node> createGodWingAction(int64_t level);
bool getFlashingStatus();
void setFlashingStatus(bool flashing);

} // namespace godWingLayer
