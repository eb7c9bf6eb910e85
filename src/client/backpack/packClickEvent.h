// What the buttons of the bag do, and those of some item tips.
#pragma once

#include <cstdint>

namespace packClickEvent {

// --- Panels in place of the pack; a second time brings the pack back
void peiYangClick(); // training
void potionClick();

// --- Tips
void usePackPotion(int64_t itemId);
void otherShapesShift(int64_t itemId); // asks who is to become what the card shows
void clickBuy(int64_t commodityId);    // equipment for the hero who is shown

// --- Leaving the bag
void openDaoJuDian(); // the item merchant's shop
void openStorage();

} // namespace packClickEvent
