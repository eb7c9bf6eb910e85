#include "client/godWing/godWingData.h"

#include "client/unbuilt.h"

namespace godWingData {

void networkRegister() { unbuilt("godWingData.networkRegister"); }
void wingBeginRequest() { unbuilt("godWingData.wingBeginRequest"); }

} // namespace godWingData
