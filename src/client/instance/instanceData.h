// Instances: their records, and the state of the walk through one.
#pragma once

#include "base/staticData/shapes.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>

using native::BuffPacket;

namespace instanceData {

struct InstanceRecord {
    int64_t instanceID = 0;
    std::string subName;
    int64_t StageLevel = 0; // its number within the city
    int64_t cityID = 0;
    int64_t warSceneID = 0;
    std::optional<int64_t> type;          // GEnum::EInstanceType
    int64_t isBoss = 0;                   // 0: a boss alone; else how many groups of monsters wait
    std::optional<int64_t> openCondition; // GEnum::EOpenType
    int64_t conditionValue = 0;
    int64_t getExp = 0, getSee = 0, getMoney = 0;
    int64_t war1_image = 0, war2_image = 0, war3_image = 0; // the monsters that stand for its battles
    std::string positionInfo1, positionInfo2, positionInfo3;
    int64_t bossImage = 0;
    std::string dropid;

    mutable int64_t score = 0; // stars of the best pass
    mutable bool PassToday = false;
    mutable bool isFind = false; // a screen points it out
};

const InstanceRecord* getInstanceInfo(int64_t id);
const ById<InstanceRecord>& getInstanceArr();
const std::vector<InstanceRecord>& getInstanceIndexArr(); // in the order of the table

void receiveEnterFubenScore(BuffPacket& packet);
int64_t getInstanceCityID(); // the battle map of the instance that was entered last, 0 for none

} // namespace instanceData
