// Which round a battle is in. The record only lists actions; a new round begins with whoever acts once more while
// everybody else on the field has acted as often as he.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

class RoundCounter {
  public:
    explicit RoundCounter(const std::vector<int64_t>& positions); // of all fighters, the substitutes included

    int64_t round() const { return round_; } // 0 until somebody acts

    bool act(int64_t position);      // true when a round begins. Pets begin the first one only
    void missTurn(int64_t position); // a stunned fighter counts as having acted in this round
    void fall(int64_t position) { turns_.erase(position); }

  private:
    std::map<int64_t, int64_t> turns_; // taken, by position
    int64_t round_ = 0;
};
