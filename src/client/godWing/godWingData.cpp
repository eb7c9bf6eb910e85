#include "client/godWing/godWingData.h"

#include "base/unbuilt.h"

namespace godWingData {

void networkRegister() { unbuilt("godWingData.networkRegister"); }
void wingBeginRequest() { unbuilt("godWingData.wingBeginRequest"); }

} // namespace godWingData
