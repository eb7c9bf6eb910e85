// State and rules of the escort.
#pragma once

#include <cstdint>

namespace escortData {

void setGuWu(int64_t value);

} // namespace escortData
