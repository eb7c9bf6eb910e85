#include "client/eventNew/EventNewWin.h"

#include "client/unbuilt.h"

namespace EventNewWin {

void createWindow() { unbuilt("EventNewWin.createWindow"); }

} // namespace EventNewWin
