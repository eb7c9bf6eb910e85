#include "client/battle/fight/RoundCounter.h"

#include <gtest/gtest.h>

namespace {

// The round that each of these actions falls into.
std::vector<int64_t> rounds(RoundCounter counter, const std::vector<int64_t>& actions) {
    std::vector<int64_t> found;
    for (int64_t position : actions) {
        counter.act(position);
        found.push_back(counter.round());
    }
    return found;
}
using Rounds = std::vector<int64_t>;

TEST(RoundCounter, ARoundBeginsWhenEverybodyHasActedAsOften) {
    EXPECT_EQ(rounds(RoundCounter({1, 2, 11}), {1, 2, 11, 1, 2, 11, 1}), (Rounds{1, 1, 1, 2, 2, 2, 3}));
    EXPECT_EQ(rounds(RoundCounter({1, 11}), {21, 1, 11, 21, 1}), (Rounds{1, 1, 1, 1, 2})) << "pets don't count";
    EXPECT_EQ(rounds(RoundCounter({1, 10, 11}), {1, 11, 1, 11, 1}), (Rounds{1, 1, 1, 1, 1}))
        << "a substitute who never enters keeps the first round";
}

TEST(RoundCounter, TheFallenAndTheStunnedHoldNobodyUp) {
    RoundCounter counter({1, 2, 11});
    counter.act(1);
    counter.fall(2);
    counter.missTurn(11);
    counter.missTurn(11); // it is the same turn
    EXPECT_TRUE(counter.act(1));
    EXPECT_EQ(counter.round(), 2);
    counter.act(11);
    counter.missTurn(11); // he has acted already
    EXPECT_TRUE(counter.act(1));
}

} // namespace
