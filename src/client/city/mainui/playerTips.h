// What the head-up display opens on a tap: the exact amounts of what the player owns, and the transformation that runs.
#pragma once

#include "engine/geometry.h"

namespace playerTips {

void showCurrencies(engine::Vec2 screenPoint);
void showShapeshift(engine::Vec2 screenPoint);

} // namespace playerTips
