#include "client/lifeTree/lifeTreeData.h"

#include "client/unbuilt.h"

namespace lifeTreeData {

void receiveLifeTreeLv(BuffPacket&) { unbuilt("lifeTreeData.receiveLifeTreeLv"); }

} // namespace lifeTreeData
