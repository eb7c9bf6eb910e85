// One match of the guild war between servers, with the replays of its fights. One of the weed-out has been read before
// and does not change any more.
#pragma once

#include "client/guilds/guild/WarMatchWindow.h"

namespace guildGVGWarBattleWindow {

Ref<WarMatchWindow> showGuildWarBattleWindow(std::shared_ptr<const WarMatch> match);
void closeGuildWarBattleWindow();

} // namespace guildGVGWarBattleWindow
