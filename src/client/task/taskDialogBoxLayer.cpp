#include "client/task/taskDialogBoxLayer.h"

#include "client/unbuilt.h"

namespace taskDialogBoxLayer {

void updateJingYan(BuffPacket&) { unbuilt("taskDialogBoxLayer.updateJingYan"); }
void updateTiLi(BuffPacket&) { unbuilt("taskDialogBoxLayer.updateTiLi"); }
void updateShengWang(BuffPacket&) { unbuilt("taskDialogBoxLayer.updateShengWang"); }
void updateYueLi(BuffPacket&) { unbuilt("taskDialogBoxLayer.updateYueLi"); }

void NpcMessagePenel(int64_t, const std::vector<int64_t>&) { unbuilt("taskDialogBoxLayer.NpcMessagePenel"); }

} // namespace taskDialogBoxLayer
