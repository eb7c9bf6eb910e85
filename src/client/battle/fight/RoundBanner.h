// The banner at the top of a battle that tells the round.
#pragma once

#include "base/lib/Common.h"

class RoundBanner : public Node {
  public:
    static Ref<RoundBanner> create(int64_t round = 1); // at its place on the screen
    void setRound(int64_t round);
};
