// What the game asks of the phone around it.
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/lib/LocalMsg.h"
#include "base/lib/javaInterface.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "support/ownFolder.h"
#include "support/phone.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <regex>

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class PhoneTest : public testing::Test {
  protected:
    const OwnFolder folder;
    native::phone::ScriptedShell* phone = takePhone();

    PhoneTest() {
        engine::files::setWritableRoot(folder.path);
        engine::clock::setDeviceTime(1'400'000'000);
        Record::Init();
    }
};

TEST_F(PhoneTest, SchedulesAnEqualReminderOnce) {
    PLATFORM = 5;
    LocalMsg::addMsg(3600, "Stamina penuh");
    engine::clock::advance(1800); // the player has come back, and leaves again
    Record::Init();               // or has started the game anew
    LocalMsg::addMsg(1801, "Stamina penuh");
    EXPECT_EQ(phone->calls.size(), 1U);
    LocalMsg::addMsg(1800, "Perang kem");
    LocalMsg::addMsg(7200, "Stamina penuh"); // he has spent some meanwhile
    EXPECT_EQ(phone->calls.size(), 3U);
    engine::clock::advance(86400);
    LocalMsg::addMsg(1800, "Perang kem");
    EXPECT_EQ(phone->calls.size(), 4U);
}

TEST_F(PhoneTest, RemindsThePlayerOfStaminaAndFights) {
    constexpr int64_t HOUR = 3600, DAY = 24 * HOUR, MIDNIGHT = 1'400'025'600;
    auto remindersAt = [&](double hour, int64_t stamina) {
        phone->calls.clear();
        Record::setString("LocalMsg_Scheduled", "");
        engine::clock::setDeviceTime(MIDNIGHT + static_cast<int64_t>(hour * HOUR));
        playerInfo::setActionPoint(stamina);
        LocalMsg::startPushTip();
        std::vector<int64_t> delays;
        for (const std::string& call : phone->calls)
            if (std::smatch delay; std::regex_search(call, delay, std::regex("delay=(\\d+)")))
                delays.push_back(std::stoll(delay[1]));
        return delays;
    };
    constexpr int64_t LATE_MINUTES = 5 * 60; // fights are told of five minutes before
    EXPECT_THAT(remindersAt(13, 200),
                ElementsAre(DAY - LATE_MINUTES, 2 * DAY - LATE_MINUTES, 3 * DAY - LATE_MINUTES, 6 * HOUR - LATE_MINUTES,
                            DAY + 6 * HOUR - LATE_MINUTES, 2 * DAY + 6 * HOUR - LATE_MINUTES, 7 * HOUR - LATE_MINUTES,
                            DAY + 7 * HOUR - LATE_MINUTES, 2 * DAY + 7 * HOUR - LATE_MINUTES));

    Record::setBool("Push_BossFight", false);
    Record::setBool("Push_CampFight", false);
    EXPECT_THAT(remindersAt(21, 190), ElementsAre(12 * HOUR)); // not at night
    EXPECT_THAT(remindersAt(10, 180), ElementsAre(2 * HOUR));
    EXPECT_THAT(remindersAt(10, 0), ElementsAre(23 * HOUR));
    Record::setBool("Push_FullOfEnergy", false);
    EXPECT_THAT(remindersAt(10, 0), ElementsAre());
}

TEST_F(PhoneTest, CallsTheClassesOfEachPlatform) {
    struct {
        int64_t platform;
        const char *parentStore, *reminder, *page;
    } cases[] = {{3, "", "notify/LocalNotiInterface.notify", "util/ViewUtil.openBrowser"},
                 {3, "P-Vesk", "push/LocalPushInterface.notify", "util/ViewUtil.openBrowser"},
                 {4, "", "LocalNotiInterface.notify", "OSTool.openUrl"}};
    for (const auto& [platform, parentStore, reminder, page] : cases) {
        PLATFORM = platform;
        GLOBAL_CONFIG.set("PARENTSTORE", parentStore);
        phone->calls.clear();
        LocalMsg::addMsg(60, std::string("Naga ") + reminder);
        javaInterface::callBqmCustomerService("https://forum");
        EXPECT_THAT(phone->calls, ElementsAre(AllOf(HasSubstr(reminder), HasSubstr("60")),
                                              AllOf(HasSubstr(page), HasSubstr("https://forum"))));
    }
    phone->calls.clear();
    javaInterface::openBrowserAndExit("https://forum"); // Android's alone
    javaInterface::callBqmCustomerService("javascript:alert(1)");
    javaInterface::callBqmCustomerService(); // no contact page is set
    EXPECT_TRUE(phone->calls.empty());
}

} // namespace
