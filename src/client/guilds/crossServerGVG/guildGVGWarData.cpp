#include "client/guilds/crossServerGVG/guildGVGWarData.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"

namespace guildGVGWarData {

namespace {

constexpr int64_t HOUR = 3600;

struct Season {
    int64_t status = CLOSED;
    bool isSignedUp = false;
    bool isOut = false;
    int64_t remainCount = 0;
    std::vector<Session> sessions;
    std::optional<int64_t> fightStars;
} season;
const ForgetsPlayer forgets([] { season = {}; });

int64_t hoursAhead() { return GLOBAL_CONFIG.whole("CrossServerTimeZone") - GLOBAL_CONFIG.whole("TimeZone"); }

// A moment of this month on the cross-server's wall clock, as that of the player's server shows it.
struct Moment {
    std::string day, time;
};
Moment shown(int day, int64_t hour, int minute) {
    std::tm date = ServerTime::zoneDate();
    date.tm_mday = day;
    date.tm_hour = static_cast<int>(hour - hoursAhead());
    date.tm_min = minute;
    timegm(&date); // an hour before or after the day goes to its neighbour
    return {formatDate("%d", date), formatDate("%H:%M", date)};
}

} // namespace

void setActivityNoticeStatus(int64_t status) { season.status = status; }
int64_t getActivityNoticeStatus() { return season.status; }

void setReportStatus(bool isSignedUp) { season.isSignedUp = isSignedUp; }
bool getReportStatus() { return season.isSignedUp; }

void setGVGWeedOutData(bool isOut, int64_t remainCount, std::vector<Session> sessions) {
    season.isOut = isOut;
    season.remainCount = remainCount;
    season.sessions = std::move(sessions);
}
bool getInWeedOut() { return season.isOut; }
int64_t getRemainCount() { return season.remainCount; }
const std::vector<Session>& getWeedOutInfoList() { return season.sessions; }

void setFightStarNum(std::optional<int64_t> stars) { season.fightStars = stars; }
std::optional<int64_t> getFightStarNum() { return season.fightStars; }

std::string getWeedOutStartTime() {
    const Moment start = shown(24, 10, 0);
    return format(text("GuildGVG_WeedOutTip_Label"), start.time, start.day);
}

std::string getActivityReportTime(const std::string& format) {
    const Moment first = shown(20, 0, 0), last = shown(23, 23, 59);
    return ::format(format, first.day, first.time, last.day, last.time);
}

int64_t getCrossServerTime() { return ServerTime::getZoneTime() + hoursAhead() * HOUR; }

} // namespace guildGVGWarData
