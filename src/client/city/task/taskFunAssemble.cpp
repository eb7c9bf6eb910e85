#include "client/city/task/taskFunAssemble.h"

#include "base/common/GEnum.h"
#include "base/globals.h"

namespace taskFunAssemble {

using taskData::TaskRecord;
using taskData::Tasks;

Tasks taskOrderClearUp(const Tasks& quests) {
    using namespace GEnum::ETaskStatus;
    Tasks ordered;
    for (int64_t state : {eComplete, eNoStart, eUnComplete})
        for (bool story : {true, false})
            for (const TaskRecord* quest : quests)
                if (quest->TaskStatus == state && isStory(*quest) == story)
                    ordered.push_back(quest);
    return ordered;
}

std::string titleOf(const TaskRecord& quest) {
    return format(text("TaskInfo_TypeTask", quest.TaskType.value_or(0)), quest.TaskName);
}

std::string rewardOf(const TaskRecord& quest) {
    auto amount = [](const std::string& name, int64_t count) {
        return format("<font color='#e9d984'>%s</font> <font color='#00fe06'>%d</font>", name, count);
    };
    return text("TaskWindow_labTaskReward") + ": " + amount(text("Altar_Num"), quest.JingYang) + "  " +
           amount(text("Altar_NumMoney"), quest.JinBi);
}

} // namespace taskFunAssemble
