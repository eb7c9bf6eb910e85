// One match of the guild war between servers, with the replays of its fights.
#pragma once

#include <functional>
#include <memory>

class WarMatch;

namespace guildGVGWarBattleWindow {

// A match of the weed-out is ready: it has been read before and won't change.
void showGuildWarBattleWindow(std::shared_ptr<const WarMatch> match, std::function<void()> onClose, bool ready = false);
void closeGuildWarBattleWindow();

} // namespace guildGVGWarBattleWindow
