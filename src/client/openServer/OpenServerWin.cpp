#include "client/openServer/OpenServerWin.h"

#include "base/unbuilt.h"

namespace OpenServerWin {

void createWindow() { unbuilt("OpenServerWin.createWindow"); }

} // namespace OpenServerWin
