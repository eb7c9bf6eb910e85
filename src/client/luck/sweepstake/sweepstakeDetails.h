// The rules of the prize wheel.
#pragma once

namespace sweepstakeDetails {

void createScene();

} // namespace sweepstakeDetails
