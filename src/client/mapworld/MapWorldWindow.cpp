#include "client/mapworld/MapWorldWindow.h"

#include "client/unbuilt.h"

namespace MapWorldWindow {

void pushScene() { unbuilt("MapWorldWindow.pushScene"); }
void popScene() { unbuilt("MapWorldWindow.popScene"); }
void goCity(int64_t) { unbuilt("MapWorldWindow.goCity"); }

} // namespace MapWorldWindow
