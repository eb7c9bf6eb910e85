// The reader of what became of an enchantment.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace enchantPackData {

void receiveEnchantingPack(BuffPacket& packet);

} // namespace enchantPackData
