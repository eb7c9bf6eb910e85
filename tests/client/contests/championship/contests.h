// The two championships, on different days of the month.
#pragma once

#include "base/net/NetPacketID.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"

inline void setDate(int day, int hour, int minute = 0, int second = 0) {
    std::tm date{.tm_sec = second, .tm_min = minute, .tm_hour = hour, .tm_mday = day, .tm_mon = 4, .tm_year = 126};
    engine::clock::setDeviceTime(static_cast<double>(timegm(&date)));
}

// In the city, with a hero who is strong enough.
class Contests : public testing::Test {
  protected:
    void enter(int day, int hour) {
        player.server.answer(NetPacketID::kPlayerDataID,
                             [](auto&) { return localserver::loginData(localserver::VETERAN_PLAYER); });
        setDate(day, hour);
        enterCity(player);
    }
    void tell(const localserver::Reply& packet) {
        player.server.push(packet);
        player.wait(0.2);
    }

    Player player;
    const Target entry = picture("menuAddChampionship_upSkin.png");
    const Target crossEntry = picture("menuAddCrossServer_upSkin.png");
};
