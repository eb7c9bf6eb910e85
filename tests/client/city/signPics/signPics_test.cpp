// The guide to the activities: three tabs over one list.
#include "base/common/GameString.h"
#include "client/city/signPics/SignPics.h"
#include "support/city.h"

namespace {

TEST_F(InCity, AGuideListsTheActivities) {
    SignPics::initAndPush();
    player.wait(0.3);
    player.save("activity-guide");
    EXPECT_TRUE(player.sees(text("SignPicsTitle_duel")));
    player.tap(text("SignPicsBtn_dare"));
    player.tap(text("SignPicsTab_task"));
    EXPECT_FALSE(player.sees(text("SignPicsTitle_duel")));
    player.tap(text("SignPicsTab_world"));
    EXPECT_TRUE(player.sees(text("SignPicsTitle_duel")));
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Lela");
}

} // namespace
