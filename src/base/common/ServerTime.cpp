#include "base/common/ServerTime.h"

#include "base/common/GlobalConfig.h"
#include "base/lib/Common.h"
#include "engine/clock.h"

#include <cmath>

namespace ServerTime {

namespace {

int64_t offset = 0; // server time minus device time
bool hasHeard = false;

int64_t zoneSeconds() { return static_cast<int64_t>(GLOBAL_CONFIG.number("TimeZone").value_or(0) * 3600); }

// When the device's clock on the wall shows that: its zone may be another one in summer.
int64_t momentOf(int64_t wall) { return wall - engine::clock::zoneOffset(wall - engine::clock::zoneOffset(wall)); }

int64_t toZone(int64_t seconds) { return momentOf(seconds + zoneSeconds()); }
int64_t readAsLocal(std::tm date) { return momentOf(timegm(&date)); }

} // namespace

void receiveHeartPacket(native::BuffPacket& packet) {
    int64_t sent = packet.ReadUInt32(), server = packet.ReadUInt32(), now = engine::clock::deviceSeconds();
    offset = server + static_cast<int64_t>(std::floor(static_cast<double>(now - sent) / 2)) - now;
    hasHeard = true;
}

int64_t getServerTime() { return engine::clock::deviceSeconds() + offset; }
bool isKnown() { return hasHeard; }
int64_t getZoneTime() { return toZone(getServerTime()); }

std::string date(const std::string& format) { return getOsDate(format, getLocalTime()); }
std::string dateFormat(const std::string& format) { return getOsDate(format, getZoneTime()); }
std::string getServerDate(int64_t seconds, const std::string& format) { return getOsDate(format, toZone(seconds)); }
std::tm utcDate() { return engine::clock::local(getLocalTime()); }
std::tm zoneDate() { return engine::clock::local(getZoneTime()); }
std::tm zoneDateOf(int64_t seconds) { return engine::clock::local(toZone(seconds)); }

int64_t getTimestamp(int64_t seconds) { return toZone(seconds); }
int64_t getTimestamp(const std::tm& date) { return toZone(readAsLocal(date)); }
int64_t getFixedServerTime(const std::tm& date) { return readAsLocal(date); }
int64_t getLocalTime() { return momentOf(getServerTime()); }
int64_t getClientTimeZoneOffset() { return engine::clock::zoneOffset(); }

} // namespace ServerTime
