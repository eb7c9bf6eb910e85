/*
 * Each function here passes its own qualified name to unbuilt and does nothing besides. No state
 * is kept, and the functions do not call one another. Those that return something take their
 * result from unbuilt as well.
 */
#include "client/mainui/MainScene.h"

#include "client/unbuilt.h"

namespace MainScene {

// The packets stay unnamed and nothing is read from them, so their read position does not move.
// The name is a plain string: whoever renames a function has to change it by hand.
void receiveEnterScene(BuffPacket&) { unbuilt("MainScene.receiveEnterScene"); }
void receiveNewPlayerEnter(BuffPacket&) { unbuilt("MainScene.receiveNewPlayerEnter"); }
void receivePlayerLeveve(BuffPacket&) { unbuilt("MainScene.receivePlayerLeveve"); }
void receivePlayerMove(BuffPacket&) { unbuilt("MainScene.receivePlayerMove"); }
void receivePlayerJump(BuffPacket&) { unbuilt("MainScene.receivePlayerJump"); }
void receiveReconnection(BuffPacket&) { unbuilt("MainScene.receiveReconnection"); }
void receiveBossWasKilled(BuffPacket&) { unbuilt("MainScene.receiveBossWasKilled"); }
void receiveGuildBossTime(BuffPacket&) { unbuilt("MainScene.receiveGuildBossTime"); }
void cleanInspireBuff(BuffPacket&) { unbuilt("MainScene.cleanInspireBuff"); }
void updateCombatEffectiveness(BuffPacket&) { unbuilt("MainScene.updateCombatEffectiveness"); }
void receivePetUpdate(BuffPacket&) { unbuilt("MainScene.receivePetUpdate"); }
void receiveWingUpdate(BuffPacket&) { unbuilt("MainScene.receiveWingUpdate"); }
// Takes no packet, unlike its neighbours.
void receiveInspireStatu() { unbuilt("MainScene.receiveInspireStatu"); }
// The template argument repeats the return type, because it cannot be deduced from the string.
Ref<engine::Scene> createScene() { return unbuilt<Ref<engine::Scene>>("MainScene.createScene"); }
void replaceScene() { unbuilt("MainScene.replaceScene"); }
engine::Scene* getScene() { return unbuilt<engine::Scene*>("MainScene.getScene"); }
void showWorldChat() { unbuilt("MainScene.showWorldChat"); }
void chanageMapID(int64_t) { unbuilt("MainScene.chanageMapID"); }
void FindTarger(int64_t) { unbuilt("MainScene.FindTarger"); }
void FindTargerByID(int64_t) { unbuilt("MainScene.FindTargerByID"); }
// Does not depend on what FindTargerByID was given.
int64_t getTargerByID() { return unbuilt<int64_t>("MainScene.getTargerByID"); }
void MovedToTarget() { unbuilt("MainScene.MovedToTarget"); }
void updateAllNPCTaskStatus() { unbuilt("MainScene.updateAllNPCTaskStatus"); }
void bindTaskToNPC() { unbuilt("MainScene.bindTaskToNPC"); }
void setSaveTime(int64_t) { unbuilt("MainScene.setSaveTime"); }
// Likewise independent of setSaveTime, which drops its argument.
int64_t getSaveTime() { return unbuilt<int64_t>("MainScene.getSaveTime"); }
void forgetVersionNotice() { unbuilt("MainScene.forgetVersionNotice"); }

void receiveInspire(BuffPacket&) { unbuilt("MainScene.receiveInspire"); }
void receiveDoubleExp(BuffPacket&) { unbuilt("MainScene.receiveDoubleExp"); }
void receiveDoubleGold(BuffPacket&) { unbuilt("MainScene.receiveDoubleGold"); }
void receiveGuildTop16(BuffPacket&) { unbuilt("MainScene.receiveGuildTop16"); }

} // namespace MainScene
