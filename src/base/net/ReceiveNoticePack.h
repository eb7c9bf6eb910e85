// Broadcasts that become notices instead of chat lines.
#pragma once

#include "native/BuffPacket.h"

#include <string>

using native::BuffPacket;

namespace ReceiveNoticePack {

void receiveArenaNotice(BuffPacket& packet); // the arena has changed: asks for its list again
void stuntNotice(BuffPacket& packet);
void dragonLairNotice(BuffPacket& packet);
void pellamNotice(BuffPacket& packet);
void flowerNotice(BuffPacket& packet);

// A player's name for a notice, which may be read as markup; the name never is, nor does it begin a line.
std::string readName(BuffPacket& packet);
std::string onOneLine(std::string name); // for what isn't marked up

} // namespace ReceiveNoticePack
