// The roulette. All players bet on the same draws, whose phases the server's clock sets.
#pragma once

namespace gambleWindow {

void showGambleWindow();
void closeGambleWindow();

} // namespace gambleWindow
