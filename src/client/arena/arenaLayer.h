// The arena screen.
#pragma once

namespace arenaLayer {

bool IsInit();
void changeTimesLabel();

} // namespace arenaLayer
