#include "client/lifeTree/lifeTreeData.h"

#include "base/unbuilt.h"

namespace lifeTreeData {

void receiveLifeTreeLv(BuffPacket&) { unbuilt("lifeTreeData.receiveLifeTreeLv"); }

} // namespace lifeTreeData
