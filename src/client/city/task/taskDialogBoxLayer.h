// What the people of the city say: what they have for the player, their quests, and what they are there for.
//
// Also the readers of the player's values: new experience is the moment at which quests go on.
#pragma once

#include "base/common/taskData.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace taskDialogBoxLayer {

// Opens the dialogue with one of the people, about these quests of his; not over a window that is counted, nor while
// the player is elsewhere.
void NpcMessagePenel(int64_t npcId, const taskData::Tasks& quests);
// After an acceptance. False: he has more to say, and the dialogue is open again; the player stays.
bool taskCallback();
void openAgain(); // the last dialogue, when there was more than one quest in it

// --- A submission: its answer and its experience come in either order, and with the later one the quests go on
void beginSubmission();
void submissionAnswered();

// --- Values of the player (taskDialogBoxLayer_values.cpp)
void updateJingYan(BuffPacket& packet); // a hero's level and experience
void updateTiLi(BuffPacket& packet);
void updateShengWang(BuffPacket& packet);
void updateYueLi(BuffPacket& packet);

} // namespace taskDialogBoxLayer
