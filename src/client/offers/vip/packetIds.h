#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kRechargeFeedbackListID = 3205;
constexpr int64_t kRFeedbackInfoChangeID = 3206;
constexpr int64_t kReceiveRechargeFeedbackID = 3207;
constexpr int64_t KagainGiftBagID = 3213;
constexpr int64_t KagainGiftBagReceiveID = 3214;
constexpr int64_t kFirstGiftPackageID = 3230;        // chosen here
constexpr int64_t kReceiveFirstGiftPackageID = 3231; // chosen here
constexpr int64_t kRechargeServerVerify1 = 20001;
constexpr int64_t kRechargeServerVerify3 = 20003;

} // namespace NetPacketID
