// Reader of the goals' awards. It listens for the whole session: a late answer counts as well.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace goalsPackData {

void achievePrizePack(BuffPacket& packet);

} // namespace goalsPackData
