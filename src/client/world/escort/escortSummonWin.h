// The queen's pool: how full it is, who has paid, and the player's own payment.
#pragma once

namespace escortSummonWin {

void createScene(); // over the running scene; a second one doesn't open

} // namespace escortSummonWin
