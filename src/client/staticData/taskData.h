// Quests: their records, their states and the readers that change them.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace taskData {

void acceptTaskInfo(BuffPacket& packet);
void submitTaskInfo(BuffPacket& packet);
void hasSubmitedNormalTaskInfo(BuffPacket& packet);
void updateCurrentTaskInfo(BuffPacket& packet);
void giveupCurrentTaskInfo(BuffPacket& packet);
void setMainTask(int64_t questId); // closes every main-line quest up to this one
void updateTaskStatus();           // the trace and the marks over the people of the city
void taskIconBinding();

} // namespace taskData
