// The guild's hall, a scene to walk in.
#pragma once

namespace guildHallScene {

void replaceScene();      // enters it
bool bCreate();           // the player is in it
void quitFromGuildHall(); // back to the city

} // namespace guildHallScene
