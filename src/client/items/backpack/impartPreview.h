// What a partner has grown by, and what would be his after an impart: at least half of what the other one has.
#pragma once

#include "client/items/backpack/trainingData.h"

namespace impartPreview {

using trainingData::Attributes;

struct Growth {
    int64_t level = 0, advancedLevel = 0;
    Attributes foundation{}, training{}, potions{}, total{};
};

Growth of(int64_t partner);
Growth after(int64_t source, int64_t target);                      // of the target
bool isWorthwhile(int64_t source, int64_t target, bool isPerfect); // a perfect impart may pass on all of it

} // namespace impartPreview
