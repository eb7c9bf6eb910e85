#include "client/gem/gemPackData.h"

#include "base/unbuilt.h"

namespace gemPackData {

void receviedPlayerknapsackPack(BuffPacket&) { unbuilt("gemPackData.receviedPlayerknapsackPack"); }

} // namespace gemPackData
