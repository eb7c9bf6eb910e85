// Writers of the map messages. Positions are points of the map layer.
#pragma once

#include <cstdint>

namespace MapRequestHandler {

void SendEnterScenePacket(int64_t sceneId, float x, float y, bool store = false); // store: it is the player's place now
bool isEntering();                                                                // the server has not answered yet
bool hasGoneOn();       // the player, from where he has asked to enter, before the server has answered
void sceneEntered();    // it has
bool enterSceneAgain(); // asks once more, unless it has
void SendCSPlayerMovePacket(float x, float y);

} // namespace MapRequestHandler
