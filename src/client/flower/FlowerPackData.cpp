#include "client/flower/FlowerPackData.h"

#include "base/unbuilt.h"

namespace FlowerPackData {

void findFlowerPack(BuffPacket&) { unbuilt("FlowerPackData.findFlowerPack"); }
void flowerRankingPack(BuffPacket&) { unbuilt("FlowerPackData.flowerRankingPack"); }

} // namespace FlowerPackData
