#include "base/kit/period.h"

#include "base/common/ServerTime.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "engine/clock.h"

namespace {

constexpr size_t WITHOUT_YEAR = 8;

int64_t moment(const std::string& date, int64_t today, int yearsOn) {
    size_t at = date.size() > WITHOUT_YEAR ? date.size() - WITHOUT_YEAR : 0;
    auto number = [&](size_t from, size_t length) {
        return from < date.size() ? static_cast<int>(FormatValue(date.substr(from, length)).whole()) : 0;
    };
    std::tm parts{};
    parts.tm_year = at > 0 ? number(0, at) - 1900 : engine::clock::local(today).tm_year + yearsOn;
    parts.tm_mon = number(at, 2) - 1;
    parts.tm_mday = number(at + 2, 2);
    parts.tm_hour = number(at + 4, 2);
    parts.tm_min = number(at + 6, 2);
    return ServerTime::getFixedServerTime(parts);
}

} // namespace

Period Period::ofDates(const std::string& from, const std::string& to, std::optional<int64_t> today) {
    const int64_t now = today.value_or(ServerTime::getZoneTime());
    Period period{moment(from, now, 0), moment(to, now, 0)};
    const auto month = [](const std::string& date) { return date.substr(0, 2); };
    if (period.end >= period.start || month(from) == month(to))
        return period;
    if (now < period.end) // the new year has begun
        period.start = moment(from, now, -1);
    else
        period.end = moment(to, now, 1);
    return period;
}

int64_t Period::days() const {
    auto day = [](int64_t time) { return (time + engine::clock::zoneOffset()) / 86400; };
    return day(end) - day(start) + 1;
}

std::string Period::text(const std::string& format, const std::string& dateFormat) const {
    return ::format(format, getOsDate(dateFormat, start), getOsDate(dateFormat, end));
}

bool isOpenActivity(int64_t eventId) {
    constexpr size_t DATE = 8; // the events of a new server have none
    const auto* event = commonData::getEventInfo(eventId);
    return event && event->dateFrom.size() == DATE && event->dateTo.size() == DATE &&
           Period::ofDates(event->dateFrom, event->dateTo).holds(ServerTime::getZoneTime());
}
