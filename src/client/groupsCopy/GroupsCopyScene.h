// The map of the team instances and the my-team button.
#pragma once

#include "engine/scene.h"

namespace GroupsCopyScene {

void MyTeam(engine::Scene& scene);
void MyTeamRemove();
void RequestEnter();
bool getisIngroupsCopy(); // the player is in one

} // namespace GroupsCopyScene
