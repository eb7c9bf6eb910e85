// Phases of the cross-server championship and its menu entry.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace CrossServerController {

bool getSystemOpen();
bool getMenuFlashing();
void setMenuString(Node& control);
void openWin();

} // namespace CrossServerController
