// What the buttons of the bag do, and those of some item tips.
#pragma once

#include <cstdint>

namespace packClickEvent {

// --- Panels in place of the pack; a second time brings the pack back
void peiYangClick(); // training
void potionClick();

// --- Potions, for the hero who is shown
void usePackPotion(int64_t itemId);
void potionPanelBtn(int64_t potionTempleId); // for dragon coins when the pack has none

// --- Heroes and the pack
void leaveQiTiXing();                  // the hero who is shown leaves the team, after a question
void btnClearUp();                     // arranges the pack
void otherShapesShift(int64_t cardId); // asks who is to become what the card shows
void clickBuy(int64_t commodityId);    // equipment for the hero who is shown

// --- To other windows; all but the flowers take the bag's place
constexpr const char* Event_OwnFlowers = "Event_OwnFlowers"; // the player wants to see them
void clickFlower();                                          // raises it
void openDaoJuDian();                                        // the item merchant's shop
void openStorage();

} // namespace packClickEvent
