// Notices that roll by at their times, as long as the city's clock runs.
#include "base/common/ServerTime.h"
#include "client/city/mainui/serverTimestamp.h"
#include "support/city.h"

using serverTimestamp::RollingNotice;

namespace {

TEST_F(InCity, ANoticeRollsAtItsTimesOnly) {
    auto hasRolled = [&] {
        player.wait(4);
        return player.sees("Naga!");
    };
    int64_t now = ServerTime::getServerTime();
    auto roll = [&](int64_t starts, int64_t ends, int64_t interval) {
        serverTimestamp::setRolliNoticeStatus(RollingNotice{
            .nid = "msg-7", .content = "Naga!", .startingTime = starts, .endTime = ends, .interval = interval});
    };
    roll(now + 2, now + 100, 0);
    EXPECT_FALSE(hasRolled()) << "without an interval";
    roll(now - 100, now, 1);
    EXPECT_FALSE(hasRolled()) << "over";
    roll(now - 100, now + 100, 1000);
    EXPECT_FALSE(hasRolled()) << "between two of its times";
    roll(now, now + 100, 1);
    serverTimestamp::setRolliNoticeStatus("msg-7");
    EXPECT_FALSE(hasRolled()) << "taken back";
    now = ServerTime::getServerTime();
    roll(now - 98, now + 2, 100); // at its end, too
    EXPECT_TRUE(hasRolled());
}

} // namespace
