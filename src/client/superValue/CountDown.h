// A badge with the time left until the end of an offer.
#pragma once

#include "engine/node.h"

#include <cstdint>

namespace superValueCountDown {

engine::Ref<engine::Node> create(int64_t endTime);

} // namespace superValueCountDown
