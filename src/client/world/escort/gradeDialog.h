// The player's next convoy: which grade it has, what that earns, and what dragon coins change about it.
#pragma once

#include <functional>

void openGradeDialog(std::function<void()> onStart); // which also closes it
