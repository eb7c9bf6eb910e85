// Analytics, switched off.
#pragma once

#include <cstdint>
#include <string>

namespace talkingData {

void setUserInfo();
void setLevel(const std::string& account, int64_t level);

} // namespace talkingData
