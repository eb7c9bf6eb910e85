// The sign-up to the guild war of the player's server.
#pragma once

namespace guildWarSignUpWindow {

void showGuildWarSignUpWindow();
void closeGuildWarSignUpWindow(); // with the list of the guilds

} // namespace guildWarSignUpWindow
