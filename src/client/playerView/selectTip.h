// The popup on a player's name.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <functional>
#include <string>

namespace selectTip {

// At the name that was touched. Before the player leaves for the chat, what is given runs; on request also before he
// looks at the other's information.
void createTip(engine::Node& anchor, int64_t playerId, const std::string& playerName,
               std::function<void()> before = nullptr, bool runsBeforeLook = false);
void sendPrivateChat(int64_t playerId);
void addFriend(const std::string& name);

} // namespace selectTip
