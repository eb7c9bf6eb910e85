#include "base/common/GlobalConfig.h"
#include "base/common/ServerTime.h"
#include "engine/clock.h"

#include <gtest/gtest.h>

namespace {

constexpr int64_t NOW = 1'400'000'000; // 16:53:20 UTC
constexpr int64_t HOUR = 3600;

void heartbeat(int64_t sent, int64_t server) {
    native::BuffPacket packet;
    packet.WriteUInt32(sent);
    packet.WriteUInt32(server);
    ServerTime::receiveHeartPacket(packet);
}

TEST(ServerTime, LearnsTheServersClockFromTheHeartbeat) {
    engine::clock::setDeviceTime(NOW);
    EXPECT_EQ(ServerTime::getServerTime(), NOW);
    heartbeat(NOW - 3, NOW + 100);
    EXPECT_EQ(ServerTime::getServerTime(), NOW + 101);
    heartbeat(NOW, NOW - 50);
    EXPECT_EQ(ServerTime::getServerTime(), NOW - 50);
}

TEST(ServerTime, KnowsThatThePhonesZoneIsAnotherOneInSummer) {
    constexpr int64_t JANUARY = 1'390'000'000; // 23:06:40 UTC
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    engine::clock::setDeviceTime(NOW); // in May
    GLOBAL_CONFIG.set("TimeZone", 8);
    EXPECT_EQ(ServerTime::getServerDate(JANUARY, "%d %H:%M"), "18 07:06");
    EXPECT_EQ(ServerTime::getServerDate(NOW, "%d %H:%M"), "14 00:53");
}

TEST(ServerTime, ShowsTheWallClockOfTheServersZoneWhereverThePhoneIs) {
    engine::clock::setDeviceTime(NOW);
    heartbeat(NOW, NOW);
    for (int64_t phone : {-5, 0, 8}) {
        engine::clock::setZoneOffset(phone * HOUR);
        GLOBAL_CONFIG.set("TimeZone", 7);
        EXPECT_EQ(ServerTime::dateFormat("%H:%M"), "23:53") << phone;
        EXPECT_EQ(ServerTime::zoneDate().tm_hour, 23) << phone;
        EXPECT_EQ(ServerTime::getServerDate(NOW + 2 * HOUR, "%d %H"), "14 01") << phone;
        EXPECT_EQ(ServerTime::date("%H"), "16") << phone;
        EXPECT_EQ(ServerTime::utcDate().tm_hour, 16) << phone;
        EXPECT_EQ(ServerTime::getTimestamp(NOW), ServerTime::getZoneTime()) << phone;
        GLOBAL_CONFIG.set("TimeZone", 8);
        EXPECT_EQ(ServerTime::getZoneTime() - ServerTime::getServerTime(), (8 - phone) * HOUR);
    }
}

} // namespace
