// How a horoscope looks and what is said of it, the same on every screen.
#pragma once

#include "base/lib/Common.h"

namespace commonData {
struct Horoscope;
}
struct HoroscopeRecord;

Color3 nameColorOf(const commonData::Horoscope& kind);

constexpr Size HOROSCOPE_CELL{64, 64};
// Its icon in the middle of a cell, with the name beneath it, and the level of one that somebody owns.
Ref<Node> horoscopeFace(const commonData::Horoscope& kind, bool withLevel = true, Size cell = HOROSCOPE_CELL);

void openHoroscopeTip(const HoroscopeRecord& horoscope, Vec2 point); // with what it has gathered
void openHoroscopeTip(const commonData::Horoscope& kind, Vec2 point);
