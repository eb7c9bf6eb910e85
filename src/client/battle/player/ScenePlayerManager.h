// Who and what stands on the current map, and the camera over it. The server speaks in units of a map of 1024 x 768 a
// screen, counted from the top; here everything is in points of the map layer.
#pragma once

#include "base/staticData/MapData.h"
#include "client/battle/player/GameMonster.h"
#include "client/battle/player/GameNpc.h"
#include "native/BuffPacket.h"

#include <cstdint>

using native::BuffPacket;

namespace ScenePlayerManager {

// --- The map. False when it stands already: nothing is built anew.
bool createMapBG(Node& layer, int64_t mapId, bool withParallax, Size mapSize);
void addMapPictures(Node& layer, int64_t mapId, bool withParallax); // only these, two screens wide
void setMapId(int64_t mapId);                                       // 0: the next one is built in any case

// --- Who stands there
GamePlayer* addMainPlayer(std::optional<Vec2> place = {}); // the player's own figure; in a city at his stored place
GamePlayer* get_character();                               // none before
void forgetMainPlayer();                                   // a new city is being built
Ref<GameNpc> addNpc(const MapData::MapNpc& entry);         // none when the tables don't know him
GameMonster* addMonsterToMap(int64_t monsterId, const FigureLook& look, Vec2 mapUnits);
void removeMonsterFromMap(int64_t monsterId);
Ref<GamePlayer> addMainPlayerToWorldMap(Node& parent, std::optional<Vec2> place, int z = 0);
void forgetMap(const Node& layer); // and who stands on it, unless another map has taken its place
int64_t getCurScenePlayerCount();  // players, the own one included
void updateMainCharacterClanName();
void removeSceneAllPlayer(); // hides the other players
void addSceneAllPlayer();
bool forgetOthers(const Node& layer); // of this map; false when another one has taken its place

int64_t getPlayerPool(int64_t playerId);    // the pet that a player shows, 0 for none
int64_t getPlayerWingLev(int64_t playerId); // the wing

// --- Moving
// To where the player has touched the map, or as near as one can get; a mark shows the place. None when he stands
// there.
std::optional<Vec2> walkTo(const MapData::WalkMap& ground, Vec2 screenPoint);
double walkTo(const GameNpc& npc); // the own figure goes and stands beside him; how many seconds it takes
void saveMainPlayerPos(Vec2 place);
void layerFollow();                     // the camera on the own figure, at once
void layerMoveTo(Vec2 target);          // along with its walk
void playerMoveEnd(GamePlayer& player); // one has arrived
void stopMoving();

// --- A transformation by a card
bool shapeshiftStatus();
void isShapeshift(); // shows a running one
void shapeshift(int64_t cardId);
void backShapesShift();
int64_t getNewImageId(int64_t cardId);
bool getIsTurned(); // a battle forbids it for its time
void setIsTurned(bool allowed);

// --- Readers' parts
void setPlayerPos(BuffPacket& packet);
void createPlayer(BuffPacket& packet);
void removePlayer(BuffPacket& packet);
void playerMoveTo(BuffPacket& packet);
void playerJumpTo(BuffPacket& packet);
void petUpdate(BuffPacket& packet);
void wingUpdate(BuffPacket& packet);

} // namespace ScenePlayerManager
