// The quest tracker: one icon in the upper right corner of the city that always shows what is next, one of the people
// or an instance. A tap walks there. During the first quests a hand points at it.
#pragma once

#include "base/common/taskData.h"
#include "engine/scene.h"

using engine::Node;

namespace taskAutomaticLayer {

void AutomaticPathfinding(engine::Scene& scene); // gives a city its tracker
// Shows the first of these quests to be dealt with; of those that can be accepted when none of them is.
void TaskDataBinding(const taskData::Tasks& quests);
Node* getPathfindingIcon();
int64_t getNpcID(); // whom it showed last

// --- On the way to an instance the icon tells how far the quest is.
void followClearup();
void setExistFollow(bool exists);

} // namespace taskAutomaticLayer
