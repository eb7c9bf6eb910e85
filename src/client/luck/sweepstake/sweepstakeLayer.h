// The prize wheel. It turns for free, for a ticket or for dragon coins. The city's menu and the tickets in the bag lead
// here.
#pragma once

namespace sweepstakeLayer {

bool getFlashingStatus(); // the menu's entry asks for attention until the first look
void setFlashingStatus(bool flashing);
void requestDataSweepstake(); // asks for the prizes, then opens the wheel

} // namespace sweepstakeLayer
