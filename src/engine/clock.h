// The device's clock and zone, and the time that the frames have taken. Tests set all of them.
#pragma once

#include <cstdint>
#include <ctime>
#include <optional>

namespace engine::clock {

double deviceTime();                                // seconds since the epoch; goes on evenly, also when it is set
int64_t deviceSeconds();                            // the same, whole
int64_t zoneOffset(std::optional<int64_t> at = {}); // of the device, east of UTC, in seconds; otherwise now
std::tm local(int64_t seconds);                     // the wall clock of the device's zone

double frameTime(); // the sum of all frames since the start, in seconds: never jumps back

// From now on the device's clock stands at this moment and goes only with the frames.
void setDeviceTime(double secondsSinceEpoch);
void setZoneOffset(int64_t seconds);

void advance(double seconds); // the loop's

} // namespace engine::clock
