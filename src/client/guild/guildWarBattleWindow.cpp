#include "client/guild/guildWarBattleWindow.h"

#include "base/unbuilt.h"

namespace guildWarBattleWindow {

void showGuildWarBattleWindow(std::shared_ptr<const WarMatch>, std::function<void()>) {
    unbuilt("guildWarBattleWindow.showGuildWarBattleWindow");
}
void closeGuildWarBattleWindow() { unbuilt("guildWarBattleWindow.closeGuildWarBattleWindow"); }

} // namespace guildWarBattleWindow
