// No screen opens this yet.
// What the last chest held, and a button to take it all.
#pragma once

#include "base/lib/Common.h"

namespace InstanceTreasureboxDialog {

void createScene(std::function<void()> onPickUp);
void endPackup(); // closes it

} // namespace InstanceTreasureboxDialog
