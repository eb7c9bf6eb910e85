#include "client/backpack/packReceive.h"

#include "client/unbuilt.h"

namespace packReceive {

void receivePartnerInfo(BuffPacket&) { unbuilt("packReceive.receivePartnerInfo"); }
void receiveRoleGoodInfo(BuffPacket&) { unbuilt("packReceive.receiveRoleGoodInfo"); }
void receiveRoleEquipmentInfo(BuffPacket&) { unbuilt("packReceive.receiveRoleEquipmentInfo"); }
void receiveUsePotionRecord(BuffPacket&) { unbuilt("packReceive.receiveUsePotionRecord"); }
void receiveAwardList(BuffPacket&) { unbuilt("packReceive.receiveAwardList"); }
void receiveOnlineStrengthReword(BuffPacket&) { unbuilt("packReceive.receiveOnlineStrengthReword"); }
void receiveShapesShiftChange(BuffPacket&) { unbuilt("packReceive.receiveShapesShiftChange"); }
void receiveShapesShiftUse(BuffPacket&) { unbuilt("packReceive.receiveShapesShiftUse"); }
void receiveShapesShiftNotice(BuffPacket&) { unbuilt("packReceive.receiveShapesShiftNotice"); }
void receiveAdvancePacket(BuffPacket&) { unbuilt("packReceive.receiveAdvancePacket"); }
void receiveUpdatePlayerGold(BuffPacket&) { unbuilt("packReceive.receiveUpdatePlayerGold"); }
void receiveUpdatePlayerDragonCoin(BuffPacket&) { unbuilt("packReceive.receiveUpdatePlayerDragonCoin"); }
void receiveUpdatePlayerHP(BuffPacket&) { unbuilt("packReceive.receiveUpdatePlayerHP"); }
void receiveUpdatePlayerBodyID(BuffPacket&) { unbuilt("packReceive.receiveUpdatePlayerBodyID"); }
void receiveGoodInventoryChange(BuffPacket&) { unbuilt("packReceive.receiveGoodInventoryChange"); }
void receiveDestroyItems(BuffPacket&) { unbuilt("packReceive.receiveDestroyItems"); }
void receiveEquipmentChange(BuffPacket&) { unbuilt("packReceive.receiveEquipmentChange"); }
void receiveCommodityList(BuffPacket&) { unbuilt("packReceive.receiveCommodityList"); }
void receiveBackBuyList(BuffPacket&) { unbuilt("packReceive.receiveBackBuyList"); }
void receiveMysticalTrader(BuffPacket&) { unbuilt("packReceive.receiveMysticalTrader"); }
void receiveMysticalBuyRecord(BuffPacket&) { unbuilt("packReceive.receiveMysticalBuyRecord"); }
void receiveRewoard(BuffPacket&) { unbuilt("packReceive.receiveRewoard"); }
void receiveArenaGiftBag(BuffPacket&) { unbuilt("packReceive.receiveArenaGiftBag"); }
void receiveGetOnlineStrengthReward(BuffPacket&) { unbuilt("packReceive.receiveGetOnlineStrengthReward"); }
void receiveRoleFightInfo(BuffPacket&) { unbuilt("packReceive.receiveRoleFightInfo"); }

} // namespace packReceive
