// Grounds over the whole screen, also a long one: what matters lies in their middle, and the edges may be cut off.
#pragma once

#include "base/lib/Common.h"

void fillScreen(Node& ground);

// For a picture that is fitted to the screen with a scene's contents on it. Where it leaves the sides of a long screen
// free, a larger copy takes its place beneath the contents, which stay as they are; otherwise there is none.
Ref<engine::Sprite> largerGround(engine::Sprite& carrier);
