// Readers of items, partners, merchants, currencies and attributes. They change the data, then say to the open
// inventory screen what to show (openInventory.h).
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace packReceive {

// --- What the player owns: whole lists, then what changes in them
void receiveRoleGoodInfo(BuffPacket& packet);
void receiveRoleEquipmentInfo(BuffPacket& packet);
void receiveUsePotionRecord(BuffPacket& packet);
void receiveGoodInventoryChange(BuffPacket& packet);
void receiveEquipmentChange(BuffPacket& packet);

// --- What became of a request, and with some of them what has changed
void receiveDestroyItems(BuffPacket& packet);
void receiveExpandInventory(BuffPacket& packet);
void receiveUsePotion(BuffPacket& packet);

// --- The same where the changes have come before it. These are for the screen that asks, while it is open
// (kit/readWhile.h).
void receiveMoveItems(BuffPacket& packet);
void receiveArrangeInventory(BuffPacket& packet);
void receiveDressEquipment(BuffPacket& packet);
void receiveUndressEquipment(BuffPacket& packet);
void receiveLiBaoOpen(BuffPacket& packet);
void receiveCompound(BuffPacket& packet);
void receiveRandomBox(BuffPacket& packet);
void ReceiveSpecialitems(BuffPacket& packet);
void packRoll(); // turns the pack to the page where the last change has put something

// --- Heroes
void receivePartnerInfo(BuffPacket& packet);
void showTeam(const std::vector<int64_t>& before); // who was in it before that list: tavern and bag follow
void awaitHero(int64_t templateId, bool joins);    // before he is asked to join the team, or to leave it
void receiveHeroAnswer(BuffPacket& packet);        // to that; who has come or gone, the list tells
void receiveUpdatePlayerHP(BuffPacket& packet);
void receiveUpdatePlayerBodyID(BuffPacket& packet);
void receiveAdvancePacket(BuffPacket& packet);
void receiveRoleFightInfo(BuffPacket& packet);
void updateCombatVal(); // asks for the combat power of the hero who is shown

// --- Currencies and awards that wait
void receiveUpdatePlayerGold(BuffPacket& packet);
void receiveUpdatePlayerDragonCoin(BuffPacket& packet);
void receiveAwardList(BuffPacket& packet); // one that was claimed has left it
void receiveRewoard(BuffPacket& packet);   // the answer to a claim
void receiveArenaGiftBag(BuffPacket& packet);
void receiveOnlineStrengthReword(BuffPacket& packet);
void receiveGetOnlineStrengthReward(BuffPacket& packet);

// --- Transformations by a card
constexpr const char* Event_Shapeshift = "Event_Shapeshift"; // the player has become something else, or himself again
void receiveShapesShiftChange(BuffPacket& packet);
void receiveShapesShiftUse(BuffPacket& packet);
void receiveShapesShiftActive(BuffPacket& packet);
void receiveShapesShiftNotice(BuffPacket& packet);

// --- Merchants
void receiveCommodityList(BuffPacket& packet);
void receiveBackBuyList(BuffPacket& packet);
void receiveBuyGood(BuffPacket& packet); // what was bought comes with the changes
void receiveSellGood(BuffPacket& packet);
void receiveBackBuyGood(BuffPacket& packet);
void receiveMysticalTrader(BuffPacket& packet);
void receiveMysticalBuyRecord(BuffPacket& packet);

} // namespace packReceive
