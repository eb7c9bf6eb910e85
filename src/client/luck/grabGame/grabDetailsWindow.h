// When the event runs, and how its game is played.
#pragma once

namespace grabDetailsWindow {

void pushScene();

} // namespace grabDetailsWindow
