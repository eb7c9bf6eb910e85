#include "base/common/taskData.h"

#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

#include <algorithm>
#include <utility>

namespace taskData {

using namespace GEnum;

namespace {

struct Following {
    const TaskRecord* traced = nullptr;
    const TaskRecord* plot = nullptr;
    bool isAllToCome = false; // the list of what he is on follows his data
} following;

const ForgetsPlayer forgets([] { following = {}; });

template <typename Condition>
Tasks questsThat(Condition fits) {
    Tasks found;
    for (auto& [id, quest] : getTaskDataArr())
        if (fits(*quest))
            found.push_back(quest);
    return found;
}

} // namespace

const TaskRecord* getTaskInfo(int64_t id) { return recordOf(getTaskDataArr(), id); }

const TaskRecord* getNextMainTaskInfo(int64_t id) {
    Tasks next = questsThat([&](const TaskRecord& quest) { return isStory(quest) && quest.FrontLimitTask == id; });
    return next.empty() ? nullptr : next.front();
}

// --- Kinds

bool isStory(const TaskRecord& quest) { return quest.TaskType == EMissionType::eTrunk; }
bool isErrand(const TaskRecord& quest) { return quest.TargetType1 == ETaskTargetType::eDialogize && !heroesFor(quest); }
std::optional<size_t> heroesFor(const TaskRecord& quest) {
    constexpr int64_t FIRST_FRIEND = 1011, SECOND_FRIEND = 2009;
    return quest.TaskID == FIRST_FRIEND    ? std::optional<size_t>(2)
           : quest.TaskID == SECOND_FRIEND ? std::optional<size_t>(3)
                                           : std::nullopt;
}

// --- What the player is on

Tasks getCurTask() {
    return questsThat([](const TaskRecord& quest) {
        return quest.TaskStatus == ETaskStatus::eUnComplete || quest.TaskStatus == ETaskStatus::eComplete;
    });
}

Tasks getCanGetTask() { return questsThat(checkTaskCanGet); }

bool checkTaskCanGet(const TaskRecord& quest) {
    if (quest.TaskStatus != ETaskStatus::eNoStart || playerInfo::getExpLevel() < quest.AccpetLevel)
        return false;
    const TaskRecord* before = getTaskInfo(quest.FrontLimitTask);
    return quest.FrontLimitTask == 0 || (before && before->TaskStatus == ETaskStatus::eClose);
}

Tasks checkAddNextMain(const Tasks& current, Tasks acceptable) {
    auto story = [](const TaskRecord* quest) { return isStory(*quest); };
    if (std::any_of(current.begin(), current.end(), story)) {
        std::erase_if(acceptable, story);
        return acceptable;
    }
    const TaskRecord* next = getNextMainTaskInfo(playerInfo::getMainTargetComplete());
    if (next && next->TaskStatus == ETaskStatus::eNoStart && std::ranges::find(acceptable, next) == acceptable.end())
        acceptable.push_back(next);
    return acceptable;
}

Tasks updateRunNpcStatus(int64_t npcId) {
    return questsThat(
        [&](const TaskRecord& quest) { return quest.TaskStatus == ETaskStatus::eComplete && quest.EndNPC == npcId; });
}

// --- States

void updateTaskStatu(int64_t questId, int64_t status) {
    if (const TaskRecord* quest = getTaskInfo(questId))
        quest->TaskStatus = status;
    playerInfo::dispatchEvent(Event::Event_Quests);
}

void setMainTask(int64_t questId) {
    for (const TaskRecord* quest : questsThat(isStory))
        if (quest->TaskID <= questId)
            quest->TaskStatus = ETaskStatus::eClose;
    following.isAllToCome = true;
}

bool takeFirstList() { return std::exchange(following.isAllToCome, false); }

const TaskRecord* getCrrTraceTask() { return following.traced; }
void setCrrTaskTrace(const TaskRecord& quest) { following.traced = &quest; }
const TaskRecord* getPlotTaskTrace() { return following.plot; }
void setPlotTaskTrace(const TaskRecord& quest) { following.plot = &quest; }

} // namespace taskData
