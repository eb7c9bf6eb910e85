// For whom the altar summons, and how good it will be, which dragon coins can raise.
#pragma once

#include <cstdint>
#include <optional>

namespace altarSummonWindow {

void showAltarSummonWindow(std::optional<int64_t> pillar, int64_t type); // none: on all free pillars at once
void closeAltarSummonWindow();

} // namespace altarSummonWindow
