// Looks for guilds by their name or chairman, or by how large they are; the guild list shows what was found.
#pragma once

#include "engine/node.h"

namespace guildSearch {

void createWindow(engine::Node& list); // it goes with the list

} // namespace guildSearch
