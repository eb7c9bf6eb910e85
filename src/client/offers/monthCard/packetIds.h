#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KMonthcardEnterSystemID = 6301;
constexpr int64_t KMonthcardReceiverewardID = 6302;

} // namespace NetPacketID
