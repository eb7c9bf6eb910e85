// The answers to a login request.
#pragma once

#include <cstdint>

namespace loginResult {

constexpr int64_t WRONG_PASSWORD = 0;
constexpr int64_t HAS_ROLE = 1;
constexpr int64_t NO_ROLE = 2; // one is to be made
constexpr int64_t SERVER_CLOSED = 5;
// Any other is a refusal without a reason.

} // namespace loginResult
