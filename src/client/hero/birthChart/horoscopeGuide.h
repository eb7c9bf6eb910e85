// The novice guide of the horoscopes, from the first hunt to the first one worn and back to the city:
//
//     0 → 1 an envoy   1 → 2 he is asked   2 → 3 picking up   3 → 4 the bag   4 → 5 it opens
//     5 → 6 a horoscope in it   6 → 7 put on with two taps   7 → 8 → 9 back out
#pragma once

#include "base/lib/Common.h"

namespace horoscopeGuide {

void begin(); // when the feature has just been opened
void end();
bool isAt(int64_t step);
bool pass(int64_t from, int64_t to); // false, and nothing changes, when it is elsewhere

enum class From { Left, Below };
void pointAt(Node& button, From from = From::Left, const std::string& words = "");

} // namespace horoscopeGuide
