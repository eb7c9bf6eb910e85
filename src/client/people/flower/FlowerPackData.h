// Readers of the flower messages. Open windows hear of each on a bus of their own.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace FlowerPackData {

void findFlowerPack(BuffPacket& packet);    // raises Event_FindFlower
void flowerRankingPack(BuffPacket& packet); // raises this:
constexpr const char* Event_FlowerRanking = "Event_FlowerRanking";

EventBus& events();

} // namespace FlowerPackData
