// The sealing of a fiend, for which seven gather: members of the guild, and allies whom they summon.
#pragma once

namespace sealFiendScene {

void pushScene(bool returnToGuild = false); // closing it leads back to the guild's window then
void popScene();

} // namespace sealFiendScene
