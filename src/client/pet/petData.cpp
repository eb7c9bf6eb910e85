#include "client/pet/petData.h"

#include "client/unbuilt.h"

namespace petData {

void receiveChuZhanOrXiuXi(BuffPacket&) { unbuilt("petData.receiveChuZhanOrXiuXi"); }

} // namespace petData
