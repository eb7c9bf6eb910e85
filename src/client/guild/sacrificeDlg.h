// The guild's shrine, where each member may make one of three offerings a day.
#pragma once

namespace sacrificeScene {

void pushScene(bool returnToGuild = false); // closing it leads back to the guild's window then
void popScene();

} // namespace sacrificeScene
