// The guilds that have signed up to the guild war of the player's server.
#pragma once

namespace guildWarSignUpListWindow {

void showGuildWarSignUpListWindow();
void closeGuildWarSignUpListWindow();

} // namespace guildWarSignUpListWindow
