// The forge.
#pragma once

namespace equipStrengthenLayer {

void pushScene();
void quickJumpInlayWin();
void quickJumpEnchantWin();
void sendBackpackInfoToPack();
bool preselectAffordable(); // finds an equipment that the player can refine now, and selects it

} // namespace equipStrengthenLayer
