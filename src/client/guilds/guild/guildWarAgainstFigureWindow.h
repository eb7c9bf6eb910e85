// The bracket of the server's guild war.
#pragma once

namespace guildWarAgainstFigureWindow {

void showGuildWarAgainstFigureWindow();
void closeGuildWarAgainstFigureWindow(); // and the match that is open over it

} // namespace guildWarAgainstFigureWindow
