#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kRequestRebateListID = 3202;
constexpr int64_t kRequestCurrdayUseID = 3203;
constexpr int64_t kReceiveRebateID = 3204;
constexpr int64_t KValentinesActivityID = 3218;
constexpr int64_t KSacrificeID = 3219;
constexpr int64_t Privilege_AllInfoID = 4601;
constexpr int64_t Privilege_BuyID = 4610;       // chosen here
constexpr int64_t Privilege_PickID = 4611;      // chosen here
constexpr int64_t Preferentia_AllInfoID = 4620; // chosen here
constexpr int64_t Preferentia_JoinID = 4621;    // chosen here

} // namespace NetPacketID
