// Says once that the dragon coins have come that a player has just paid for. The server credits them whenever it has
// verified the purchase.
#pragma once

namespace boughtCoins {

void await();  // he begins to pay
void forget(); // the payment has failed

} // namespace boughtCoins
