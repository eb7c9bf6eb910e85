#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t mQuestionTopic = 4860; // chosen here
constexpr int64_t mQuestionReply = 4861; // chosen here

} // namespace NetPacketID
