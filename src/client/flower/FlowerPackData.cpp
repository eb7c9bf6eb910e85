#include "client/flower/FlowerPackData.h"

#include "client/unbuilt.h"

namespace FlowerPackData {

void findFlowerPack(BuffPacket&) { unbuilt("FlowerPackData.findFlowerPack"); }
void flowerRankingPack(BuffPacket&) { unbuilt("FlowerPackData.flowerRankingPack"); }

} // namespace FlowerPackData
