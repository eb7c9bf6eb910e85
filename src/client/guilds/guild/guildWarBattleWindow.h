// One match of the server's guild war, with the replays of its fights.
#pragma once

#include "client/guilds/guild/WarMatchWindow.h"

namespace guildWarBattleWindow {

Ref<WarMatchWindow> showGuildWarBattleWindow(std::shared_ptr<const WarMatch> match);
void closeGuildWarBattleWindow();

} // namespace guildWarBattleWindow
