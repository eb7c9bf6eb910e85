#include "client/people/chat/MenuAntiAddiction.h"

#include "support/widgetStage.h"

TEST(MenuAntiAddictionTest, WarnsMoreTheLongerThePlayerIsOnline) {
    WidgetStage player;
    struct {
        int64_t seconds;
        const char* time;
        const char* warning; // its key
    } cases[] = {{59, "0 jam 0 minit 59 saat", ""},
                 {3599, "0 jam 59 minit 59 saat", ""},
                 {3600, "1 jam 0 minit 0 saat", "AntiAddiction_TIP1"},
                 {7200, "2 jam 0 minit 0 saat", "AntiAddiction_TIP2"},
                 {10800, "3 jam 0 minit 0 saat", "AntiAddiction_TIP3"},
                 {12600, "3 jam 30 minit 0 saat", "AntiAddiction_TIP4"},
                 {17999, "4 jam 59 minit 59 saat", "AntiAddiction_TIP4"},
                 {18000, "5 jam 0 minit 0 saat", "AntiAddiction_TIP5"},
                 {90061, "25 jam 1 minit 1 saat", "AntiAddiction_TIP5"}};
    for (auto& expected : cases) {
        MenuAntiAddiction::setAntiAddictionData({.onlineTime = expected.seconds});
        EXPECT_EQ(MenuAntiAddiction::getStr(), std::string("Anda telah bermain selama ") + expected.time + "." +
                                                   (*expected.warning ? text(expected.warning) : ""));
    }
}
