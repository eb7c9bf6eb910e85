// The forge.
#pragma once

namespace equipStrengthenLayer {

void pushScene();
void quickJumpInlayWin();
void jumpInlayWin(); // from a gem in the bag
void quickJumpEnchantWin();
void sendBackpackInfoToPack();

} // namespace equipStrengthenLayer
