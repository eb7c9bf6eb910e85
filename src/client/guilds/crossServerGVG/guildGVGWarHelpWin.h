// The rules of the guild war between servers.
#pragma once

namespace guildGVGWarHelpWin {

void createScene();

} // namespace guildGVGWarHelpWin
