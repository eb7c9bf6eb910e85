// The time in which an event runs: from its first date's minute on, until that of its last one begins.
//
//     auto period = Period::ofDates(row.dateFrom, row.dateTo);
//     if (period.holds(ServerTime::getZoneTime())) …
#pragma once

#include <cstdint>
#include <optional>
#include <string>

struct Period {
    int64_t start = 0;
    int64_t end = 0;

    // The dates of the tables: MMDDhhmm, or YYYYMMDDhhmm with the year. Those without a year lie around today, also
    // where the last one is of an earlier month and so comes after a new year. Times are on the scale of
    // ServerTime::getZoneTime(); so is another day to take for today.
    static Period ofDates(const std::string& from, const std::string& to, std::optional<int64_t> today = {});

    bool holds(int64_t time) const { return start <= time && time < end; }
    bool isOver(int64_t time) const { return time >= end; }
    int64_t days() const; // by the calendar, the first and the last one included

    // Both dates in a text with two %s.
    std::string text(const std::string& format, const std::string& dateFormat = "%Y-%m-%d") const;
};

bool isOpenActivity(int64_t eventId); // by its dates, on the clock of the server's zone
