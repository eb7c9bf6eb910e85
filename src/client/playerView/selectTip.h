// The popup on a player's name.
#pragma once

#include <cstdint>
#include <string>

namespace selectTip {

void sendPrivateChat(int64_t playerId);
void addFriend(const std::string& name);

} // namespace selectTip
