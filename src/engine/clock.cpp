#include "engine/clock.h"

#include <cmath>
#include <optional>

namespace engine::clock {

namespace {
double frames = 0;
std::optional<double> ownTime;
std::optional<int64_t> ownZone;

// Goes on while the phone sleeps, whatever its clock is set to.
#ifdef CLOCK_BOOTTIME
constexpr clockid_t STEADY = CLOCK_BOOTTIME;
#else
constexpr clockid_t STEADY = CLOCK_MONOTONIC;
#endif

double secondsOf(clockid_t clock) {
    std::timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}
} // namespace

double deviceTime() {
    if (ownTime)
        return *ownTime;
    static const double start = secondsOf(CLOCK_REALTIME) - secondsOf(STEADY);
    return start + secondsOf(STEADY);
}

int64_t deviceSeconds() { return static_cast<int64_t>(std::floor(deviceTime())); }

int64_t zoneOffset(std::optional<int64_t> at) {
    if (ownZone)
        return *ownZone;
    std::time_t moment = at.value_or(deviceSeconds());
    std::tm wall{};
    localtime_r(&moment, &wall);
    return wall.tm_gmtoff;
}

std::tm local(int64_t seconds) {
    std::tm wall{};
    std::time_t shifted = seconds;
    if (ownZone) {
        shifted += *ownZone;
        gmtime_r(&shifted, &wall);
    } else {
        localtime_r(&shifted, &wall);
    }
    return wall;
}

double frameTime() { return frames; }

void setDeviceTime(double secondsSinceEpoch) { ownTime = secondsSinceEpoch; }

void setZoneOffset(int64_t seconds) { ownZone = seconds; }

void advance(double seconds) {
    frames += seconds;
    if (ownTime)
        *ownTime += seconds;
}

} // namespace engine::clock
