#include "client/offers/superValue/CountDown.h"

#include "base/common/ServerTime.h"
#include "support/widgetStage.h"

#include <gtest/gtest.h>

namespace {

TEST(OfferCountdown, CountsByTheClockAndGoesAtTheEnd) {
    WidgetStage player;
    const int64_t now = ServerTime::getLocalTime();
    EXPECT_FALSE(superValueCountDown::create(now)) << "over";
    player.put(superValueCountDown::create(now + 100 * 3600), 300, 300);
    player.put(superValueCountDown::create(now + 10, "lagi %s"), 300, 200);
    EXPECT_TRUE(player.sees("99:59:59"));
    EXPECT_TRUE(player.sees("lagi 00:00:09"));
    player.wait(8.5);
    EXPECT_TRUE(player.sees("lagi 00:00:01"));
    player.wait(2);
    EXPECT_FALSE(player.sees("lagi"));
}

} // namespace
