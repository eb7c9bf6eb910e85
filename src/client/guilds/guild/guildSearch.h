// Looks for guilds by their name or chairman, or by how large they are; the guild list shows what was found.
#pragma once

namespace guildSearch {

void createWindow();

} // namespace guildSearch
