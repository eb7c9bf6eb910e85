#include "client/guild/guildHall.h"

#include "base/unbuilt.h"

namespace guildHallScene {

void replaceScene() { unbuilt("guildHallScene.replaceScene"); }
bool bCreate() { return unbuilt<bool>("guildHallScene.bCreate"); }
void quitFromGuildHall() { unbuilt("guildHallScene.quitFromGuildHall"); }

} // namespace guildHallScene
