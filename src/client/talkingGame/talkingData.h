// Analytics, switched off.
#pragma once

#include <cstdint>
#include <string>

namespace talkingData {

void setUserInfo();
void setLevel(const std::string& account, int64_t level);
void onMissionBegin(int64_t questId);
// The definition uses none of the three arguments and passes on only the function's name.
void onMissionEnd(int64_t questId, const std::string& cause, int64_t kind);

} // namespace talkingData
