// Readers of the enchant messages.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace enchantPackData {

void receiveEnchantingPack(BuffPacket& packet); // while the forge is open
void receiveExchangePack(BuffPacket& packet);   // while stardust is on offer

} // namespace enchantPackData
