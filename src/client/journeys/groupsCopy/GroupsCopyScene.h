// The map of the team instances, and the button that leads back to a minimised team: here and in the city.
#pragma once

#include "engine/scene.h"

namespace GroupsCopyScene {

void RequestEnter();      // asks the server; its answer opens the map
bool getisIngroupsCopy(); // it is open
void MyTeambtn();         // opens the room of the player's team again

void MyTeam(engine::Scene& city); // adds the city's button, until
void MyTeamRemove();

// --- What the readers have changed
void showChances();
void showMyTeam(); // or hides it

} // namespace GroupsCopyScene
