// Rewards for all that the player recharges during an event: a ladder of thresholds, each with a gift package.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <set>

using native::BuffPacket;

namespace MenuFeedback {

struct FeedbackActivity {
    int64_t activityId = 0; // also that of its ladder
    int64_t startTime = 0, endTime = 0;
    int64_t currentVal = 0;        // recharged so far
    std::set<int64_t> receivedTab; // the thresholds whose package has been claimed

    std::optional<int64_t> shengYuVal() const; // missing to the next threshold; none when all are reached
};
bool isReceivedNull(); // all packages of the standing event are claimed

void receiveRechargeFeedbackList(BuffPacket& packet);
void receiveFeedbackInfoChange(BuffPacket& packet);
void receiveRechargeFeedback(BuffPacket& packet); // the answer to a claim

void createWindow(); // of the activity where a gift waits, if there is one

// --- The menu's entry
bool getFlashingStatus();
void setFlashingStatus(bool flashing);

} // namespace MenuFeedback
