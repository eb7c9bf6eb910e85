// Quests: their records and how far the player is with each. The server decides; all that shows a quest looks here.
// What it tells of them is read in the city, where it also shows.
#pragma once

#include "base/staticData/shapes.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace taskData {

struct TaskRecord {
    int64_t TaskID = 0;
    std::string TaskName;
    std::optional<int64_t> TaskType; // GEnum::EMissionType
    int64_t AccpetLevel = 0;
    int64_t FrontLimitTask = 0;                                  // that must come first
    std::optional<int64_t> TargetType1, TargetCount1, TargetID1; // GEnum::ETaskTargetType, how many, of what
    std::optional<int64_t> TargetType2, TargetCount2, TargetID2; // kind 0: no second one
    std::string TargetDes;
    int64_t ShengWang = 0, JingYang = 0, JinBi = 0, LongBi = 0, TiLi = 0, YueLi = 0; // rewards
    std::string TaskDes;
    int64_t StartNPC = 0;
    std::string StartNPCSpeak;
    std::string UnfinishSpeak;
    int64_t EndNPC = 0;
    std::string EndNPCSpeak;
    std::optional<int64_t> StartStoryInstanceID;
    std::optional<int64_t> StoryXML; // the drama that is played for it
    std::optional<int64_t> TargetInstance;
    std::optional<int64_t> heroNum;
    std::optional<int64_t> broadcast;

    mutable int64_t TaskStatus = 0; // GEnum::ETaskStatus
    mutable int64_t CompleteCount1 = 0, CompleteCount2 = 0;
};

using Tasks = List<TaskRecord>;

const ById<TaskRecord>& getTaskDataArr();
const TaskRecord* getTaskInfo(int64_t id);
const TaskRecord* getNextMainTaskInfo(int64_t id); // the quest of the story that follows this one

// --- What kind of quest it is
bool isStory(const TaskRecord& quest);
bool isErrand(const TaskRecord& quest);                   // done as soon as he who ends it is met
std::optional<size_t> heroesFor(const TaskRecord& quest); // two quests want a team of so many

// --- What the player is on, and what he may take
Tasks getCurTask();
Tasks getCanGetTask();
bool checkTaskCanGet(const TaskRecord& quest);                  // not started, and all that must come first is there
Tasks checkAddNextMain(const Tasks& current, Tasks acceptable); // with the story's next quest, if he is on none of it
Tasks updateRunNpcStatus(int64_t npcId);                        // the complete ones that this person takes back

// --- States
void updateTaskStatu(int64_t questId, int64_t status);
void setMainTask(int64_t questId); // closes the story up to this quest, as the player's data tell it
bool takeFirstList();              // true for the first list of quests after those data: it names all that he is on

const TaskRecord* getCrrTraceTask(); // which the player has chosen to follow; none before the first
void setCrrTaskTrace(const TaskRecord& quest);
const TaskRecord* getPlotTaskTrace(); // the quest of the story that the tracker showed last
void setPlotTaskTrace(const TaskRecord& quest);

} // namespace taskData
