#include "base/common/FunctionConfig.h"
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/timers.h"
#include "support/connected.h"
#include "support/player.h"

#include <gtest/gtest.h>

using namespace FunctionConfig;
using namespace GEnum::EFunctionConfig;

namespace {

constexpr const char* LIMITS = "mv2_key,mv2_times,mv2_cd,mv2_longBi,mv2_zengzhangfangshi,mv2_zengzhangzhi,mv2_des,"
                               "mv2_AppearInAssistant\n"
                               "1,5,600,20,0,0,-,0\n" // ArenaChallenge
                               "2,5,60,20,1,2,-,0\n"  // Intercept
                               "3,5,60,20,2,5,-,0\n"  // Escort
                               "4,5,0,20,0,0,-,0\n";  // CallFairyQueen
constexpr const char* PRICES = "mv2_key,mv2_value,mv2_zengzhangfangshi,mv2_zengzhangzhi,mv2_zengzhangshangxian\n"
                               "1,10,0,2,0\n2,10,1,2,0\n3,10,1,2,50\n4,10,2,5,0\n5,10,7,1,0\n";

class FunctionConfigTest : public testing::Test {
  protected:
    Player player{[] {
        std::string tables = engine::files::updatedResources() + "csv/";
        engine::files::write(tables + "functionconfig.csv", LIMITS);
        engine::files::write(tables + "systemprice.csv", PRICES);
        engine::files::write(tables + "vipextratimes.csv", "mv2_vipLevel,mv2_key,mv2_times\n3,1,2\n");
        connected();
        init();
    }};

    FunctionConfigTest() {
        player.until([this] { return player.server.connections() == 1; });
    }

    void say(int64_t id, int64_t remaining, int64_t used, int64_t cooldown) {
        player.server.push(localserver::Reply(NetPacketID::kPlayerAbilityID)
                               .u8(1)
                               .u8(id)
                               .u16(remaining)
                               .u16(used)
                               .u32(ServerTime::getServerTime() + cooldown)
                               .u8(0));
        player.until([&] { return getHandUsedCount(id) == used || getHandUsedCount(id) == -1; });
    }
};

TEST_F(FunctionConfigTest, CountsWhatTheServerSays) {
    playerInfo::setVipInfo({.vipLevel = 3});
    EXPECT_EQ(getRemainCount(ArenaChallenge), 7);
    EXPECT_EQ(getRemainCount(99), -1);
    std::string heard;
    playerInfo::addEventListener("1", [&](const EventData& data) {
        heard += "1:" + std::to_string(data.as<const Entry*>()->remainTimes) + " ";
    });
    playerInfo::addEventListener("99", [&](const EventData& data) { heard += data.isEmpty() ? "99:none " : "99 "; });
    say(ArenaChallenge, 3, 4, 0);
    say(99, 1, 1, 0);
    player.until([&] { return heard == "1:3 99:none "; });
    EXPECT_EQ(getRemainCount(ArenaChallenge), 3);
}

TEST_F(FunctionConfigTest, ChargesMoreForEachPurchase) {
    say(ArenaChallenge, 0, 3, 0);
    struct {
        int64_t price, extra, cost;
    } cases[] = {{1, 0, 10}, {2, 0, 60}, {3, 0, 50}, {4, 0, 25}, {4, 2, 35}, {5, 0, -1}, {77, 0, -1}};
    for (auto& [price, extra, cost] : cases)
        EXPECT_EQ(getFunctionCost(price, ArenaChallenge, extra), cost) << price;
    EXPECT_EQ(getFunctionCost(2), 10);

    say(Intercept, 0, 2, 0);
    say(Escort, 0, 2, 0);
    EXPECT_EQ(getFunctionCD(Intercept), 240);
    EXPECT_EQ(getFunctionCD(Escort), 70);
    EXPECT_EQ(getFunctionCDCost(CallFairyQueen), 0); // a cooldown of no length
}

TEST_F(FunctionConfigTest, RunsACooldownDownAndSellsItsEnd) {
    std::vector<int64_t> completed;
    auto panel = regCDPanel(ArenaChallenge, "Bayar %d Syiling Naga?", [&](int64_t id) { completed.push_back(id); });
    panel->setPosition(400, 400);
    engine::runningScene()->addChild(panel);
    player.wait(0.3);
    EXPECT_FALSE(panel->isVisible());

    say(ArenaChallenge, 3, 1, 2); // over before anybody has seen it
    player.wait(3);
    EXPECT_TRUE(completed.empty());

    say(ArenaChallenge, 3, 2, 130);
    player.until("02:06");
    player.until("02:05");
    player.save("cooldown");
    playerInfo::setLongBi(100);
    player.tap(picture("butCD_upSkin.png"));
    player.tap(text("IDS_CONFIRM"));
    EXPECT_FALSE(player.sees("Bayar"));
    player.until([&] { return player.sent(NetPacketID::kCancelCDID).size() == 1; });
    EXPECT_EQ(player.sent(NetPacketID::kCancelCDID)[0].ReadUInt8(), ArenaChallenge);

    player.wait(130);
    EXPECT_FALSE(panel->isVisible());
    EXPECT_EQ(completed, std::vector<int64_t>{ArenaChallenge});

    say(ArenaChallenge, 3, 3, 600);
    player.wait(0.3);
    say(ArenaChallenge, 3, 4, 0); // paid off
    player.wait(0.3);
    EXPECT_EQ(completed.size(), 2U);

    say(ArenaChallenge, 3, 5, 10);
    player.tap(picture("butCD_upSkin.png"));
    player.wait(11);
    player.tap(text("IDS_CONFIRM")); // it has ended by itself meanwhile
    player.wait(0.3);
    EXPECT_EQ(player.sent(NetPacketID::kCancelCDID).size(), 1U);
    engine::clock::setDeviceTime(engine::clock::deviceTime() - 10); // it was ahead
    player.wait(1);
    EXPECT_TRUE(panel->isVisible());
    player.wait(10);
    EXPECT_EQ(completed.size(), 4U);
}

TEST_F(FunctionConfigTest, AsksThePriceOfTheMinutesThatAreLeft) {
    say(ArenaChallenge, 3, 1, 125);
    EXPECT_EQ(getFunctionCDCost(ArenaChallenge), 6);
}

TEST_F(FunctionConfigTest, FeedsPanelsUntilTheirFunctionHasNoMore) {
    int64_t left = 3;
    size_t before = engine::runningTimers();
    auto panel = regCDPanel2(7, [&] { return left--; });
    engine::runningScene()->addChild(panel);
    EXPECT_TRUE(player.sees("00:03"));
    EXPECT_EQ(engine::runningTimers(), before + 1);
    player.wait(1.1);
    EXPECT_TRUE(player.sees("00:01"));
    player.wait(2);
    EXPECT_TRUE(player.sees("00:00"));
    EXPECT_EQ(engine::runningTimers(), before);
}

} // namespace
