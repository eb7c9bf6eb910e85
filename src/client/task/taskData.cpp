/*
 * Works on the quest records of getTaskDataArr, whose TaskStatus is mutable and so can be written
 * through the const table. Some functions here change that status, others pick quests by it, and
 * updateTaskStatus carries it over to the people of the city. The rest pass their names to
 * unbuilt.
 */
#include "client/task/taskData.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"
#include "client/mainui/MainScene.h"
#include "engine/scene.h"

namespace taskData {

void acceptTaskInfo(BuffPacket&) { unbuilt("taskData.acceptTaskInfo"); }
void submitTaskInfo(BuffPacket&) { unbuilt("taskData.submitTaskInfo"); }
void hasSubmitedNormalTaskInfo(BuffPacket&) { unbuilt("taskData.hasSubmitedNormalTaskInfo"); }
void updateCurrentTaskInfo(BuffPacket&) { unbuilt("taskData.updateCurrentTaskInfo"); }
void giveupCurrentTaskInfo(BuffPacket&) { unbuilt("taskData.giveupCurrentTaskInfo"); }
void updateTaskStatus() {
    engine::Scene* running = engine::runningScene();
    // In another scene nothing is bound; the states stay in the records.
    if (running && running->tag() == GEnum::EScene::eMainScene)
        MainScene::bindTaskToNPC();
}

bool checkTaskCanGet(const TaskRecord& quest) {
    // An id without a record gives null, and the quest is then not held back by an earlier one.
    const auto* before = recordOf(getTaskDataArr(), quest.FrontLimitTask);
    return quest.TaskStatus == GEnum::ETaskStatus::eNoStart && playerInfo::getExpLevel() >= quest.AccpetLevel &&
           (!before || before->TaskStatus == GEnum::ETaskStatus::eClose);
}

// An unknown id is ignored. The marks in the city are not redrawn here; that takes a call of
// updateTaskStatus.
void updateTaskStatu(int64_t questId, int64_t status) {
    if (const auto* quest = recordOf(getTaskDataArr(), questId))
        quest->TaskStatus = status;
}

void setMainTask(int64_t questId) {
    for (auto& [id, quest] : getTaskDataArr())
        if (id <= questId && quest->TaskType == GEnum::EMissionType::eTrunk)
            quest->TaskStatus = GEnum::ETaskStatus::eClose;
}

void updateSubmitLevel() { unbuilt("taskData.updateSubmitLevel"); }
void taskIconBinding() { unbuilt("taskData.taskIconBinding"); }
const TaskRecord* getCrrTraceTask() { return unbuilt<const TaskRecord*>("taskData.getCrrTraceTask"); }
std::vector<int64_t> getCurTask() { return unbuilt<std::vector<int64_t>>("taskData.getCurTask"); }
bool getUpdateCurTask() { return unbuilt<bool>("taskData.getUpdateCurTask"); }
void setUpdateCurTask(bool) { unbuilt("taskData.setUpdateCurTask"); }

// Quests already closed are left out, and the result is empty when this person takes none back.
std::vector<int64_t> updateRunNpcStatus(int64_t npcId) {
    std::vector<int64_t> complete;
    for (auto& [id, quest] : getTaskDataArr())
        if (quest->TaskStatus == GEnum::ETaskStatus::eComplete && quest->EndNPC == npcId)
            complete.push_back(id);
    return complete;
}

} // namespace taskData
