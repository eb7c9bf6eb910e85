#include "client/backpack/packReceive.h"

#include "base/unbuilt.h"

namespace packReceive {

void receiveRoleFightInfo(BuffPacket&) { unbuilt("packReceive.receiveRoleFightInfo"); }
void receiveUsePotionRecord(BuffPacket&) { unbuilt("packReceive.receiveUsePotionRecord"); }
void receiveGoodInventoryChange(BuffPacket&) { unbuilt("packReceive.receiveGoodInventoryChange"); }
void receiveDestroyItems(BuffPacket&) { unbuilt("packReceive.receiveDestroyItems"); }
void receiveEquipmentChange(BuffPacket&) { unbuilt("packReceive.receiveEquipmentChange"); }
void receiveShapesShiftUse(BuffPacket&) { unbuilt("packReceive.receiveShapesShiftUse"); }
void receiveShapesShiftNotice(BuffPacket&) { unbuilt("packReceive.receiveShapesShiftNotice"); }
void receiveCommodityList(BuffPacket&) { unbuilt("packReceive.receiveCommodityList"); }
void receiveBackBuyList(BuffPacket&) { unbuilt("packReceive.receiveBackBuyList"); }
void receiveMysticalTrader(BuffPacket&) { unbuilt("packReceive.receiveMysticalTrader"); }
void receiveMysticalBuyRecord(BuffPacket&) { unbuilt("packReceive.receiveMysticalBuyRecord"); }

} // namespace packReceive
