// Mail: model and messages.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace emailData {

struct EmailSummary {
    int64_t count = 0;
    int64_t unReadCount = 0;

    friend bool operator==(const EmailSummary&, const EmailSummary&) = default;
};

void receiveEmailSummary(BuffPacket& packet);
void announceMail();           // what came during a battle, once it is over
EmailSummary getSummaryData(); // an empty one before the first

} // namespace emailData
