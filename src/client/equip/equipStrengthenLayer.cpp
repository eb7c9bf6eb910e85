/*
 * Reports each way into the forge, and the sending of the backpack, by name through unbuilt; no
 * state is kept between the calls.
 */
#include "client/equip/equipStrengthenLayer.h"

#include "base/unbuilt.h"

namespace equipStrengthenLayer {

void pushScene() { unbuilt("equipStrengthenLayer.pushScene"); }
void jumpInlayWin() { unbuilt("equipStrengthenLayer.jumpInlayWin"); }
void quickJumpInlayWin() { unbuilt("equipStrengthenLayer.quickJumpInlayWin"); }
void quickJumpEnchantWin() { unbuilt("equipStrengthenLayer.quickJumpEnchantWin"); }
void sendBackpackInfoToPack() { unbuilt("equipStrengthenLayer.sendBackpackInfoToPack"); }

} // namespace equipStrengthenLayer
