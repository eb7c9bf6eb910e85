// State of the cross-server guild war.
#pragma once

#include <cstdint>

namespace guildGVGWarData {

int64_t getActivityNoticeStatus();

} // namespace guildGVGWarData
