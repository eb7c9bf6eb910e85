// What the server tells of quests, and how the city follows: its people and the tracker.
#pragma once

#include "base/common/taskData.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace taskData {

void acceptTaskInfo(BuffPacket& packet);
void submitTaskInfo(BuffPacket& packet);
void hasSubmitedNormalTaskInfo(BuffPacket& packet); // what was handed in before this login
void updateCurrentTaskInfo(BuffPacket& packet);
void giveupCurrentTaskInfo(BuffPacket& packet);
void updateSubmitLevel(); // the experience for a quest has come: he who took it back goes on talking

void updateTaskStatus();  // the level has changed
void taskIconBinding();   // the tracker shows what is next
void completeTeamQuest(); // the heroes have changed: one of two quests may be done

} // namespace taskData
