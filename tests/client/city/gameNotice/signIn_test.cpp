// The sign-in calendar, entered from the city.
#include "base/globals.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/city/gameNotice/shareWeiboDlg.h"
#include "engine/clock.h"
#include "localserver/answers/household.h"
#include "localserver/answers/notices.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply, localserver::signedMonth;

namespace {

const Target ENTRY = picture("signIn_upSkin.png"), STAMP = picture("gameNotice/signed.png");

class SignInTest : public InCity {
  protected:
    void open(const localserver::SignedMonth& month, int day = 15, int monthOfYear = 6, int year = 2030) {
        std::tm date{.tm_hour = 12, .tm_mday = day, .tm_mon = monthOfYear - 1, .tm_year = year - 1900};
        engine::clock::setDeviceTime(static_cast<double>(timegm(&date)));
        signedMonth = month;
        tell(localserver::monthToday());
        player.tap(ENTRY);
        player.until("Daftar Masuk Harian");
        player.wait(0.3);
    }
    void close() {
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.5);
    }
    void untilNoticesPass() { player.wait(2.1); }
    bool blinks() const { return player.find(ENTRY)->parent()->childByTag(1) != nullptr; }
    std::vector<int64_t> supplements() const {
        std::vector<int64_t> days;
        for (auto& packet : player.sent(kSignSupplementID))
            days.push_back(packet.ReadUInt8());
        return days;
    }
};

TEST_F(SignInTest, SignsTodayAndGivesTheRewardThatThisReaches) {
    open({.firstDay = 10, .days = {10, 11, 12, 14}, .claimed = {2}});
    player.save("sign-in");
    EXPECT_EQ(player.count(STAMP), 4);
    player.tap("Tanda");
    player.until(text("Signin_Success"));
    untilNoticesPass();
    EXPECT_EQ(player.count(STAMP), 5);
    const int64_t coins = localserver::purse.dragonCoins;
    player.tap("Tuntut"); // of five days
    player.until(text("Signin_Acquire_Success"));
    EXPECT_EQ(localserver::purse.dragonCoins, coins + 20);
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Dituntut"));
    player.tap("Tanda");
    player.until(text("Signin_Current_Complete"));
    EXPECT_EQ(player.count(STAMP), 5);
    untilNoticesPass();
    close();
    EXPECT_FALSE(noticeScene::getOpenNoticeStatus());
}

TEST_F(SignInTest, SignsMissedDaysOfThePastAndKeepsThemWhenRefused) {
    open({.firstDay = 10, .days = {10, 12, 14}});
    EXPECT_TRUE(player.sees("Hari tertinggal: 2"));
    player.server.answer(kSignSupplementID, [](auto&) { return Reply(kSignSupplementID).u8(7); });
    player.tap("Tanda lewat");
    player.tap(picture("checkbox_upSkin.png"));
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Hari tertinggal: 2"));

    player.server.answer(kSignSupplementID, localserver::preparedAnswers().at(kSignSupplementID));
    for (int i = 0; i < 2; ++i) {
        player.tap("Tanda lewat"); // no question any more
        player.until(text("Signin_Supplement_Success"));
        untilNoticesPass();
    }
    player.tap("Tanda lewat");
    player.wait(0.5);
    EXPECT_EQ(supplements(), (std::vector<int64_t>{11, 11, 13})) << "today and what is to come can't be missed yet";
}

TEST_F(SignInTest, ARefusedRewardStaysOpen) {
    open({.days = {1, 2}});
    for (auto [result, key] : {std::pair{7, "Signin_Acquire_Fail"}, {4, "Signin_DidNotMeet"}}) {
        player.server.answer(kSigninRewardID, [=](auto&) { return Reply(kSigninRewardID).u8(result); });
        player.tap("Tuntut");
        player.until(text(key));
        untilNoticesPass();
    }
    EXPECT_FALSE(player.sees("Dituntut"));
    player.server.answer(kSigninRewardID, [](auto&) { return Reply(kSigninRewardID).u8(5); });
    player.tap("Tuntut");
    player.until(text("Signin_Have_ToReceive"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Dituntut"));
    EXPECT_EQ(player.sent(kSigninRewardID).size(), 3);
}

TEST_F(SignInTest, LaysOutEveryMonth) {
    struct {
        int month, year, last;
        const char* weekdayOfFirst;
    } months[] = {
        {2, 2028, 29, "Sel"}, {2, 2027, 28, "Isn"}, {2, 2100, 28, "Isn"}, {8, 2026, 31, "Sab"}, {11, 2026, 30, "Ahd"}};
    for (const auto& month : months) {
        SCOPED_TRACE(format("%d-%d", month.year, month.month));
        open({}, 1, month.month, month.year);
        const auto* first = player.find("1");
        const auto* column = player.find(month.weekdayOfFirst);
        ASSERT_TRUE(first && column);
        const float apart = first->boxOnScreen().x - column->boxOnScreen().x;
        EXPECT_LT(std::abs(apart), 35);
        EXPECT_EQ(player.count(picture("sudoku7.png")) + 1, month.last) << "and today";
        player.save(format("sign-in-%d-%d", month.year, month.month));
        close();
    }
}

TEST_F(SignInTest, BeginsEachMonthAnew) {
    open({.firstDay = 1, .days = {1, 2, 3}, .claimed = {2}}, 31, 5);
    EXPECT_EQ(player.count(STAMP), 3);
    close();
    constexpr int64_t WEEK = 7 * 24 * 3600;
    const int64_t now = engine::clock::deviceSeconds();
    tell(Reply(kHeartbeatID).u32(now).u32(now + WEEK)); // it is June: the phone's date was wrong
    player.tap(ENTRY);
    EXPECT_EQ(player.count(STAMP), 3);
    close();
    engine::clock::setDeviceTime(static_cast<double>(now + 4 * WEEK));
    player.tap(ENTRY); // nobody has told of July yet
    player.until("Daftar Masuk Harian");
    EXPECT_EQ(player.count(STAMP), 0);
    EXPECT_FALSE(noticeScene::isTodaySigned());
}

TEST_F(SignInTest, BlinksUntilTodayIsSigned) {
    open({.days = {1, 2}});
    close();
    EXPECT_TRUE(blinks());
    player.tap(ENTRY);
    player.tap("Tanda");
    player.until(text("Signin_Success"));
    untilNoticesPass();
    close();
    EXPECT_FALSE(blinks());
    player.save("sign-in-entry");
    engine::clock::setDeviceTime(static_cast<double>(engine::clock::deviceSeconds() + 24 * 3600));
    player.until([&] { return blinks(); }); // the next day finds him still in the city
}

TEST_F(SignInTest, CanBeSharedWithFriends) {
    shareWeiboDlg::createScene();
    player.wait(0.3);
    player.save("sign-in-share");
    player.tap("Kongsi");
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(player.sees("Kongsi"));
}

} // namespace
