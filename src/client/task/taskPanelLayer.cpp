#include "client/task/taskPanelLayer.h"

#include "client/unbuilt.h"

namespace taskPanelLayer {

void open() { unbuilt("taskPanelLayer.open"); }

} // namespace taskPanelLayer
