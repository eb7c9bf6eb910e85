// Quests: their records, their states and the readers that change them.
#pragma once

#include "base/staticData/shapes.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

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

const ById<TaskRecord>& getTaskDataArr();

void acceptTaskInfo(BuffPacket& packet);
void submitTaskInfo(BuffPacket& packet);
void hasSubmitedNormalTaskInfo(BuffPacket& packet);
void updateCurrentTaskInfo(BuffPacket& packet);
void giveupCurrentTaskInfo(BuffPacket& packet);
bool checkTaskCanGet(const TaskRecord& quest); // not started, and all that must come first is there
void updateTaskStatu(int64_t questId, int64_t status);
void setMainTask(int64_t questId); // closes every main-line quest up to this one
void updateTaskStatus();           // the trace and the marks over the people of the city
void taskIconBinding();
void updateSubmitLevel();            // the main role has gained experience: quests of a level may be open now
const TaskRecord* getCrrTraceTask(); // the traced quest, if there is one
std::vector<int64_t> getCurTask();   // the quests that the player is on
bool getUpdateCurTask();             // they have changed while the city was covered
void setUpdateCurTask(bool changed);
std::vector<int64_t> updateRunNpcStatus(int64_t npcId); // the complete ones that he takes back

} // namespace taskData
