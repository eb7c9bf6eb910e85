// Who and what stands on the current map, and the camera over it.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace ScenePlayerManager {

void setPlayerPos(BuffPacket& packet);
void createPlayer(BuffPacket& packet);
void removePlayer(BuffPacket& packet);
void playerMoveTo(BuffPacket& packet);
void playerJumpTo(BuffPacket& packet);
void petUpdate(BuffPacket& packet);
void wingUpdate(BuffPacket& packet);
void stopMoving();
bool shapeshiftStatus(); // a shapeshift is running
void isShapeshift();     // shows a running one on the own figure
void shapeshift(int64_t cardId);
void backShapesShift();
bool getIsTurned();
void setIsTurned(bool allowed);
void removeSceneAllPlayer(); // hides the other players
void addSceneAllPlayer();
void updateMainCharacterClanName();
void removeAllPlayer();
int64_t getPlayerPool(int64_t playerId); // the pet a player shows, 0 for none
int64_t getPlayerWingLev(int64_t playerId);
void setMapId(int64_t mapId);

} // namespace ScenePlayerManager
