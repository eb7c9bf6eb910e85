// The forge.
#pragma once

namespace equipStrengthenLayer {

void pushScene();
void quickJumpInlayWin();
void quickJumpEnchantWin();
void sendBackpackInfoToPack();

} // namespace equipStrengthenLayer
