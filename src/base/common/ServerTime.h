// The server's clock, learned from the heartbeat, and the wall clock of the server's zone.
//
// Three clocks: the device's (engine/clock.h), the server's, and the one of the server's zone. "Zone" times are moved
// so that their plain reading is the wall clock there, whatever the device's own zone.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <ctime>
#include <string>

namespace ServerTime {

void receiveHeartPacket(native::BuffPacket& packet);

int64_t getServerTime(); // seconds since the epoch; the device's until the first heartbeat
bool isKnown();          // there has been one
int64_t getZoneTime();

std::string date(const std::string& format);       // the wall clock of UTC
std::string dateFormat(const std::string& format); // of the server's zone
std::string getServerDate(int64_t seconds, const std::string& format);
std::tm utcDate();  // now
std::tm zoneDate(); // of the server's zone, now
std::tm zoneDateOf(int64_t seconds);

// On the scale of getZoneTime(): of a moment, and of a date that was read on a wall clock.
int64_t getTimestamp(int64_t seconds);
int64_t getTimestamp(const std::tm& date);
int64_t getFixedServerTime(const std::tm& date); // a wall clock's date in seconds, unmoved
int64_t getLocalTime();
int64_t getClientTimeZoneOffset();

} // namespace ServerTime
