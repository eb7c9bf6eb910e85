// The guild's card game: six columns of cards, one drawn from each; the more dragons, the more points for the player
// and his guild.
#pragma once

namespace findDragonScene {

void pushScene(bool returnToGuild = false); // closing it leads back to the guild's window then
void popScene();

} // namespace findDragonScene
