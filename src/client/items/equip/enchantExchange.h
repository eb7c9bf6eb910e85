// Stardust and the like for valour points. Each zodiac palace that is passed adds an offer.
#pragma once

#include <cstdint>

namespace enchantExchange {

int64_t segments(); // palaces passed: without one there is nothing on offer
void setSegments(int64_t palaces);
void createExchangeWindow();

} // namespace enchantExchange
