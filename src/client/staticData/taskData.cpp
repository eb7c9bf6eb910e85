/*
 * Each function passes its own qualified name to unbuilt and returns nothing. The parameters have
 * no names because no body uses them: packets stay unread, and the quest id of setMainTask goes
 * nowhere.
 */
#include "client/staticData/taskData.h"

#include "client/unbuilt.h"

namespace taskData {

void acceptTaskInfo(BuffPacket&) { unbuilt("taskData.acceptTaskInfo"); }
void submitTaskInfo(BuffPacket&) { unbuilt("taskData.submitTaskInfo"); }
void hasSubmitedNormalTaskInfo(BuffPacket&) { unbuilt("taskData.hasSubmitedNormalTaskInfo"); }
void updateCurrentTaskInfo(BuffPacket&) { unbuilt("taskData.updateCurrentTaskInfo"); }
void giveupCurrentTaskInfo(BuffPacket&) { unbuilt("taskData.giveupCurrentTaskInfo"); }
void setMainTask(int64_t) { unbuilt("taskData.setMainTask"); }
void updateTaskStatus() { unbuilt("taskData.updateTaskStatus"); }
void taskIconBinding() { unbuilt("taskData.taskIconBinding"); }

} // namespace taskData
