// The guilds that have signed up to the guild war between servers.
#pragma once

namespace guildGVGWarSignUpListWindow {

void showGuildWarSignUpListWindow();
void closeGuildWarSignUpListWindow();

} // namespace guildGVGWarSignUpListWindow
