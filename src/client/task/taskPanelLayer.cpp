/*
 * open hands its qualified name to unbuilt and does nothing more.
 */
#include "client/task/taskPanelLayer.h"

#include "base/unbuilt.h"

namespace taskPanelLayer {

void open() { unbuilt("taskPanelLayer.open"); }

} // namespace taskPanelLayer
