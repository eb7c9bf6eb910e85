#include "client/pet/petData.h"

#include "base/unbuilt.h"

namespace petData {

void receiveChuZhanOrXiuXi(BuffPacket&) { unbuilt("petData.receiveChuZhanOrXiuXi"); }

} // namespace petData
