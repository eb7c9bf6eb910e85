// Readers of items, partners, merchants, currencies and attributes.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace packReceive {

// --- Heroes. The list that follows a login opens the main city.
void receivePartnerInfo(BuffPacket& packet);
void receiveUpdatePlayerHP(BuffPacket& packet);
void receiveUpdatePlayerBodyID(BuffPacket& packet);
void receiveAdvancePacket(BuffPacket& packet);
void receiveRoleFightInfo(BuffPacket& packet);

// --- What the player owns
void receiveUpdatePlayerGold(BuffPacket& packet);
void receiveUpdatePlayerDragonCoin(BuffPacket& packet);
void receiveRoleGoodInfo(BuffPacket& packet);
void receiveRoleEquipmentInfo(BuffPacket& packet);
void receiveUsePotionRecord(BuffPacket& packet);
void receiveGoodInventoryChange(BuffPacket& packet);
void receiveDestroyItems(BuffPacket& packet);
void receiveEquipmentChange(BuffPacket& packet);

// --- Awards that wait
void receiveAwardList(BuffPacket& packet);
void receiveRewoard(BuffPacket& packet);
void receiveArenaGiftBag(BuffPacket& packet);
void receiveOnlineStrengthReword(BuffPacket& packet);
void receiveGetOnlineStrengthReward(BuffPacket& packet);

// --- Transformations by a card
void receiveShapesShiftChange(BuffPacket& packet);
void receiveShapesShiftUse(BuffPacket& packet);
void receiveShapesShiftNotice(BuffPacket& packet);

// --- Merchants
void receiveCommodityList(BuffPacket& packet);
void receiveBackBuyList(BuffPacket& packet);
void receiveMysticalTrader(BuffPacket& packet);
void receiveMysticalBuyRecord(BuffPacket& packet);

} // namespace packReceive
