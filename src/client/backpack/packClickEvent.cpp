#include "client/backpack/packClickEvent.h"

#include "base/unbuilt.h"

namespace packClickEvent {

void peiYangClick() { unbuilt("packClickEvent.peiYangClick"); }
void potionClick() { unbuilt("packClickEvent.potionClick"); }
void usePackPotion(int64_t) { unbuilt("packClickEvent.usePackPotion"); }
void otherShapesShift(int64_t) { unbuilt("packClickEvent.otherShapesShift"); }
void clickBuy(int64_t) { unbuilt("packClickEvent.clickBuy"); }
void openDaoJuDian() { unbuilt("packClickEvent.openDaoJuDian"); }
void openStorage() { unbuilt("packClickEvent.openStorage"); }

} // namespace packClickEvent
