// What comes of it when one horoscope is dropped on another: the better one takes in the other.
#pragma once

#include "client/hero/birthChart/horoscopeData.h"

#include <string>

struct OwnedHoroscope {
    int64_t owner = 0;
    HoroscopeRecord record;
};

struct Swallowing {
    std::string refusal; // "": it can be done
    OwnedHoroscope eater, eaten;
    std::string question;
};
Swallowing swallowing(const OwnedHoroscope& lying, const OwnedHoroscope& dropped);
