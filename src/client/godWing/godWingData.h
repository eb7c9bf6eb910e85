// State and messages of the wings.
#pragma once

namespace godWingData {

void networkRegister();
void wingBeginRequest();

} // namespace godWingData
