// A delayed call that belongs to no scene: whatever runs by then, it comes. What should end with a node is a
// DelayExec() instead.
#pragma once

#include <functional>

void later(double seconds, std::function<void()> fn);
