#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t mQuestionTopic = 4860;
constexpr int64_t mQuestionReply = 4861;

} // namespace NetPacketID
