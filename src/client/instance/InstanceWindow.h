// The instances of a city.
#pragma once

#include <cstdint>

namespace InstanceWindow {

void open(int64_t cityId);

} // namespace InstanceWindow
