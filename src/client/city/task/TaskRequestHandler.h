// What the client asks about quests.
#pragma once

#include <cstdint>

namespace TaskRequestHandler {

void SendAcceptTaskPacket(int64_t questId);
void SendSubmitTaskPacket(int64_t questId);
void SendGiveupCurrentTaskPacket(int64_t questId);

} // namespace TaskRequestHandler
