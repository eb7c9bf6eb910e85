// The prize wheel.
#pragma once

namespace sweepstakeLayer {

bool getFlashingStatus();
void setFlashingStatus(bool flashing);
void initResource();
void requestDataSweepstake();

} // namespace sweepstakeLayer
