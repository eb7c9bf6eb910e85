// For a button that a tap has changed, as "begin" to "stop", or put where another one lay, or that opens something
// which takes a moment, as a phone's pay screen: the second half of a double tap leaves it alone.
// It rests wherever the last tap was; touches::screenChanged() guards the place of that tap, whatever lies there now.
#pragma once

#include "engine/node.h"

inline void restAfterTap(engine::Node& button) {
    constexpr double DOUBLE_TAP = 0.3;
    button.setTouchEnabled(false);
    button.delay(DOUBLE_TAP, [&button] { button.setTouchEnabled(true); });
}
