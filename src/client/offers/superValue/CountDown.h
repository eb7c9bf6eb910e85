// A badge under an icon that counts the hours, minutes and seconds until an offer ends, and then goes.
#pragma once

#include "base/lib/Common.h"

namespace superValueCountDown {

// The moment counts as ServerTime::getLocalTime() does; none once it has passed. A format puts words around the time.
Ref<Node> create(int64_t endTime, const std::string& format = "%s");

} // namespace superValueCountDown
