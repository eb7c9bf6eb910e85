#include "client/offers/openServer/OpenServerData.h"

#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/period.h"
#include "base/kit/resultText.h"
#include "base/lib/Common.h"
#include "base/net/request.h"
#include "client/offers/openServer/OpenServerWin.h"
#include "client/offers/openServer/packetIds.h"
#include "engine/clock.h"

#include <algorithm>

using namespace NetPacketID;

namespace OpenServerData {

namespace {

struct Standing {
    bool isOver = false;
    std::map<int64_t, int64_t> states; // of its rewards
};

struct Known {
    std::optional<int64_t> openDay, secondDay; // midnights on the clock of the server's zone
    int64_t recharged = 0;
    std::map<int64_t, Standing> standings; // by event
    bool hasRunning = false;               // since the login
};
Known known;
const ForgetsPlayer forgets([] { known = {}; });

namespace EndTime { // what an event's end is counted from
enum : int64_t { SecondDay = 1, Dates = 2 };
}

int64_t midnightBefore(int64_t secondsAgo) {
    std::tm day = engine::clock::local(ServerTime::getZoneTime() - secondsAgo);
    day.tm_hour = day.tm_min = day.tm_sec = 0;
    return ServerTime::getFixedServerTime(day);
}

// The last minute of its last day.
std::optional<int64_t> endOf(const commonData::ActivityRow& event, const commonData::TimedEvent& dates) {
    const auto& start = event.endTimeType == EndTime::SecondDay ? known.secondDay : known.openDay;
    const int64_t days = FormatValue(Split(dates.dateTo, "|").front()).whole();
    return start ? std::optional(*start + days * 86400 - 60) : std::nullopt;
}

bool waits(const Standing& standing) {
    return std::ranges::any_of(standing.states, [](const auto& reward) { return reward.second == EventState::Ready; });
}

const Standing& standingOf(int64_t eventId) {
    static const Standing none;
    auto found = known.standings.find(eventId);
    return found == known.standings.end() ? none : found->second;
}

void show() {
    entryChanged(GEnum::EFunctionId::OpenServerWinID);
    OpenServerWin::refresh();
}

} // namespace

// --- The events

std::vector<const commonData::ActivityRow*> getActivityList() {
    std::vector<const commonData::ActivityRow*> events;
    for (const auto& [id, event] : commonData::getActivityList())
        events.push_back(event);
    std::ranges::sort(events, {}, &commonData::ActivityRow::ID);
    return events;
}

bool isOver(int64_t eventId) { return standingOf(eventId).isOver; }

EventMark getMark(const commonData::ActivityRow& event) {
    const Standing& standing = standingOf(event.eventID);
    if (standing.isOver)
        return EventMark::Ended;
    if (waits(standing))
        return EventMark::Claim;
    const auto& rewards = *commonData::getRewardListByID(event.eventID);
    auto isPicked = [](const commonData::ActivityRow* reward) {
        return getServerResult(reward->eventID, reward->rewardID) == EventState::Picked;
    };
    const bool needsAll = event.completeType.value_or(0) != 0;
    const bool isDone = needsAll ? std::ranges::all_of(rewards, isPicked) : std::ranges::any_of(rewards, isPicked);
    return isDone ? EventMark::Claimed : EventMark::None;
}

std::string getTimeText(const commonData::ActivityRow& event) {
    const auto* dates = commonData::getEventInfo(event.eventID);
    if (!dates)
        return "";
    if (event.endTimeType == EndTime::Dates)
        return Period::ofDates(dates->dateFrom, dates->dateTo)
            .text(isOver(event.eventID) ? text("OpenServer_TimePeriodEnd") : text("OpenServer_TimePeriod"));
    const auto end = endOf(event, *dates);
    return end ? format(isOver(event.eventID) ? text("OpenServer_TimeEnd") : text("OpenServer_Time"),
                        getOsDate("%Y-%m-%d %H:%M", *end))
               : "";
}

int64_t getServerResult(int64_t eventId, int64_t rewardId) {
    const auto& states = standingOf(eventId).states;
    auto state = states.find(rewardId);
    return state == states.end() ? EventState::Locked : state->second;
}

std::vector<Reward> getParseRewardList(const std::string& reward) {
    return reward.empty() ? std::vector{Reward{Reward::DragonCoins, 0, known.recharged}} : rewardsOf(reward);
}

// --- The entry

bool getMenuOpen() { return known.hasRunning || getMenuFlahing(); }

bool getMenuFlahing() {
    constexpr int64_t RECHARGED = 13; // tells a sum, and calls for nothing
    return std::ranges::any_of(known.standings, [](const auto& event) {
        return event.first != RECHARGED && commonData::getActivityByID(event.first) && waits(event.second);
    });
}

// --- Messages

void sendOpenTime() { sendRequest(kOpenServerTimeID, u8(0)); }

void receiveOpenTime(BuffPacket& packet) {
    const int64_t sinceOpening = packet.ReadUInt32(), sinceSecond = packet.ReadUInt32();
    known.openDay = midnightBefore(sinceOpening);
    known.secondDay = midnightBefore(sinceSecond);
    OpenServerWin::refresh();
}

void sendRechargeValue() { sendRequest(kOpenServerValueID, u8(0)); }

void receiveRechargeValue(BuffPacket& packet) {
    known.recharged = packet.ReadUInt32();
    OpenServerWin::refresh();
}

void sendEventList() { sendRequest(kOpenServerListID, u8(0)); }

void receiveEventList(BuffPacket& packet) {
    constexpr int64_t OVER = 2;
    std::map<int64_t, Standing> told;
    for (int64_t events = packet.ReadUInt32(); events > 0; --events) {
        Standing& standing = told[packet.ReadUInt32()];
        standing.isOver = packet.ReadUInt8() == OVER;
        for (int64_t rewards = packet.ReadUInt8(); rewards > 0; --rewards) {
            const int64_t reward = packet.ReadUInt32();
            standing.states[reward] = packet.ReadUInt8();
        }
    }
    known.standings = std::move(told);
    known.hasRunning |= std::ranges::any_of(known.standings, [](const auto& event) { return !event.second.isOver; });
    show();
}

void sendPick(engine::Node& window, int64_t eventId, int64_t rewardId) {
    askServer(
        window, kOpenServerPickID, [=] { sendRequest(kOpenServerPickID, u32(eventId), u32(rewardId)); },
        [](BuffPacket& packet) {
            constexpr int64_t PICKED = 1;
            const int64_t result = packet.ReadUInt8(), event = packet.ReadUInt32(), reward = packet.ReadUInt32();
            if (result != PICKED)
                return sayNotReceived();
            known.standings[event].states[reward] = EventState::Picked;
            show();
            showMessage(text("AWARD_RECEIVE_SUCCESS"));
            sendEventList(); // one reward may open or close another
        });
}

} // namespace OpenServerData
