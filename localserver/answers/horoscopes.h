// The player's horoscopes, as household.h has his items; each login starts them afresh.
#pragma once

#include "client/hero/birthChart/horoscopeData.h"
#include "localserver/answers/household.h"

namespace localserver {

struct Sky {
    std::map<int64_t, horoscopeData::Horoscopes> owned; // by hero, 0 for the bag
    std::vector<HoroscopeRecord> field;
    int64_t envoys = 1; // a bit for each that is open
    int64_t fragments = 45;
    int64_t freeHunts = 5, bishopCalls = 3; // that are left today
    int64_t lastId = 400;

    HoroscopeRecord make(int64_t templateId);
};
inline Sky sky;
std::optional<Reply> giveHoroscope(int64_t templateId); // and tells of it; none when their bag is full
Replies skyToday();                                     // what is left of the day's hunts and calls

} // namespace localserver
