// What a heroic instance costs and brings, over its tile: its name, the stamina, the rewards and the last rating.
#pragma once

#include "client/journeys/instance/instanceData.h"

// Placed by its lower left corner.
Ref<Node> createInstanceTip(const instanceData::InstanceRecord& instance, std::function<void()> onClose);
