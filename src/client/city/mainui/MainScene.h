// The main city: where the player lives. He walks among the others, talks to the people, and opens every feature.
//
// Each time it is entered the scene takes its readers back (cityReaders.h): screens over it may have held some.
#pragma once

#include "engine/scene.h"
#include "native/BuffPacket.h"

#include <cstdint>

using engine::Ref;
using native::BuffPacket;

class GameNpc;

namespace MainScene {

Ref<engine::Scene> createScene(); // does not run it
void replaceScene();
engine::Scene* getScene(); // none outside the city
bool cityRuns();           // also under a sweep's window
void showWorldChat();
void addWorldButton(engine::Node& scene); // that opens the chat, for each scene with a map
engine::Node* worldButton();              // the newest one

// --- The map
void chanageMapID(int64_t cityId); // builds another city, and walks on to whom the player was going
GameNpc* getNPCByID(int64_t id);
void bindTaskToNPC(); // the quests of the people here, and the marks over them
void updateAllNPCTaskStatus();

// --- Walking to one of the people, in another city too
void FindTarger(int64_t npcId);
void FindTargerByID(int64_t npcId); // whom to walk to after the next change of the map; 0: nobody
int64_t getTargerByID();
void MovedToTarget();              // the own figure has stopped
void setSaveTime(int64_t seconds); // of the last automatic walk; 0 after a tap
int64_t getSaveTime();

void forgetVersionNotice(); // a role was made in this run: no version is new to it

// --- Readers
void receiveEnterScene(BuffPacket& packet);
void receiveNewPlayerEnter(BuffPacket& packet);
void receivePlayerLeveve(BuffPacket& packet);
void receivePlayerMove(BuffPacket& packet);
void receivePlayerJump(BuffPacket& packet);
void receiveReconnection(BuffPacket& packet);
void receiveBossWasKilled(BuffPacket& packet);
void receiveGuildBossTime(BuffPacket& packet);
void receiveGuildTop16(BuffPacket& packet);
void receiveDoubleExp(BuffPacket& packet);
void receiveDoubleGold(BuffPacket& packet);
void updateCombatEffectiveness(BuffPacket& packet);
void receivePetUpdate(BuffPacket& packet);
void receiveWingUpdate(BuffPacket& packet);

} // namespace MainScene
