#include "client/instance/InstanceWindow.h"

#include "base/unbuilt.h"

namespace InstanceWindow {

void open(int64_t) { unbuilt("InstanceWindow.open"); }

} // namespace InstanceWindow
