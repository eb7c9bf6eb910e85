// Writers of the item messages. Positions count from 0; -1 stands for the first free one.
#pragma once

#include <cstdint>
#include <string>

enum class Inventory : int64_t { Bag = 1, Warehouse = 2 }; // as the messages number them
enum class UseMode : int64_t { One = 0, WholeStack = 1 };

namespace ItemsRequestHandler {

// --- Bag, warehouse and worn equipment
struct MoveEnd {
    Inventory inventory = Inventory::Bag;
    int64_t pos = -1;
    int64_t itemId = 0; // that lies there
};
void SendkMoveItemsPacket(const MoveEnd& from, const MoveEnd& to);
void SendDestroyItemsPacket(Inventory inventory, int64_t pos, int64_t itemId);
void SendArrangeInventoryPacket(Inventory inventory);
void SendExpandInventoryPacket(Inventory inventory, int64_t slots);
void SendDressEquipmentPacket(int64_t pos, int64_t itemId, int64_t heroId);
void SendUndressEquipmentPacket(int64_t heroId, int64_t itemId, int64_t pos = -1);

// --- Using and making things
void SendUseItemPacket(Inventory inventory, int64_t pos, int64_t itemId, UseMode mode = UseMode::One);
void SendUseMedincePacket(int64_t heroId, int64_t itemId, int64_t potionTempleId, bool buys);
void SendCompoundPacket(int64_t scrollId, int64_t scrollTempleId, int64_t equipmentId, bool paysForMissing);
void SendRefiningPacket(int64_t itemId, int64_t levels);
void SendUseNewhandCardPacket(const std::string& code);
void SendSpecialitemsPacket(int64_t value);

// --- Merchants
void SendCommodityListPacket(int64_t npcId, int64_t npcType);
void SendBuyGoodPacket(int64_t npcType, int64_t npcId, int64_t commodityId);
void SendSellGoodPacket(int64_t itemId);
void SendBackBuyGoodPacket(int64_t itemId);
void SendBackBuyListPacket(int64_t npcId);
void SendBuyEquipment(int64_t npcType, int64_t npcId, int64_t heroId, int64_t commodityId);
void SendMysticalTraderPacket(int64_t npcId, bool paysForNew);
void SendMysticalBuyRecordPacket(int64_t npcId);

// --- Transformation cards
void SendShapeshiftChangePacket(int64_t value); // 0: its time is over, 1: the player ends it
void SendShapeshiftUsePacket(int64_t pos, int64_t itemId, const std::string& playerName);
void SendShapeshiftActivePacket(int64_t itemId);

} // namespace ItemsRequestHandler
