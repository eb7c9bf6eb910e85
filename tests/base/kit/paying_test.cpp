#include "support/widgetStage.h"

#include "base/common/Record.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/kit/claimButton.h"
#include "base/kit/countdown.h"
#include "base/kit/period.h"
#include "base/kit/quantityPicker.h"
#include "base/kit/spend.h"
#include "base/kit/timeAgo.h"
#include "engine/clock.h"

namespace {

int64_t playerWith(char id) { return native::BuffPacket(0, std::string(8, id)).ReadUInt64(); }

TEST(SpendTest, AsksChecksThePurseAndSends) {
    WidgetStage player;
    playerInfo::setPlayerID(playerWith(1));
    Record::setBool("TestBuy", false); // whoever ticked it, of all who have played on this phone
    int sent = 0;
    auto buy = [&] { spend({.question = "Beli?", .askKey = "TestBuy", .price = 20, .send = [&] { ++sent; }}); };
    playerInfo::setLongBi(19);
    buy();
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(player.sees(text("Common_tipLongBiNoEnough")));
    player.wait(2.1);
    playerInfo::setLongBi(20);
    buy();
    player.tap(text("IDS_CANCEL"));
    EXPECT_EQ(sent, 0);
    buy();
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(text("IDS_CONFIRM"));
    buy(); // asks no more
    EXPECT_EQ(sent, 2);
    playerInfo::setPlayerID(playerWith(2));
    buy();
    EXPECT_EQ(sent, 2);
    EXPECT_TRUE(player.sees("Beli?"));
    playerInfo::setPlayerID(playerWith(1));
    EXPECT_FALSE(asksFirst("TestBuy"));
}

TEST(QuantityPickerTest, StaysWithinItsEnds) {
    WidgetStage player;
    std::vector<int64_t> told;
    auto& picker = player.put(
        QuantityPicker::create({.most = 3, .value = 9, .onChange = [&](int64_t value) { told.push_back(value); }}), 300,
        300);
    player.tap(text("IDS_JIA_HAO"));
    player.tap(text("Ring_To_Reduce"));
    player.tap(text("Ring_To_MAX_Btn"));
    EXPECT_EQ(told, (std::vector<int64_t>{3, 2, 3}));
    picker.setMost(0); // nothing left
    EXPECT_EQ(picker.value(), 0);
}

TEST(ClaimButtonTest, AsksOnceForAReward) {
    WidgetStage player;
    int claims = 0;
    auto& button = player.put(ClaimButton::create({.locked = "Belum", .ready = "Terima", .claimed = "Diterima"},
                                                  ClaimButton::State::Locked, [&] { ++claims; }),
                              300, 300);
    player.tap(button);
    button.setState(ClaimButton::State::Ready);
    player.tap("Terima");
    player.tap("Terima");
    EXPECT_EQ(claims, 1);
    button.setState(ClaimButton::State::Claimed);
    EXPECT_TRUE(player.sees("Diterima"));
}

TEST(CountdownTest, RunsDownAndTellsOnce) {
    WidgetStage player;
    int ends = 0;
    player.put(Countdown::create(
                   ServerTime::getServerTime() + 62, [&] { ++ends; }, "Tinggal %s"),
               300, 300);
    EXPECT_TRUE(player.sees("Tinggal 01:02"));
    player.wait(61.5);
    EXPECT_TRUE(player.sees("Tinggal 00:01"));
    player.wait(5);
    EXPECT_EQ(ends, 1);

    engine::clock::setDeviceTime(engine::clock::deviceTime() - 20);
    player.until("Tinggal 00:1", 1);
    player.wait(20);
    EXPECT_EQ(ends, 2);
}

TEST(TimeAgoTest, NamesTheLargestUnitThatFits) {
    WidgetStage stage; // has the texts
    constexpr int64_t HOUR = 3600, DAY = 24 * HOUR;
    const std::pair<int64_t, const char*> cases[] = {{-90, "now"},
                                                     {59, "now"},
                                                     {60, "1 minit lalu"},
                                                     {HOUR - 1, "59 minit lalu"},
                                                     {HOUR, "1 jam lalu"},
                                                     {DAY, "1 hari lalu"},
                                                     {30 * DAY - 1, "29 hari lalu"},
                                                     {30 * DAY, "1 bulan lalu"},
                                                     {65 * DAY, "2 bulan lalu"}};
    for (auto [seconds, said] : cases)
        EXPECT_EQ(timeAgo(seconds, "now"), said);
}

TEST(PeriodTest, LiesAroundTodayAlsoOverANewYear) {
    WidgetStage player;
    auto now = [](std::tm date) { engine::clock::setDeviceTime(static_cast<double>(timegm(&date))); };
    GLOBAL_CONFIG.set("TimeZone", 0);
    engine::clock::setZoneOffset(0);
    struct {
        std::tm today;
        bool holds;
    } cases[] = {{{.tm_mday = 24, .tm_mon = 11, .tm_year = 115}, false},
                 {{.tm_mday = 26, .tm_mon = 11, .tm_year = 115}, true},
                 {{.tm_mday = 2, .tm_mon = 0, .tm_year = 116}, true},
                 {{.tm_mday = 6, .tm_mon = 0, .tm_year = 116}, false}};
    for (auto& one : cases) {
        now(one.today);
        Period period = Period::ofDates("12251200", "01052359");
        EXPECT_EQ(period.holds(ServerTime::getZoneTime()), one.holds) << one.today.tm_mday;
        EXPECT_EQ(period.days(), 12);
    }
    Period given = Period::ofDates("201403010000", "201403022359");
    EXPECT_EQ(given.text("%s - %s"), "2014-03-01 - 2014-03-02");
}

} // namespace
