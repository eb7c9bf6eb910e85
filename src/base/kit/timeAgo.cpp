#include "base/kit/timeAgo.h"

#include "base/common/GameString.h"

std::string timeAgo(int64_t seconds, const std::string& justNow) {
    const int64_t minutes = seconds / 60, hours = minutes / 60, days = hours / 24, months = days / 30;
    if (months > 0)
        return std::to_string(months) + text("MyClan_BeforeMonths");
    if (days > 0)
        return std::to_string(days) + text("MyClan_BeforeDays");
    if (hours > 0)
        return std::to_string(hours) + text("MyClan_BeforeHours");
    if (minutes > 0)
        return std::to_string(minutes) + text("MyClan_BeforeMinute");
    return justNow;
}
