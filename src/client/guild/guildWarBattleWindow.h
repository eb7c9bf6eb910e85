// One match of the server's guild war, with the replays of its fights.
#pragma once

#include <functional>
#include <memory>

class WarMatch;

namespace guildWarBattleWindow {

void showGuildWarBattleWindow(std::shared_ptr<const WarMatch> match, std::function<void()> onClose);
void closeGuildWarBattleWindow();

} // namespace guildWarBattleWindow
