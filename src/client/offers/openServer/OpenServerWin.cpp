#include "client/offers/openServer/OpenServerWin.h"

#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/readWhile.h"
#include "client/offers/eventNew/EventsWindow.h"
#include "client/offers/openServer/OpenServerData.h"
#include "client/offers/openServer/packetIds.h"

namespace OpenServerWin {

namespace {

Weak<EventsWindow> shown;

EventTier tierOf(const commonData::ActivityRow& row) {
    EventTier tier{.rewardId = row.rewardID,
                   .state = OpenServerData::getServerResult(row.eventID, row.rewardID),
                   .goal = row.title1detail,
                   .rewards = OpenServerData::getParseRewardList(row.reward),
                   .isSold = row.buttype == 1};
    const auto condition = Split(row.condition, "|"); // the goal, the price
    if (tier.isSold && condition.size() > 1)
        tier.price = FormatValue(condition[1]).whole();
    return tier;
}

std::vector<EventPage> pages() {
    std::vector<EventPage> pages;
    for (const auto* event : OpenServerData::getActivityList()) {
        pages.push_back({.eventId = event->eventID,
                         .name = event->eventname,
                         .mark = OpenServerData::getMark(*event),
                         .period = OpenServerData::getTimeText(*event),
                         .description = event->description,
                         .goalTitle = event->title1,
                         .rewardTitle = event->title2});
        for (const auto* row : *commonData::getRewardListByID(event->eventID))
            pages.back().tiers.push_back(tierOf(*row));
    }
    return pages;
}

} // namespace

void createWindow() {
    constexpr int64_t LEVELS = 9;
    openDialog(shown, EventsWindow::Look{.title = text("OpenServer_Title"),
                                         .read = pages,
                                         .pick = OpenServerData::sendPick,
                                         .pickedId = NetPacketID::kOpenServerPickID,
                                         .first = LEVELS});
    askAgainWhile(*shown, [] {
        OpenServerData::sendRechargeValue();
        OpenServerData::sendEventList();
    });
}

void closeWindow() {
    if (shown)
        shown->free();
}
const Hears mail(playerInfo::events(), Event::Event_MailOpens, closeWindow);

void refresh() {
    if (shown)
        shown->refresh();
}

} // namespace OpenServerWin
