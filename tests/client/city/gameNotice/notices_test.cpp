// What the server and the publisher announce.
#include "base/common/Record.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/offers/vip/areaNoticeScene.h"
#include "client/offers/vip/noticeWindow.h"
#include "client/start/login/loginLayer.h"
#include "engine/clock.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class Notices : public InCity {
  protected:
    void announce(const std::string& words) { tell(Reply(mNoticeForthwithPublish).text(words).text("")); }
    void roll(const std::string& id, const std::string& words, int64_t start, int64_t end, int64_t interval) {
        tell(Reply(mNoticeLoopUpdate).text(id).text(words).text("").u32(start).u32(end).u32(interval));
    }
};

TEST_F(Notices, BreakLinesOnlyWhereTheirTagDoes) {
    const std::pair<const char*, const char*> cases[] = {{"satu\n<br />dua", "satu\ndua"},
                                                         {"satu\ndua", "satudua"},
                                                         {"<p>satu<br/><BR />", "<p>satu<br/><BR />"},
                                                         {"", ""}};
    for (auto [notice, shown] : cases)
        EXPECT_EQ(noticeScene::parseHtmlTag(notice), shown);
}

TEST_F(Notices, ANewerOneTakesThePlaceOfTheLastAndStaysItsFullTime) {
    announce("Server tutup<br />jam 3 <font color='#00FF00'>pagi</font>");
    EXPECT_TRUE(player.sees("<font color='#00FF00'>pagi</font>"));
    player.save("notice-instant");
    player.wait(3);
    const int64_t now = ServerTime::getServerTime();
    roll("roll7", "Jom main!", now + 1, now + 100, 50);
    player.until("Jom main!", 2);
    EXPECT_FALSE(player.sees("Server tutup"));
    player.save("notice-rolling");
    player.wait(7);
    EXPECT_TRUE(player.sees("Jom main!"));
    player.wait(2.2);
    EXPECT_FALSE(player.sees("Jom main!"));
}

TEST_F(Notices, RollAgainUntilTheyAreTakenBack) {
    const int64_t start = ServerTime::getServerTime() + 1;
    roll("roll7", "Jom main!", start, start + 100, 20);
    for (int times = 0; times < 2; ++times) {
        player.until("Jom main!", 15);
        player.until([&] { return !player.sees("Jom main!"); });
    }
    tell(Reply(mNoticeLoopDel).text("roll7"));
    player.wait(20);
    EXPECT_FALSE(player.sees("Jom main!"));
}

TEST_F(Notices, KeepOffTheOpenCalendar) {
    player.tap(picture("signIn_upSkin.png"));
    player.until("Daftar Masuk Harian");
    announce("Server tutup");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    EXPECT_FALSE(player.sees("Server tutup"));
}

TEST_F(Notices, OfAnUpdateOpenInTheCityAndAreRemembered) {
    const std::string words = "Baris satu<br />Baris dua <img src='x.png'>";
    player.server.push(Reply(mNoticeExplain).text("9.1").text(words));
    tell(Reply(mNoticeExplain).text("9.2").text(words)); // before the first one has opened
    player.until("Notis Kemas Kini 9.2");
    EXPECT_TRUE(player.sees("Baris dua <img src='x.png'>"));
    EXPECT_EQ(Record::getString("VERSION_NUMBER"), "9.2");
    player.save("notice-update");
    player.tap("Sahkan");
    EXPECT_FALSE(player.sees("Notis Kemas Kini")) << "one window, whatever came";

    player.tap(picture("signIn_upSkin.png")); // he didn't wait for the answer
    player.until("Daftar Masuk Harian");
    tell(Reply(mNoticeExplain).text("0").text(""));
    player.wait(1);
    EXPECT_FALSE(player.sees("Tiada notis kemas kini."));
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Tiada notis kemas kini.");
}

TEST_F(Notices, ThePublishersComeUntilThePlayerHasSeenEnoughOfThemForTheDay) {
    auto on = [](int day, int month) {
        std::tm date{.tm_hour = 12, .tm_mday = day, .tm_mon = month - 1, .tm_year = 130};
        engine::clock::setDeviceTime(static_cast<double>(timegm(&date)));
    };
    auto comesWithTheLogin = [&] {
        engine::replaceAllScenes(loginLayer::createScene());
        player.wait(0.5);
        return player.sees(text("gameNoticetab"));
    };
    GLOBAL_CONFIG.set("PARENTSTORE", "P-Vesk");
    on(19, 6);
    EXPECT_TRUE(comesWithTheLogin());
    player.save("notice-publisher");
    player.tap("Sahkan");
    EXPECT_TRUE(comesWithTheLogin());
    player.tap(Target(picture("checkbox_upSkin.png")).beside(text("gameNoticetab")));
    player.tap("Sahkan");
    EXPECT_FALSE(comesWithTheLogin());
    on(18, 7);
    EXPECT_TRUE(comesWithTheLogin());
}

} // namespace
