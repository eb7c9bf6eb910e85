// The events of a new server, played from the city's menu against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/offers/openServer/OpenServerData.h"
#include "client/offers/openServer/packetIds.h"
#include "engine/clock.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class OpeningEvents : public InCity {
  protected:
    void open() {
        player.tap(picture("menuAddOpenServer_upSkin.png"));
        player.until("Pembukaan Pelayan");
        player.wait(0.5);
    }
};

TEST_F(OpeningEvents, GiveTheirRewards) {
    open();
    player.save("openingEvents");
    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(Target("Tuntut").beside("Capai tahap 20"));
    player.until(text("AWARD_RECEIVE_SUCCESS"));
    player.until("Dituntut");
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 20'000);
    player.wait(2.5);
    player.tap("Gaji Pembukaan");
    player.wait(0.5);
    player.save("openingSalary");
    EXPECT_TRUE(player.sees("Hari ke-1")) << "a list begins at its top";
    player.tap("Jumlah Isi Semula");
    player.until("640");
    tell(Reply(kOpenServerValueID).u32(1500));
    EXPECT_TRUE(player.sees("1.5k"));
}

// The server opened at eight o'clock three days ago, on the clock of its zone.
TEST_F(OpeningEvents, EndWithTheirLastDay) {
    GLOBAL_CONFIG.set("TimeZone", 8);
    engine::clock::setZoneOffset(-5 * 3600);
    std::tm now{.tm_hour = 2, .tm_mday = 30, .tm_mon = 11, .tm_year = 130};
    engine::clock::setDeviceTime(static_cast<double>(timegm(&now)));
    tell(Reply(kOpenServerTimeID).u32(3 * 86400 + 2 * 3600).u32(0));
    const auto& salary = *commonData::getActivityByID(22);
    EXPECT_EQ(OpenServerData::getTimeText(salary), "Tamat pada 2031-01-02 23:59");
    tell(Reply(kOpenServerListID).u32(1).u32(22).u8(2).u8(0));
    EXPECT_EQ(OpenServerData::getTimeText(salary), "Telah tamat pada 2031-01-02 23:59");
}

TEST_F(OpeningEvents, AreMarkedByWhatThePlayerCanDo) {
    constexpr int64_t LEVELS = 9, RECHARGED = 13, RUNS = 1, OVER = 2;
    const struct {
        int64_t event, going;
        std::vector<int64_t> states;
        EventMark mark;
        bool calls;
    } cases[] = {
        {LEVELS, RUNS, {0, 0, 0}, EventMark::None, false},  {LEVELS, RUNS, {1, 2, 2}, EventMark::Claim, true},
        {LEVELS, RUNS, {2, 2, 0}, EventMark::None, false},  {LEVELS, RUNS, {2, 2, 2}, EventMark::Claimed, false},
        {LEVELS, OVER, {2, 0, 0}, EventMark::Ended, false}, {RECHARGED, RUNS, {1}, EventMark::Claim, false}};
    for (const auto& [event, going, states, mark, calls] : cases) {
        Reply list(kOpenServerListID);
        list.u32(1).u32(event).u8(going).u8(static_cast<int64_t>(states.size()));
        for (size_t i = 0; i < states.size(); ++i)
            list.u32(static_cast<int64_t>(i) + 1).u8(states[i]);
        tell(list);
        EXPECT_EQ(OpenServerData::getMark(*commonData::getActivityByID(event)), mark) << testing::PrintToString(states);
        EXPECT_EQ(OpenServerData::getMenuFlahing(), calls) << testing::PrintToString(states);
    }
}

} // namespace
