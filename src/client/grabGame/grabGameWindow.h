// The catch-the-gifts game.
#pragma once

namespace grabGameWindow {

bool getFlashingStatus();
void setFlashingStatus(bool flashing);
void pushScene();

} // namespace grabGameWindow
