#include "client/championship/csController.h"

#include "base/unbuilt.h"

namespace csController {

bool getSystemOpen() { return unbuilt<bool>("csController.getSystemOpen"); }
bool getMenuFlashing() { return unbuilt<bool>("csController.getMenuFlashing"); }
void setMenuString(Node&) { unbuilt("csController.setMenuString"); }
void openWin() { unbuilt("csController.openWin"); }

} // namespace csController
