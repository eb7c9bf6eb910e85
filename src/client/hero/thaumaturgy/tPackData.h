// Readers of the talent messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace tPackData {

void receivingInfo(BuffPacket& packet);   // the levels, with the login
void ascensionTalent(BuffPacket& packet); // the answer to an upgrade

} // namespace tPackData
