// The popup on another player's name: chat with him, or make him a friend, and look at him.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <functional>
#include <string>

namespace selectTip {

// At the name that was touched; nothing on the player's own. Before the player leaves for the chat, what is given runs;
// on request also before he looks at the other's information. It doesn't when the name has gone meanwhile.
void createTip(engine::Node& anchor, int64_t playerId, const std::string& playerName,
               std::function<void()> before = nullptr, bool runsBeforeLook = false);
void closeTip();

void sendPrivateChat(int64_t playerId);
void addFriend(const std::string& name); // and tells what has come of it

} // namespace selectTip
