// What the buttons of the bag do, and those of some item tips.
#pragma once

#include <cstdint>

namespace packClickEvent {

// --- Panels in place of the pack; a second time brings the pack back
void peiYangClick(); // training
void potionClick();
void openDaoJuDian(); // the props merchant

// Of item tips
void usePackPotion(int64_t itemId);
void otherShapesShift(int64_t itemId); // a card for another player, who is asked for by name
void clickBuy(int64_t commodityId);    // what an empty worn slot offers

// --- Tips
void usePackPotion(int64_t itemId);
void otherShapesShift(int64_t itemId); // asks who is to become what the card shows
void clickBuy(int64_t commodityId);    // equipment for the hero who is shown

// --- Leaving the bag
void openDaoJuDian(); // the item merchant's shop
void openStorage();

} // namespace packClickEvent
