#include "client/battle/fight/RoundCounter.h"

#include <algorithm>

RoundCounter::RoundCounter(const std::vector<int64_t>& positions) {
    for (int64_t position : positions)
        turns_[position] = 0;
}

bool RoundCounter::act(int64_t position) {
    auto own = turns_.find(position);
    bool begins = round_ == 0;
    if (own != turns_.end()) {
        bool isEverybodyDone = own->second > 0 && std::all_of(turns_.begin(), turns_.end(), [&](const auto& other) {
                                   return other.second == own->second;
                               });
        begins = begins || isEverybodyDone;
        ++own->second;
    }
    round_ += begins ? 1 : 0;
    return begins;
}

void RoundCounter::missTurn(int64_t position) {
    if (auto own = turns_.find(position); own != turns_.end() && own->second != round_)
        ++own->second;
}
