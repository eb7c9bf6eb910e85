/*
 * Reports the request to create the window by name through unbuilt.
 */
#include "client/eventNew/EventNewWin.h"

#include "base/unbuilt.h"

namespace EventNewWin {

void createWindow() { unbuilt("EventNewWin.createWindow"); }

} // namespace EventNewWin
