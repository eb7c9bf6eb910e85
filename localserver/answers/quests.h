// The quests of the one player.
#pragma once

#include "localserver/answers.h"

namespace localserver {

// None but the story's next: what a login tells after the player's data.
Replies startingQuests();

// So much of an instance is done: the quests that lead there go on.
Replies questsIn(int64_t instanceId, int64_t groupsBeaten, int64_t groups);

} // namespace localserver
