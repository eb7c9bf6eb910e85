// The main city: its scene, its people, and the readers that it takes back on each entry.
#pragma once

#include "engine/scene.h"
#include "native/BuffPacket.h"

#include <cstdint>

using engine::Ref;
using native::BuffPacket;

namespace MainScene {

void receiveEnterScene(BuffPacket& packet);
void receiveNewPlayerEnter(BuffPacket& packet);
void receivePlayerLeveve(BuffPacket& packet);
void receivePlayerMove(BuffPacket& packet);
void receivePlayerJump(BuffPacket& packet);
void receiveReconnection(BuffPacket& packet);
void receiveBossWasKilled(BuffPacket& packet);
void receiveGuildBossTime(BuffPacket& packet);
void cleanInspireBuff(BuffPacket& packet);
void receiveInspire(BuffPacket& packet);
void receiveDoubleExp(BuffPacket& packet);
void receiveDoubleGold(BuffPacket& packet);
void receiveGuildTop16(BuffPacket& packet);
void updateCombatEffectiveness(BuffPacket& packet);
void receivePetUpdate(BuffPacket& packet);
void receiveWingUpdate(BuffPacket& packet);
void receiveInspireStatu();       // registers the reader of inspirations
Ref<engine::Scene> createScene(); // does not run it
void replaceScene();
engine::Scene* getScene(); // none outside the city
void showWorldChat();
void chanageMapID(int64_t cityId);
void FindTarger(int64_t npcId);     // walks to one of the people, in another city too
void FindTargerByID(int64_t npcId); // remembers whom to walk to after the next change of the map, 0 for nobody
int64_t getTargerByID();
void MovedToTarget(); // the own figure has stopped
void updateAllNPCTaskStatus();
void bindTaskToNPC();
void setSaveTime(int64_t seconds);
int64_t getSaveTime();
void forgetVersionNotice(); // a role was made in this run: nothing is new to it

} // namespace MainScene
