// The world map: the cities that the player has reached, and the way to another one.
#pragma once

#include <cstdint>

namespace MapWorldWindow {

void pushScene();
void popScene();
void goCity(int64_t cityId); // on the open map: the figure walks there, then the server is asked

} // namespace MapWorldWindow
