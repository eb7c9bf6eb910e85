// Phases of the server championship and its menu entry.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace csController {

bool getSystemOpen();
bool getMenuFlashing();
void setMenuString(Node& control);
void openWin();

} // namespace csController
