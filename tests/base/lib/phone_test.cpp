// What the game asks of the phone around it.
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/lib/javaInterface.h"
#include "client/start/login/LocalMsg.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "support/ownFolder.h"
#include "support/phone.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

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
