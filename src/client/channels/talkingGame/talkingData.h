// Analytics. It is switched off: whatever the game reports, nothing leaves the phone.
#pragma once

#include <cstdint>
#include <string>

namespace talkingData {

inline void setUserInfo() {}
inline void setLevel(const std::string& /*account*/, int64_t /*level*/) {}
inline void onMissionBegin(int64_t /*questId*/) {}
inline void onMissionEnd(int64_t /*questId*/, const std::string& /*cause*/, int64_t /*kind*/) {}

} // namespace talkingData
