#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KPetEnterSystemID = 3970;    // chosen here
constexpr int64_t KPetXiangxiID = 3971;        // chosen here
constexpr int64_t KPetInfoUpdateID = 3972;     // chosen here
constexpr int64_t KPetXunLianID = 3973;        // chosen here
constexpr int64_t KPetJinJieID = 3974;         // chosen here
constexpr int64_t KPetPeiYangID = 3975;        // chosen here
constexpr int64_t KPetPayID = 3976;            // chosen here
constexpr int64_t KPetTalentLearningID = 3977; // chosen here
constexpr int64_t KPetTalentLockID = 3978;     // chosen here
constexpr int64_t KPetTalentResetID = 3979;    // chosen here
constexpr int64_t KPetInheritID = 3980;        // chosen here
constexpr int64_t KPetReleaseLifeID = 3981;    // chosen here
constexpr int64_t KPetChuZhanOrXiuXiID = 3982; // chosen here
constexpr int64_t KPetBackpackID = 3983;       // chosen here
constexpr int64_t KPetBeiBaoUpdateID = 3984;   // chosen here

} // namespace NetPacketID
