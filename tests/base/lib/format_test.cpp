#include "base/lib/format.h"

#include <gtest/gtest.h>

namespace {

TEST(Format, FillsEveryPlaceWithWhateverComes) {
    EXPECT_EQ(format("%s has %d of %s", "Naga", 3.7, 12), "Naga has 3 of 12");
    EXPECT_EQ(format("%d and %s", "15x", 0.5), "15 and 0.5");
    EXPECT_EQ(format("%02d:%02d|%5s|%-5s|%.2f", 7, 125, "ab", "cd", 1.005), "07:125|   ab|cd   |1.00");
    EXPECT_EQ(format("50% off, 100%% of %s", "it"), "50% off, 100% of it");
    EXPECT_EQ(format("%s%s%", "one"), "one%");
    EXPECT_EQ(format("Naik 20% dalam %d hari", 3), "Naik 20% dalam 3 hari");
    EXPECT_EQ(format("%n%p%999999999d", 1).size(), 4U + 100U);
}

} // namespace
