#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kEmailSummaryID = 3600;
constexpr int64_t kEmailSummaryRequstID = 3610;
constexpr int64_t kEmailListID = 3611;
constexpr int64_t kReadEmailID = 3612;
constexpr int64_t kDeleteEmailID = 3613;
constexpr int64_t kDeleteAllEmailID = 3614;
constexpr int64_t kGetAllEnclosureID = 3615;
constexpr int64_t kDeleteEnclosureID = 3616;
constexpr int64_t kEmailOneKeyLingQuID = 3617;

} // namespace NetPacketID
