// Making things of scrolls: what opens the compound panel.
#pragma once

#include <cstdint>

namespace heChengClickEvent {

void juanZhouOpen(int64_t scrollItemId);
void equipmentUp(int64_t wornItemId); // with an owned scroll, for the hero who is shown

void closeCompoundPanel();

} // namespace heChengClickEvent
