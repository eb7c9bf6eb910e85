/*
 * Turns each item action into one message: its id, then its fields in the order in which
 * sendRequest gets them. The helpers u8, u16, u32, i16 and str set how each field is written, so
 * their choice and order are the message format and have to agree with the receiver. The functions
 * keep no state and pass values on as they get them, so callers must supply positions and ids that
 * are valid.
 */
#include "base/net/ItemsRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace ItemsRequestHandler {

using namespace NetPacketID;

namespace {

// The enum's numbers go out as they are, Bag as 1 and Warehouse as 2, so renumbering it would
// change the messages.
RequestField kind(Inventory inventory) { return u8(static_cast<int64_t>(inventory)); }

} // namespace

// The target position is signed because -1 may ask for the first free place; the source is
// unsigned and needs the real position of the item. A MoveEnd left at its defaults therefore suits
// only the target.
void SendkMoveItemsPacket(const MoveEnd& from, const MoveEnd& to) {
    sendRequest(kMoveItemsID, kind(from.inventory), u16(from.pos), u32(from.itemId), kind(to.inventory), i16(to.pos),
                u32(to.itemId));
}
void SendDestroyItemsPacket(Inventory inventory, int64_t pos, int64_t itemId) {
    sendRequest(kDestroyItemsID, kind(inventory), u16(pos), u32(itemId));
}
void SendArrangeInventoryPacket(Inventory inventory) { sendRequest(kArrangeInventoryID, kind(inventory)); }
void SendExpandInventoryPacket(Inventory inventory, int64_t slots) {
    sendRequest(kExpandInventoryID, kind(inventory), u16(slots));
}
void SendDressEquipmentPacket(int64_t pos, int64_t itemId, int64_t heroId) {
    sendRequest(kDressEquipmentID, u16(pos), u32(itemId), u16(heroId));
}
// Here the hero comes first and the position last, the reverse of SendDressEquipmentPacket. The
// position is signed for its default of -1.
void SendUndressEquipmentPacket(int64_t heroId, int64_t itemId, int64_t pos) {
    sendRequest(kUndressEquipmentID, u16(heroId), u32(itemId), i16(pos));
}

void SendUseItemPacket(Inventory inventory, int64_t pos, int64_t itemId, UseMode mode) {
    sendRequest(kUseItemID, kind(inventory), u16(pos), u32(itemId), u8(static_cast<int64_t>(mode)));
}
void SendUseMedincePacket(int64_t heroId, int64_t itemId, int64_t potionTempleId, bool buys) {
    sendRequest(kUseMedinceID, u16(heroId), u32(itemId), u32(potionTempleId), u8(buys));
}
void SendCompoundPacket(int64_t scrollId, int64_t scrollTempleId, int64_t equipmentId, bool paysForMissing) {
    // The message ends with this byte, which is 0 for every call.
    constexpr int64_t IS_SAVE = 0;
    sendRequest(kCompoundID, u32(scrollId), u32(scrollTempleId), u32(equipmentId), u8(paysForMissing), u8(IS_SAVE));
}
void SendRefiningPacket(int64_t itemId, int64_t levels) { sendRequest(kRefiningID, u32(itemId), u16(levels)); }
void SendUseNewhandCardPacket(const std::string& code) { sendRequest(kUseNewhandCardID, str(code)); }
void SendSpecialitemsPacket(int64_t value) { sendRequest(KSpecialitemsID, u8(value)); }

// The parameters are npcId, npcType, but the message carries the type first, and SendBuyGoodPacket
// also takes the type first. Both are int64_t, so the compiler does not notice a swap.
void SendCommodityListPacket(int64_t npcId, int64_t npcType) { sendRequest(kCommodityListID, u8(npcType), u16(npcId)); }
void SendBuyGoodPacket(int64_t npcType, int64_t npcId, int64_t commodityId) {
    sendRequest(kBuyGoodID, u8(npcType), u16(npcId), u16(commodityId));
}
void SendSellGoodPacket(int64_t itemId) { sendRequest(kSellGoodID, u32(itemId)); }
void SendBackBuyGoodPacket(int64_t itemId) { sendRequest(kBackBuyGoodID, u32(itemId)); }
void SendBackBuyListPacket(int64_t npcId) { sendRequest(kBackBuyListID, u8(npcId)); } // one byte, here and below
void SendBuyEquipment(int64_t npcType, int64_t npcId, int64_t heroId, int64_t commodityId) {
    // The commodity takes four bytes here but two in SendBuyGoodPacket.
    sendRequest(KbuyEquipmentID, u8(npcType), u16(npcId), u16(heroId), u32(commodityId));
}
void SendMysticalTraderPacket(int64_t npcId, bool paysForNew) {
    sendRequest(kMysticalTraderID, u16(npcId), u8(paysForNew));
}
void SendMysticalBuyRecordPacket(int64_t npcId) { sendRequest(kMysticalBuyRecordID, u8(npcId)); }

void SendShapeshiftChangePacket(int64_t value) { sendRequest(kShapesShiftChangeID, u8(value)); }
void SendShapeshiftUsePacket(int64_t pos, int64_t itemId, const std::string& playerName) {
    // Cards are used from the bag only, so the inventory is fixed and pos is a place in the bag.
    sendRequest(kShapesShiftUseID, kind(Inventory::Bag), u16(pos), u32(itemId), str(playerName));
}
void SendShapeshiftActivePacket(int64_t itemId) { sendRequest(kShapesShiftActiveID, u32(itemId)); }

} // namespace ItemsRequestHandler
