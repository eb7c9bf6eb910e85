#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KPetEnterSystemID = 3970;
constexpr int64_t KPetXiangxiID = 3971;
constexpr int64_t KPetInfoUpdateID = 3972;
constexpr int64_t KPetXunLianID = 3973;
constexpr int64_t KPetJinJieID = 3974;
constexpr int64_t KPetPeiYangID = 3975;
constexpr int64_t KPetPayID = 3976;
constexpr int64_t KPetTalentLearningID = 3977;
constexpr int64_t KPetTalentLockID = 3978;
constexpr int64_t KPetTalentResetID = 3979;
constexpr int64_t KPetInheritID = 3980;
constexpr int64_t KPetReleaseLifeID = 3981;
constexpr int64_t KPetChuZhanOrXiuXiID = 3982;
constexpr int64_t KPetBackpackID = 3983;
constexpr int64_t KPetBeiBaoUpdateID = 3984;

} // namespace NetPacketID
