// The arena's heroes: the best of the ladder.
#pragma once

namespace armoryWindow {

void onQueryHero(); // asks for them, and opens

} // namespace armoryWindow
