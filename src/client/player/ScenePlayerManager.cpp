#include "client/player/ScenePlayerManager.h"

#include "client/unbuilt.h"

namespace ScenePlayerManager {

void setPlayerPos(BuffPacket&) { unbuilt("ScenePlayerManager.setPlayerPos"); }
void createPlayer(BuffPacket&) { unbuilt("ScenePlayerManager.createPlayer"); }
void removePlayer(BuffPacket&) { unbuilt("ScenePlayerManager.removePlayer"); }
void playerMoveTo(BuffPacket&) { unbuilt("ScenePlayerManager.playerMoveTo"); }
void playerJumpTo(BuffPacket&) { unbuilt("ScenePlayerManager.playerJumpTo"); }
void petUpdate(BuffPacket&) { unbuilt("ScenePlayerManager.petUpdate"); }
void wingUpdate(BuffPacket&) { unbuilt("ScenePlayerManager.wingUpdate"); }
void stopMoving() { unbuilt("ScenePlayerManager.stopMoving"); }
bool shapeshiftStatus() { return unbuilt<bool>("ScenePlayerManager.shapeshiftStatus"); }
void isShapeshift() { unbuilt("ScenePlayerManager.isShapeshift"); }
void shapeshift(int64_t) { unbuilt("ScenePlayerManager.shapeshift"); }
void backShapesShift() { unbuilt("ScenePlayerManager.backShapesShift"); }
bool getIsTurned() { return unbuilt<bool>("ScenePlayerManager.getIsTurned"); }
void setIsTurned(bool) { unbuilt("ScenePlayerManager.setIsTurned"); }
void removeSceneAllPlayer() { unbuilt("ScenePlayerManager.removeSceneAllPlayer"); }
void addSceneAllPlayer() { unbuilt("ScenePlayerManager.addSceneAllPlayer"); }
void updateMainCharacterClanName() { unbuilt("ScenePlayerManager.updateMainCharacterClanName"); }
void removeAllPlayer() { unbuilt("ScenePlayerManager.removeAllPlayer"); }
int64_t getPlayerPool(int64_t) { return unbuilt<int64_t>("ScenePlayerManager.getPlayerPool"); }
int64_t getPlayerWingLev(int64_t) { return unbuilt<int64_t>("ScenePlayerManager.getPlayerWingLev"); }
void setMapId(int64_t) { unbuilt("ScenePlayerManager.setMapId"); }

} // namespace ScenePlayerManager
