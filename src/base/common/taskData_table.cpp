// The table of quests.
#include "base/common/taskData.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/Table.h"

namespace taskData {

namespace {

using Task = TaskRecord;

Table<Task> quests{"renwu.csv",
                   {{"mv2_id", &Task::TaskID},
                    {"mv2_name", &Task::TaskName},
                    {"mv2_type", &Task::TaskType},
                    {"mv2_level", &Task::AccpetLevel},
                    {"mv2_qianzirenwuID", &Task::FrontLimitTask},
                    {"mv2_mubiaotiaojianType1", &Task::TargetType1},
                    {"mv2_count1", &Task::TargetCount1},
                    {"mv2_value1", &Task::TargetID1},
                    {"mv2_mubiaotiaojianType2", &Task::TargetType2},
                    {"mv2_count2", &Task::TargetCount2},
                    {"mv2_value2", &Task::TargetID2},
                    {"mv2_mubiaoshuoming", &Task::TargetDes},
                    {"mv2_jianglishengwan", &Task::ShengWang},
                    {"mv2_jianglijingyan", &Task::JingYang},
                    {"mv2_jianglijinbi", &Task::JinBi},
                    {"mv2_jianglilongbi", &Task::LongBi},
                    {"mv2_jianglitili", &Task::TiLi},
                    {"mv2_jiangliyueli", &Task::YueLi},
                    {"mv2_miaoshu", &Task::TaskDes},
                    {"mv2_jieshouNPC", &Task::StartNPC},
                    {"mv2_jieshouNPCduihua", &Task::StartNPCSpeak},
                    {"mv2_weiwanchengduihua", &Task::UnfinishSpeak},
                    {"mv2_wanchengNPC", &Task::EndNPC},
                    {"mv2_wanchengNPCduihua", &Task::EndNPCSpeak},
                    {"mv2_kaiqijuqingfubenID", &Task::StartStoryInstanceID},
                    {"mv2_diaoyongjuqingXMLwenjian", &Task::StoryXML},
                    {"mv2_targerinstance", &Task::TargetInstance},
                    {"mv2_hero_number", &Task::heroNum},
                    {"mv2_broadcast", &Task::broadcast}}};

const ForgetsPlayer forgets([] {
    for (const Task& quest : quests.loadedRows())
        quest.TaskStatus = quest.CompleteCount1 = quest.CompleteCount2 = 0;
});

} // namespace

const ById<TaskRecord>& getTaskDataArr() { return quests.all(); }

} // namespace taskData
