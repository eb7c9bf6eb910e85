/*
 * Reports each call by name through unbuilt; the two flags are whatever unbuilt<bool> yields, and
 * the node passed in is left untouched.
 */
#include "client/crossServerCS/CrossServerController.h"

#include "base/unbuilt.h"

namespace CrossServerController {

bool getSystemOpen() { return unbuilt<bool>("CrossServerController.getSystemOpen"); }
bool getMenuFlashing() { return unbuilt<bool>("CrossServerController.getMenuFlashing"); }
void setMenuString(Node&) { unbuilt("CrossServerController.setMenuString"); }
void openWin() { unbuilt("CrossServerController.openWin"); }

} // namespace CrossServerController
