// State of the life tree.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace lifeTreeData {

void receiveLifeTreeLv(BuffPacket& packet);

} // namespace lifeTreeData
