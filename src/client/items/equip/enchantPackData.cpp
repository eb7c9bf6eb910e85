#include "client/items/equip/enchantPackData.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/resultText.h"
#include "client/items/equip/equipStrengthenLayer.h"

namespace enchantPackData {

void receiveEnchantingPack(BuffPacket& packet) {
    enum Result : int64_t { Done = 0, TooPoor = 6, NoStardust = 17 };
    int64_t result = packet.ReadUInt8(), itemId = packet.ReadUInt32();
    if (result == TooPoor)
        return showMessage(text("PackDataProxy_tipLackOfMoney"));
    if (result == NoStardust)
        return showMessage(text("Enchant_Stardust_Insufficient"));
    if (result != Done)
        return sayRefused();
    equipStrengthenLayer::changeWorn(itemId, [](GoodRecord& worn) { ++worn.enchantingLevel; });
    showMessage(text("Enchant_Success"));
}

} // namespace enchantPackData
