/*
 * NpcMessagePenel passes its name to unbuilt and uses neither argument.
 */
#include "client/task/taskDialogBoxLayer.h"

#include "base/unbuilt.h"

namespace taskDialogBoxLayer {

void NpcMessagePenel(int64_t, const std::vector<int64_t>&) { unbuilt("taskDialogBoxLayer.NpcMessagePenel"); }

} // namespace taskDialogBoxLayer
