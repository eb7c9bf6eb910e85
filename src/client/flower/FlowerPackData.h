// Readers of the flower messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace FlowerPackData {

void findFlowerPack(BuffPacket& packet);
void flowerRankingPack(BuffPacket& packet);

} // namespace FlowerPackData
