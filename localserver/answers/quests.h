// The quests of the one player.
#pragma once

#include "localserver/answers.h"

namespace localserver {

void startQuests(int64_t lastOfStory); // none but the story's next
int64_t lastOfStory();                 // that he has handed in
Replies questsNow();                   // what a login tells after the player's data

// So much of an instance is done: the quests that lead there go on.
Replies questsIn(int64_t instanceId, int64_t groupsBeaten, int64_t groups);

} // namespace localserver
