#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t KsmashEggPanelID = 5001;
constexpr int64_t KsmashEggID = 5002;
constexpr int64_t KsmashEggCancelTimeID = 5003;
constexpr int64_t KsmashEggRadioAwardInfoID = 5004;

} // namespace NetPacketID
