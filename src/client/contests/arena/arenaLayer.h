// The arena's screen: rivals to challenge, what the player's rank earns him, and his latest challenges.
#pragma once

namespace arenaLayer {

void pushScene(); // asks for its rivals; a second one doesn't open

} // namespace arenaLayer
