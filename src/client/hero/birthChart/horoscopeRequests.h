// What the player asks for with his horoscopes. What comes of it is read by horoscopeData.
#pragma once

#include "client/hero/birthChart/horoscopeData.h"

namespace horoscopeRequests {

void list(int64_t owner); // of a hero or the bag

void field(); // and which envoys are there
void hunt(int64_t envoy);
void callBishop();
void pick(const std::vector<int64_t>& ids); // out of the field; nothing for none
void sell(const std::vector<int64_t>& ids);

void move(int64_t id, int64_t from, int64_t to, int64_t pos);

struct Merge { // the target takes in the others
    int64_t owner = horoscopeData::BAG;
    HoroscopeRecord target; // none: the nebulas of the bag among themselves
    int64_t from = horoscopeData::BAG;
    std::vector<int64_t> sources;
    enum Mode : int64_t { All = 1, Automatic = 2, One = 3 } mode = All;
};
void merge(const Merge& merge);

void buyNebulas(int64_t count);
void exchange(int64_t templateId); // for fragments

} // namespace horoscopeRequests
