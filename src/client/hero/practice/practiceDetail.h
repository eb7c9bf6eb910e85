// The meditation: it fills a bottle with experience while time passes on the device's clock, whether the player is
// there or not. The server tells of each change, which is an event of its own bus, Event_Practice.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>

using native::BuffPacket;

namespace practiceDetail {

constexpr int64_t QUICKENING = 1800; // the seconds that one purchase saves

void receivePracticeDetail(BuffPacket& packet);
std::optional<int64_t> getReceiveTime(); // none before the server has told
EventBus& events();

int64_t getRemainPracticeSecond(); // until the bottle is full
int64_t getTotalPracticeSecond();  // that filling it takes
float getFilledShare();            // from 0 to 1

int64_t getMeditationGain(); // experience in a minute, at the player's level
int64_t gainAtLevel(int64_t level);
int64_t getTotalPracticeExp(); // in the bottle

// --- What quickens it, today
int64_t getRemainCount();
int64_t getHandUsedCount();
int64_t getQuickenExpCostByTimes(int64_t times); // dragon coins for the next ones together

void sendQuickening();
void sendDrawing(); // out of the bottle

} // namespace practiceDetail
