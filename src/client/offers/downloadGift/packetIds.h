#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kDownloadListID = 4920;         // chosen here
constexpr int64_t kPackDownloadCompleteID = 4921; // chosen here
constexpr int64_t kReceiveDownloadID = 4922;      // chosen here

} // namespace NetPacketID
