#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEmailSummaryID = 3600;
constexpr int64_t kEmailSummaryRequstID = 3610; // chosen here
constexpr int64_t kEmailListID = 3611;          // chosen here
constexpr int64_t kReadEmailID = 3612;          // chosen here
constexpr int64_t kDeleteEmailID = 3613;        // chosen here
constexpr int64_t kDeleteAllEmailID = 3614;     // chosen here
constexpr int64_t kGetAllEnclosureID = 3615;    // chosen here
constexpr int64_t kDeleteEnclosureID = 3616;    // chosen here
constexpr int64_t kEmailOneKeyLingQuID = 3617;  // chosen here

} // namespace NetPacketID
