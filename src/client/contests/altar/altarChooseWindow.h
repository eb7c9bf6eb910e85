// What is to be summoned: experience for a partner, or gold.
#pragma once

#include <cstdint>
#include <optional>

namespace altarChooseWindow {

void showAltarChooseWindow(std::optional<int64_t> pillar); // none: on all free pillars at once
void closeAltarChooseWindow();

} // namespace altarChooseWindow
