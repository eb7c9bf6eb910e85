#include "client/openServer/OpenServerWin.h"

#include "client/unbuilt.h"

namespace OpenServerWin {

void createWindow() { unbuilt("OpenServerWin.createWindow"); }

} // namespace OpenServerWin
