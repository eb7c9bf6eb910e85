/*
 * Each function is one call to unbuilt with its own name. setFlashingStatus stores nothing, so
 * getFlashingStatus does not depend on it.
 */
#include "client/sweepstake/sweepstakeLayer.h"

#include "base/unbuilt.h"

namespace sweepstakeLayer {

bool getFlashingStatus() { return unbuilt<bool>("sweepstakeLayer.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("sweepstakeLayer.setFlashingStatus"); }
void initResource() { unbuilt("sweepstakeLayer.initResource"); }
void requestDataSweepstake() { unbuilt("sweepstakeLayer.requestDataSweepstake"); }

} // namespace sweepstakeLayer
