// The two halves of the chat's reader. Each says whether the packet was its own.
#pragma once

#include "client/chat/chatScene.h"

namespace chatScene {

// The line that an announcement becomes; none where it names something that the tables lack.
using LineMaker = std::optional<Line> (*)(BuffPacket&);
const std::map<int64_t, LineMaker>& lineMakers();

using MessageReader = void (*)(BuffPacket&);
const std::map<int64_t, MessageReader>& messageReaders();

} // namespace chatScene
