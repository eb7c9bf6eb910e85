#include "client/grabGame/grabGameWindow.h"

#include "base/unbuilt.h"

namespace grabGameWindow {

bool getFlashingStatus() { return unbuilt<bool>("grabGameWindow.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("grabGameWindow.setFlashingStatus"); }
void pushScene() { unbuilt("grabGameWindow.pushScene"); }

} // namespace grabGameWindow
