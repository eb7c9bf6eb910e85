// The popup on a player's name, and what is known of the player looked at.
#pragma once

#include "engine/node.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <string>

using engine::Node;
using engine::Vec2;
using native::BuffPacket;

namespace PlayerPopupMenu {

void receivePlaerAllInfo(BuffPacket& packet);
void showPlayerPopupMenu(int64_t playerId, const std::string& name, Node& parent, Vec2 point, bool centred = false);
void lookInfo(int64_t playerId);
void giveFlower(int64_t playerId, const std::string& name);

} // namespace PlayerPopupMenu
