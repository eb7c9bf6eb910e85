// The weekend's rewards, entered from the city's menu on a Saturday.
#include "base/common/functionIds.h"
#include "base/globals.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/offers/weekendActive/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/escort.h"
#include "localserver/answers/flowers.h"
#include "localserver/answers/weekend.h"
#include "support/city.h"

using namespace NetPacketID;
using GEnum::EFunctionId::WeekendActiveID;
using localserver::Reply;

namespace {

class WeekendTest : public InCity {
  protected:
    void open() {
        localserver::road.convoysSent = 1;
        std::tm saturday{.tm_hour = 12, .tm_mday = 1, .tm_mon = 5, .tm_year = 130};
        engine::clock::setDeviceTime(static_cast<double>(timegm(&saturday)));
        GLOBAL_CONFIG.set("PARENTSTORE", "WEX");
        MenuBottom::rebuildMenuLayerTopPage();
        player.wait(0.5);
        player.tap(*MenuBottom::getMenuItemByID(WeekendActiveID));
        player.until("Hadiah konvoi");
        player.wait(0.3);
    }
};

TEST_F(WeekendTest, GivesWhatWasEarnedOnce) {
    open();
    player.save("weekend");
    EXPECT_TRUE(player.sees(Target("Tuntut").beside("Hadiah konvoi")));
    EXPECT_TRUE(player.sees(Target("Belum layak").beside("Hadiah istimewa")));
    --localserver::garden.bouquets;
    native::BuffPacket request;
    tell(localserver::preparedAnswers().at(kWeekendActiveRequestID)(request).front());
    EXPECT_FALSE(player.sees("Belum layak"));
    player.tap("Hadiah bunga");
    player.until(text("WeekendActive_tip2"));
    player.tap({20, 20});

    player.tap(Target("Tuntut").beside("Hadiah bunga"));
    player.until(text("WeekendActive_tip"));
    EXPECT_TRUE(player.sees(Target("Dituntut").beside("Hadiah bunga")));
    EXPECT_TRUE(localserver::weekend.at(2).isTaken);
    EXPECT_FALSE(localserver::weekend.at(1).isTaken);
}

TEST_F(WeekendTest, ARefusedGiftCanBeClaimedAgain) {
    open();
    player.server.answer(kWeekendActiveDrawID, [](auto&) { return Reply(kWeekendActiveDrawID).u8(1).u8(1).u8(0); });
    for (size_t tries = 1; tries <= 2; ++tries) {
        player.tap(Target("Tuntut").beside("Hadiah konvoi"));
        player.until(text("Signin_Acquire_Fail")); // the bag is full
        EXPECT_EQ(player.sent(kWeekendActiveDrawID).size(), tries);
        EXPECT_FALSE(player.sees(text("WeekendActive_tip")));
        player.wait(3); // the notice goes
    }
}

TEST_F(WeekendTest, LeadsToTheConvoysAndToTheFriends) {
    open();
    player.tap("Iringi");
    player.until(picture("ringescort/title2_background.png"));
    player.tap(picture("btnClose_upSkin.png"));
    open();
    player.tap("Beri bunga");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Hadiah konvoi"));
    player.save("weekend-friends");
}

} // namespace
