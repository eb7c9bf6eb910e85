// What the server announces to everybody, as lines of the public chat.
#pragma once

#include "client/people/chat/chatScene.h"

namespace chatNotices {

// By packet id. There is no line where the packet names something that the tables lack.
using LineMaker = std::optional<chatScene::Line> (*)(BuffPacket&);
const std::map<int64_t, LineMaker>& lineMakers();

} // namespace chatNotices
