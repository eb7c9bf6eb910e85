// State of the meditation, with its own events.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>

using native::BuffPacket;

namespace practiceDetail {

void receivePracticeDetail(BuffPacket& packet);
std::optional<int64_t> getReceiveTime();
int64_t getRemainPracticeSecond();
EventBus& events();

} // namespace practiceDetail
