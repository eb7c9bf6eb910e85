// How quests are put in order and in words.
#pragma once

#include "base/common/taskData.h"

namespace taskFunAssemble {

// Complete ones first, then those to accept, then those under way; the story before others. Closed ones are left out.
taskData::Tasks taskOrderClearUp(const taskData::Tasks& quests);

// For a HyperLable.
std::string titleOf(const taskData::TaskRecord& quest); // its kind and its name
std::string rewardOf(const taskData::TaskRecord& quest);

} // namespace taskFunAssemble
