// What the client asks about quests.
#pragma once

#include <cstdint>

namespace TaskRequestHandler {

void SendAcceptTaskPacket(int64_t questId);
void SendSubmitTaskPacket(int64_t questId);
void SendGiveupCurrentTaskPacket(int64_t questId);

// --- Where the connection is lost before a quest is taken or handed in, only the player's data tell what came of it.
void answered();
bool forgetUnanswered(); // whether one was left so

} // namespace TaskRequestHandler
