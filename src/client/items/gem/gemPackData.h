// Readers of the gem messages. That of the gem bag reads for the session, the others while the forge is open.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace gemPackData {

void receviedPlayerknapsackPack(BuffPacket& packet);

void refreshGemEquipPack(BuffPacket& packet); // a piece of equipment has other gems
void receviedInlayGemPack(BuffPacket& packet);
void receviedUnloadGemPack(BuffPacket& packet);
void receviedUnLockPack(BuffPacket& packet);
void receviedGemSynthesisPack(BuffPacket& packet);

} // namespace gemPackData
