// The world map.
#pragma once

#include <cstdint>

namespace MapWorldWindow {

void pushScene();
void popScene();
void goCity(int64_t cityId);

} // namespace MapWorldWindow
