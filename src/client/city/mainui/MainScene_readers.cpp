// What the server tells the main city.
#include "base/UiFrame/LMail.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/net/LoginRequestHandler.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/homeServer.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mainui/cityMap.h"
#include "client/city/navigation/LeftRemind.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/items/equip/fightCapacityLayer.h"
#include "client/people/email/EmailRequestHandler.h"
#include "client/world/worldBoss/BossScene.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "engine/app.h"

namespace MainScene {

namespace {

bool powerNoticeArmed = false; // the first news of the combat power after the login is none
bool mustRestart = false;      // the server doesn't know him any more
const ForgetsPlayer forgets([] { powerNoticeArmed = mustRestart = false; });

bool isRunning(int64_t sceneTag) { return engine::runningScene() && engine::runningScene()->tag() == sceneTag; }

struct Doubling {
    int64_t left = 0; // 0: it is over
    int64_t rate = 0; // percent
};
Doubling readDoubling(BuffPacket& packet, BuffSlot slot, const char* textKey) {
    int64_t left = packet.ReadUInt16(), rate = packet.ReadUInt16();
    setBuff(slot, left == 0 ? "" : format(text(textKey), rate, left));
    return {left, rate};
}

// While the connection was lost. The player's own data are asked for where a login ends (start/login/cityEntry.h).
void askWhatHasCome() {
    EmailRequestHandler::SendRequestEmailSummary();
    sendRequest(NetPacketID::kUpdatePlayerDragonCoinID, u8(0)); // he may have bought some
    playerGuildInfo::requestPlayerGuildInfo();                  // or been taken in
    if (!MapRequestHandler::enterSceneAgain())
        cityMap::askForOthers();
    if (isRunning(GEnum::EScene::eBossScene)) {
        BossScene::OnEnter();
        if (!dailyDlg::hasStarted())
            BossScene::bossBattleEnd();
    }
}

// Once more when its scene has gone, as a won battle does by itself.
void askToRestart() {
    if (!homeServer::isAtLogin()) // there he can log in again
        showMessage(text("Reconnected_Failure_Tip"),
                    {.confirm = engine::quit, .unanswered = [] { later(0, askToRestart); }, .onlyOk = true});
}

} // namespace

void receiveEnterScene(BuffPacket& packet) {
    ScenePlayerManager::setPlayerPos(packet);
    MapRequestHandler::sceneEntered();
    if (!getScene())
        return;
    chanageMapID(playerInfo::getSceneID());
    LeftRemind::isShowButton();
    goalsSubnavDlg::diagnosisStatu();
    MenuBottom::rebuildMenuLayerTopPage();
}

void receiveNewPlayerEnter(BuffPacket& packet) { ScenePlayerManager::createPlayer(packet); }
void receivePlayerLeveve(BuffPacket& packet) { ScenePlayerManager::removePlayer(packet); }
void receivePlayerMove(BuffPacket& packet) { ScenePlayerManager::playerMoveTo(packet); }
void receivePlayerJump(BuffPacket& packet) { ScenePlayerManager::playerJumpTo(packet); }
void receivePetUpdate(BuffPacket& packet) { ScenePlayerManager::petUpdate(packet); }
void receiveWingUpdate(BuffPacket& packet) { ScenePlayerManager::wingUpdate(packet); }

void receiveReconnection(BuffPacket& packet) {
    constexpr int64_t REFUSED = 0, RESUMED = 1;
    int64_t result = packet.ReadUInt8();
    if (result == RESUMED) {
        if (playerInfo::getPlayerTempID() != 0) // he may still be making his hero
            askWhatHasCome();
        playerInfo::dispatchEvent(NetdataHandler::Event_Connection_Back);
    } else if (result == REFUSED && !std::exchange(mustRestart, true)) {
        askToRestart();
    }
    LoginRequestHandler::SendHeartbeatPacket();
}

void receiveDoubleExp(BuffPacket& packet) {
    Doubling doubling = readDoubling(packet, DOUBLE_EXPERIENCE, "BuffTipe_DoubleExpTimes");
    arrayBuffRate[DOUBLE_EXPERIENCE] = doubling.left == 0 ? 0 : doubling.rate;
}

void receiveDoubleGold(BuffPacket& packet) {
    arrayBuffRate[DOUBLE_GOLD] = readDoubling(packet, DOUBLE_GOLD, "BuffTipe_DoubleGoldTimes").rate;
}

void receiveGuildBossTime(BuffPacket& packet) {
    auto time = [&] { return text("ClanBoss_bossTTime", packet.ReadUInt8() + 1); };
    std::string first = time(), second = time();
    showMail({format(text("MyClan_BossStartTime"), first, second)});
}

void receiveBossWasKilled(BuffPacket& packet) {
    const auto* boss = commonData::getMonsterInfoByID(packet.ReadUInt16());
    int64_t first = packet.ReadUInt32(), second = packet.ReadUInt32(), third = packet.ReadUInt32();
    showMail({format(text("BossBattle_notice"), boss ? boss->name : "", first, second, third)});
}

void receiveGuildTop16(BuffPacket&) { showMail({text("GUILD_INTO_THE_TOP_16")}); }

void updateCombatEffectiveness(BuffPacket& packet) {
    int64_t power = packet.ReadUInt32();
    if (isRunning(GEnum::EScene::eMainScene)) {
        if (powerNoticeArmed)
            fightCapacityLayer::createLayer(power); // while the old value stands
        else
            DelayExec([] { powerNoticeArmed = true; }, 1);
    }
    playerInfo::setEffectivenessVal(power);
    playerInfo::dispatchEvent(Event::Event_Fighting_Capacity, power);
}

} // namespace MainScene
