/*
 * Reports opening and closing by name through unbuilt; the match is not read and onClose is not
 * called.
 */
#include "client/crossServerGVG/guildGVGWarBattleWindow.h"

#include "base/unbuilt.h"

namespace guildGVGWarBattleWindow {

void showGuildWarBattleWindow(std::shared_ptr<const WarMatch>, std::function<void()>, bool) {
    unbuilt("guildGVGWarBattleWindow.showGuildWarBattleWindow");
}
void closeGuildWarBattleWindow() { unbuilt("guildGVGWarBattleWindow.closeGuildWarBattleWindow"); }

} // namespace guildGVGWarBattleWindow
