// The tip that presents a feature at a level.
#pragma once

#include <cstdint>
#include <optional>

namespace rightMsg {

std::optional<int64_t> checkMsg(int64_t kind); // the row that the next level brings
void showMsg(int64_t kind, int64_t popId);
void closeMsg();

} // namespace rightMsg
