// Readers of items, partners, merchants, currencies and attributes.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace packReceive {

void receivePartnerInfo(BuffPacket& packet);
void receiveRoleGoodInfo(BuffPacket& packet);
void receiveRoleEquipmentInfo(BuffPacket& packet);
void receiveUsePotionRecord(BuffPacket& packet);
void receiveAwardList(BuffPacket& packet);
void receiveOnlineStrengthReword(BuffPacket& packet);
void receiveShapesShiftChange(BuffPacket& packet);
void receiveShapesShiftUse(BuffPacket& packet);
void receiveShapesShiftNotice(BuffPacket& packet);
void receiveAdvancePacket(BuffPacket& packet);
void receiveUpdatePlayerGold(BuffPacket& packet);
void receiveUpdatePlayerDragonCoin(BuffPacket& packet);
void receiveUpdatePlayerHP(BuffPacket& packet);
void receiveUpdatePlayerBodyID(BuffPacket& packet);
void receiveGoodInventoryChange(BuffPacket& packet);
void receiveDestroyItems(BuffPacket& packet);
void receiveEquipmentChange(BuffPacket& packet);
void receiveCommodityList(BuffPacket& packet);
void receiveBackBuyList(BuffPacket& packet);
void receiveMysticalTrader(BuffPacket& packet);
void receiveMysticalBuyRecord(BuffPacket& packet);
void receiveRewoard(BuffPacket& packet);
void receiveArenaGiftBag(BuffPacket& packet);
void receiveGetOnlineStrengthReward(BuffPacket& packet);
void receiveRoleFightInfo(BuffPacket& packet);

} // namespace packReceive
