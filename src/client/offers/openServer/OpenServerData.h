// The events of a new server, most of them counted from the day it opened: their end, the player's way through their
// rewards, and picking those.
#pragma once

#include "base/staticData/economyTables.h"
#include "client/offers/eventNew/eventPage.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace OpenServerData {

// --- The events, in their order. Also those that are over stay listed.
std::vector<const commonData::ActivityRow*> getActivityList();
bool isOver(int64_t eventId);
EventMark getMark(const commonData::ActivityRow& event);
std::string getTimeText(const commonData::ActivityRow& event);

int64_t getServerResult(int64_t eventId, int64_t rewardId);        // the state of a reward
std::vector<Reward> getParseRewardList(const std::string& reward); // "": all that was recharged

// --- The entry in the city's menu
bool getMenuOpen();
bool getMenuFlahing();

// --- Messages
void sendOpenTime();
void receiveOpenTime(BuffPacket& packet);
void sendRechargeValue();
void receiveRechargeValue(BuffPacket& packet);
void sendEventList();
void receiveEventList(BuffPacket& packet);
void sendPick(engine::Node& window, int64_t eventId, int64_t rewardId);

} // namespace OpenServerData
