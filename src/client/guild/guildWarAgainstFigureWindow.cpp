#include "client/guild/guildWarAgainstFigureWindow.h"

#include "base/unbuilt.h"

namespace guildWarAgainstFigureWindow {

void showGuildWarAgainstFigureWindow() { unbuilt("guildWarAgainstFigureWindow.showGuildWarAgainstFigureWindow"); }
void closeGuildWarAgainstFigureWindow() { unbuilt("guildWarAgainstFigureWindow.closeGuildWarAgainstFigureWindow"); }

} // namespace guildWarAgainstFigureWindow
