// What the windows of the instances share: the way in, and the stamina that it costs.
#pragma once

#include "base/lib/Common.h"

constexpr int64_t INSTANCE_STAMINA = 5; // each walk and each round of a sweep

void enterInstance(int64_t instanceId); // asks the server; its answer begins the walk

void buyStamina(); // asks first

// The player's stamina, and a button that sells him some. Placed by its lower left corner.
Ref<Node> createStaminaRow();
