/*
 * Passes the name of the reader to unbuilt and leaves both kinds of message unread.
 */
#include "client/equip/enchantPackData.h"

#include "base/unbuilt.h"

namespace enchantPackData {

void receiveEnchantingPack(BuffPacket&) { unbuilt("enchantPackData.receiveEnchantingPack"); }
void receiveExchangePack(BuffPacket&) { unbuilt("enchantPackData.receiveExchangePack"); }

} // namespace enchantPackData
