// The reminders that the phone shows while the client is away.
#include "base/common/Record.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/LocalMsg.h"

namespace LocalMsg {

namespace {

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
constexpr int64_t MORNING = 9, EVENING = 20; // no tip of stamina at night
constexpr int64_t STAMINA_STEP = 5, STAMINA_STEP_SECONDS = 1800;

int64_t secondsOfDay(const std::tm& date) { return date.tm_hour * HOUR + date.tm_min * MINUTE + date.tm_sec; }

void remindOfStamina(int64_t now) {
    int64_t missing = playerInfo::getActonPointMax() - playerInfo::getActonPoint();
    if (missing <= 0 || !Record::getBool("Push_FullOfEnergy"))
        return;
    int64_t delay = missing * STAMINA_STEP_SECONDS / STAMINA_STEP;
    int64_t moment = (now + delay) % DAY, hour = moment / HOUR;
    if (hour < MORNING)
        delay += MORNING * HOUR - moment;
    else if (hour >= EVENING)
        delay += DAY + MORNING * HOUR - moment;
    // Once a day: another leaving neither tells it again nor a second time at another hour.
    constexpr const char* TOLD = "Push_FullEnergy_Day";
    std::string day = getOsDate("%Y-%m-%d", ServerTime::getZoneTime() + delay);
    if (Record::getString(TOLD) == day)
        return;
    Record::setString(TOLD, day);
    addMsg(delay, text("Push_FullEnergy_Tip"));
}

// The next three times that it is this time of the day.
void remindDaily(int64_t now, int64_t timeOfDay, const char* setting, const std::string& tip) {
    if (!Record::getBool(setting))
        return;
    int64_t first = timeOfDay - now;
    if (first <= 0)
        first += DAY;
    for (int64_t day = 0; day < 3; ++day)
        addMsg(first + day * DAY, tip);
}

} // namespace

void startPushTip() {
    int64_t now = secondsOfDay(ServerTime::zoneDate());
    bool early = parentStoreIs({"WEX"});
    remindOfStamina(now);
    remindDaily(now, early ? 10 * HOUR + 45 * MINUTE : 12 * HOUR + 55 * MINUTE, "Push_BossFight",
                text("Push_BossFight_Tip"));
    remindDaily(now, early ? 15 * HOUR + 45 * MINUTE : 18 * HOUR + 55 * MINUTE, "Push_BossFight",
                text("Push_BossFight_Tip"));
    remindDaily(now, 19 * HOUR + 55 * MINUTE, "Push_CampFight", text("Push_CampFight_Tip"));
}

} // namespace LocalMsg
