#include "client/journeys/instance/sweepTargets.h"

#include "base/common/GEnum.h"
#include "base/common/taskData.h"

SweepTargets sweepTargetsOf(const instanceData::InstanceRecord& instance) {
    SweepTargets targets;
    for (const std::string* lineup : {&instance.positionInfo1, &instance.positionInfo2, &instance.positionInfo3})
        for (const std::string& fighter : Split(*lineup, "<")) { // "1,3001>"
            size_t comma = fighter.find(',');
            if (comma == std::string::npos)
                continue;
            int64_t id = std::atoll(fighter.c_str() + comma + 1);
            if (const auto* monster = commonData::getMonsterInfoByID(id)) {
                SweepTarget& target = targets[id];
                target = {monster->name, monster->level, target.number + 1};
            }
        }
    return targets;
}

int64_t roundsAskedByQuest(const SweepTargets& targets) {
    const taskData::TaskRecord* quest = taskData::getCrrTraceTask();
    if (!quest)
        return 0;
    auto rounds = [&](std::optional<int64_t> kind, std::optional<int64_t> monster, std::optional<int64_t> wanted,
                      int64_t beaten) -> int64_t {
        auto target = targets.find(monster.value_or(0));
        if (kind != GEnum::ETaskTargetType::eKillMonster || target == targets.end())
            return 0;
        int64_t left = std::max<int64_t>(0, wanted.value_or(0) - beaten);
        return (left + target->second.number - 1) / target->second.number;
    };
    return std::max(rounds(quest->TargetType1, quest->TargetID1, quest->TargetCount1, quest->CompleteCount1),
                    rounds(quest->TargetType2, quest->TargetID2, quest->TargetCount2, quest->CompleteCount2));
}
