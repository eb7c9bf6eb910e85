// The delayed call and the small shared values of the L family.
#pragma once

#include "base/lib/Common.h"

constexpr Vec2 PT0{0, 0};
constexpr Vec2 PT05{0.5F, 0.5F};
constexpr Rect R0{}; // as the source of a 9-slice: the whole picture

// Calls once, on a frame, after so many seconds. The call belongs to the node, else to the scene that runs now, and
// is dropped with it.
void DelayExec(std::function<void()> fn, double seconds = 0, Node* node = nullptr);

void ScaleNode(Node& node); // to the height of the screen
