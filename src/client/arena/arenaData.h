// State and messages of the arena.
#pragma once

namespace arenaData {

void regNetHandler(); // its five readers for the session

} // namespace arenaData
