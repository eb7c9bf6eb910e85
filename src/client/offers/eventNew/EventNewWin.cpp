#include "client/offers/eventNew/EventNewWin.h"

#include "base/common/GameString.h"
#include "base/kit/period.h"
#include "base/kit/readWhile.h"
#include "client/offers/eventNew/EventNewData.h"
#include "client/offers/eventNew/EventsWindow.h"
#include "client/offers/eventNew/packetIds.h"

namespace EventNewWin {

namespace {

constexpr int64_t REFUND = 54; // pays back a part of what was recharged

Weak<EventsWindow> shown;

std::string periodOf(int64_t eventId) {
    const auto* event = commonData::getEventInfo(eventId);
    return Period::ofDates(event->dateFrom, event->dateTo).text(text("OpenServer_TimePeriod"), "%m-%d");
}

std::string goalOf(const commonData::EventNewReward& tier, int64_t num) {
    constexpr int64_t SAY_ALL[] = {52, 53, 55}; // events whose goals aren't counted
    return std::ranges::count(SAY_ALL, tier.eventID) > 0 ? tier.title1detail : format("%d/%s", num, tier.title1detail);
}

// What is paid back grows with what was recharged; the table only tells the least.
void refund(std::vector<Reward>& rewards, int64_t recharged) {
    constexpr int64_t SHARE = 10, LARGEST = 1000; // larger amounts are a reward of their own
    auto refunded = std::ranges::find_if(rewards, [](const Reward& reward) { return reward.amount <= LARGEST; });
    if (refunded != rewards.end())
        refunded->amount = recharged / SHARE;
}

EventTier tierOf(const commonData::EventNewReward& row) {
    constexpr int64_t RECHARGES = 3, FOR_GOLD = 6; // its types
    const EventNewData::Progress progress = EventNewData::progressOf(row);
    EventTier tier{.rewardId = row.rewardID,
                   .state = progress.state,
                   .goal = goalOf(row, progress.num),
                   .rewards = rewardsOf(row.reward),
                   .isSold = row.buttype == 1,
                   .purse = row.type == FOR_GOLD ? Purse::Gold : Purse::DragonCoins};
    if (tier.isSold)
        tier.price = FormatValue(Split(row.condition, "|").front()).whole();
    if (row.eventID == REFUND && row.type == RECHARGES && tier.state != EventState::Locked)
        refund(tier.rewards, progress.num);
    return tier;
}

std::vector<EventPage> pages() {
    std::vector<EventPage> pages;
    for (const auto* event : EventNewData::getActivityList()) {
        pages.push_back({.eventId = event->eventID,
                         .name = event->eventname,
                         .mark = EventNewData::getActivityPickState(*event),
                         .period = periodOf(event->eventID),
                         .description = event->description,
                         .goalTitle = event->title1,
                         .rewardTitle = event->title2});
        for (const auto* tier : EventNewData::rewardsOf(*event))
            pages.back().tiers.push_back(tierOf(*tier));
    }
    return pages;
}

} // namespace

void createWindow() {
    openDialog(shown, EventsWindow::Look{.title = text("EventNew_Title"),
                                         .read = pages,
                                         .pick = EventNewData::sendPick,
                                         .pickedId = NetPacketID::kEventNewPickID});
    EventNewData::setLoaded();
    askWhile(*shown, EventNewData::sendEventList);
}

void refresh() {
    if (shown)
        shown->refresh();
}

} // namespace EventNewWin
