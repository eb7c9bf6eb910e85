#include "client/people/chat/MenuAntiAddiction.h"

#include "base/globals.h"

namespace MenuAntiAddiction {

namespace {
PlayTime played;

struct Warning {
    int64_t from; // seconds
    const char* key;
};
constexpr Warning WARNINGS[] = {{18000, "AntiAddiction_TIP5"},
                                {12600, "AntiAddiction_TIP4"},
                                {10800, "AntiAddiction_TIP3"},
                                {7200, "AntiAddiction_TIP2"},
                                {3600, "AntiAddiction_TIP1"}};
} // namespace

void setAntiAddictionData(const PlayTime& time) { played = time; }

std::string getStr() {
    Time time = VxCalculateTime(played.onlineTime);
    std::string line = format(text("AntiAddiction_COMMON_TIP"), time.hours, time.minutes, time.seconds);
    for (const Warning& warning : WARNINGS)
        if (played.onlineTime >= warning.from)
            return line + text(warning.key);
    return line;
}

} // namespace MenuAntiAddiction
