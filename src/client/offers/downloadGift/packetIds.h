#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t kDownloadListID = 4920;
constexpr int64_t kPackDownloadCompleteID = 4921;
constexpr int64_t kReceiveDownloadID = 4922;

} // namespace NetPacketID
