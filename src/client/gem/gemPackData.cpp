#include "client/gem/gemPackData.h"

#include "client/unbuilt.h"

namespace gemPackData {

void receviedPlayerknapsackPack(BuffPacket&) { unbuilt("gemPackData.receviedPlayerknapsackPack"); }

} // namespace gemPackData
