// Shows a partner who is offered as a reward: how he looks and what he can do.
#pragma once

#include <cstdint>

namespace PlayerInfo {

void createWindow(int64_t roleTemplateId);

} // namespace PlayerInfo
