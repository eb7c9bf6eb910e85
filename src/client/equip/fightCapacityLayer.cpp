/*
 * Reports the call by name through unbuilt and ignores the number.
 */
#include "client/equip/fightCapacityLayer.h"

#include "client/unbuilt.h"

namespace fightCapacityLayer {

void createLayer(int64_t) { unbuilt("fightCapacityLayer.createLayer"); }

} // namespace fightCapacityLayer
