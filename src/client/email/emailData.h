// Mail: model and messages.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace emailData {

struct EmailSummary {
    int64_t count = 0;
    int64_t unReadCount = 0;
};

void receiveEmailSummary(BuffPacket& packet);
EmailSummary getSummaryData();

} // namespace emailData
