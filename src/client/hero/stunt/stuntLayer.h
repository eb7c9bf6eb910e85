// The martial-soul scene: the current school's nine points on a ring, and the schools so far above it.
#pragma once

namespace stuntLayer {

void pushScene();
void endToClose();
void update(); // a point has been taken

} // namespace stuntLayer
