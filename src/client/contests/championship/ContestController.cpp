#include "client/contests/championship/ContestController.h"

#include "base/common/Event.h"
#include "base/common/GlobalConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "client/contests/championship/Contest.h"

namespace {

constexpr int64_t DAY = 1'000'000, HOUR = 10'000, MINUTE = 100;
constexpr int64_t HOURS = 24;

int64_t hourOf(int64_t date) { return date / HOUR % 100; }

int64_t hoursEast(const std::string& zone) {
    return static_cast<int64_t>(std::floor(GLOBAL_CONFIG.number(zone).value_or(0)));
}

int64_t later(int64_t date, int64_t hours) { // or earlier
    int64_t hour = hourOf(date) + hours;
    int64_t days = hour >= 0 ? hour / HOURS : -((HOURS - 1 - hour) / HOURS);
    return (date / DAY + days) * DAY + (hour - days * HOURS) * HOUR + date % HOUR;
}

const Hears level(playerInfo::events(), Event::Event_ExpLevel, [](const EventData& reached) {
    static int64_t before = 0;
    if (std::exchange(before, reached.number()) == reached.number()) // each list of heroes tells it anew
        return;
    entryChanged(GEnum::EFunctionId::ChampionshipWinID); // from one on the menu shows them
    entryChanged(GEnum::EFunctionId::CrossServerWinID);
});

std::string clockText(int64_t hour) { return format("%02d:00", hour); }

// Dates are those of the second before.
std::string dateText(int64_t date) {
    int64_t next = later(date, 1);
    return format(text("CrossServerCS_TWdate"), next / DAY, clockText(hourOf(next)));
}

} // namespace

// --- The phase

// Those between servers are told in their zone; the game server's may be another with each choice of a server.
ContestDates ContestController::dates() const {
    ContestDates dates = contest_.terms.dates;
    if (contest_.terms.isBetweenServers)
        for (int64_t& date : dates)
            date = later(date, hoursEast("TimeZone") - hoursEast("CrossServerTimeZone"));
    return dates;
}

int64_t ContestController::phaseAt(int64_t now) const {
    const ContestDates all = dates();
    const auto next = std::upper_bound(all.begin(), all.end(), now);
    const int64_t passed = next - all.begin();
    if (next == all.end())
        return contest_.data.getOnGame() ? TOP1 : NONE;
    if (passed == 0)
        return NONE;
    if (passed == 1)
        return SIGN;
    return contest_.data.getOnGame() ? passed - 2 : passed - 1;
}

void ContestController::setPhase() {
    constexpr int64_t SHORTLY = 3600, CHECK_SECONDS = 60;
    const std::tm date = ServerTime::zoneDate();
    const int64_t now = date.tm_mday * DAY + date.tm_hour * HOUR + date.tm_min * MINUTE + date.tm_sec;
    phase_ = phaseAt(now);
    CCLog(contest_.terms.isBetweenServers ? "[CrossServer] CrossServer-nowTime:%d"
                                          : "[champtionship]champtionship-nowTime:%d",
          now);
    const int64_t opening = dates().front();
    if (now < opening && opening - now < SHORTLY && checking_ == 0)
        checking_ = engine::startTimer(CHECK_SECONDS, [this] { checkCanSign(); });
    tellMenu();
}

void ContestController::tellMenu() const {
    using namespace GEnum::EFunctionId;
    entryChanged(contest_.terms.isBetweenServers ? CrossServerWinID : ChampionshipWinID);
}

// The server doesn't tell when the sign-up begins.
void ContestController::checkCanSign() {
    setPhase();
    if (phase_ != NONE)
        engine::stopTimer(checking_);
}

void ContestController::forget() {
    phase_ = NONE;
    engine::stopTimer(checking_);
}

// --- The menu's entry

bool ContestController::getSystemOpen() const {
    return contest_.data.getOpenSystem() && playerInfo::getExpLevel() >= contest_.terms.entryLevel;
}

bool ContestController::getMenuFlashing() const { return contest_.data.getOnGame(); }

void ContestController::setMenuString(Node& entry) const {
    constexpr float HEIGHT = 28, LEAST_WIDTH = 80, MARGINS = 20;
    constexpr Color4 BOX{0, 0, 0, 100};
    const std::string& caption =
        phase_ == NONE     ? text("Championship_View")
        : phase_ == SIGN   ? (contest_.data.getSigned() ? text("CHAMPIONSHIP_SIGNUPED") : text("CHAMPIONSHIP_SIGNUP"))
        : phase_ == Elimin ? text("Championship_GameRoundEli")
                           : text("Championship_GameRound", phase_);
    auto label = engine::Label::create(caption, {.size = FSX(9)});
    const float width = std::max(label->width() + MARGINS, LEAST_WIDTH);
    auto box = engine::ColorLayer::create(BOX, {width, HEIGHT});
    box->put(label, {width / 2, HEIGHT / 2});
    entry.put(box, {(entry.width() - width) / 2, -HEIGHT}, {.z = 4});
}

void ContestController::openWin() {
    if (phase_ == SIGN)
        return contest_.signWin.createWindow();
    if (phase_ != Elimin)
        return contest_.scene.pushScene();
    contest_.myRecordWin.createWindow();
}

// --- What the windows tell

std::string ContestController::getGameDescribe() const {
    if (phase_ > TOP1)
        return "";
    if (contest_.data.getOnGame())
        return text("Championship_ProgressPhase", phase_);
    if (!contest_.terms.isBetweenServers)
        return text("Championship_ProgressPrePhase", phase_);
    return dateText(dates()[phase_ + 1]) + text("CrossServerCS_ProgressPrePhase", phase_);
}

int64_t ContestController::firstHour() const {
    constexpr size_t FIRST_ROUND = 2;
    return hourOf(later(dates()[FIRST_ROUND], 1));
}

std::vector<std::string> ContestController::getShowRoundTimeList() const {
    constexpr int64_t FIGHTS = 5;
    std::vector<std::string> times;
    for (int64_t fight = 0; fight < FIGHTS; ++fight)
        times.push_back(clockText((firstHour() + fight) % HOURS));
    return times;
}

int64_t ContestController::getRoundDot() const {
    int64_t dot = ServerTime::zoneDate().tm_hour - firstHour() + 1;
    return dot > 0 ? dot : dot + HOURS;
}

// The elimination begins when the sign-up ends, so that date stands there twice.
std::vector<std::string> ContestController::signRuleDataList() const {
    std::vector<std::string> texts;
    for (int64_t date : dates())
        texts.push_back(dateText(date));
    texts.insert(texts.begin() + 1, texts[1]);
    return texts;
}

int64_t ContestController::getMyList() const {
    constexpr int64_t GROUPS = 10, BEFORE_FIRST = 3;
    if (!contest_.terms.isBetweenServers)
        return 1;
    return std::clamp<int64_t>(playerInfo::getExpLevel() / 10 - BEFORE_FIRST, 1, GROUPS);
}
