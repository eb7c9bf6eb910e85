// The new events: which run, how far the player has come with their rewards, and picking those.
#pragma once

#include "base/staticData/economyTables.h"
#include "client/offers/eventNew/eventPage.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace EventNewData {

// --- The events that run now, in their order, with their rewards
std::vector<const commonData::EventNew*> getActivityList();
std::vector<const commonData::EventNewReward*> rewardsOf(const commonData::EventNew& event);
EventMark getActivityPickState(const commonData::EventNew& event);

struct Progress {
    int64_t state = EventState::Locked;
    int64_t num = 0; // towards the goal
};
Progress progressOf(const commonData::EventNewReward& reward);

// --- The entry in the city's menu. It blinks until the player has looked, and while a reward waits.
bool getMenuOpen();
bool getMenuFlahing();
void setLoaded(); // he looks

// --- Messages
void sendEventList();
void receiveEventList(BuffPacket& packet);
void sendPick(engine::Node& window, int64_t eventId, int64_t rewardId);
void receivePick(BuffPacket& packet);

} // namespace EventNewData
