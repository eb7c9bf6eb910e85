// The combat-power window.
#pragma once

namespace fightingLayer {

void pushScene();

} // namespace fightingLayer
