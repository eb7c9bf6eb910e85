// Currencies, awards and the values of heroes, as the server changes them.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/backpack/CountDown.h"
#include "client/backpack/packReceive.h"
#include "client/login/recordData.h"
#include "client/mainui/PlayerInfoView.h"
#include "client/navigation/LeftRemind.h"
#include "client/navigation/MenuBottom.h"
#include "client/navigation/MenuReceiveRewards.h"
#include "client/player/ScenePlayerManager.h"
#include "engine/timers.h"

namespace packReceive {

namespace {

PartnerRecord* partner(int64_t templeId) {
    auto& partners = playerInfo::getMainCharacter();
    auto entry = partners.find(templeId);
    return entry == partners.end() ? nullptr : &entry->second;
}

engine::TimerHandle shapeshiftTimer = 0;
const ForgetsPlayer forgets([] { engine::stopTimer(shapeshiftTimer); });

void countShapeshift() {
    ShapeshiftInfo info = playerInfo::getShapeshiftInfo();
    info.seconds = std::max<int64_t>(0, info.seconds - 1);
    playerInfo::setShapeshiftInfo(info);
    if (info.seconds > 0)
        return;
    engine::stopTimer(shapeshiftTimer);
    ScenePlayerManager::backShapesShift();
    PlayerInfoView::shapesShiftStop();
}

// The entry at the top of the city comes with the first thing that waits and goes with the last.
void followEntry(int64_t id, bool waits) {
    if ((MenuBottom::getMenuItemByID(id) != nullptr) != waits)
        MenuBottom::rebuildMenuLayerTopPage();
}

} // namespace

void receiveUpdatePlayerGold(BuffPacket& packet) {
    playerInfo::setCopperCoin(packet.ReadUInt32());
    LeftRemind::menuUpdate(GEnum::EFunctionId::IntensifyID_3);
}

void receiveUpdatePlayerDragonCoin(BuffPacket& packet) { playerInfo::setLongBi(packet.ReadUInt32()); }

void receiveUpdatePlayerHP(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), hp = packet.ReadUInt32();
    if (PartnerRecord* hero = partner(id))
        hero->hp = hp;
}

void receiveUpdatePlayerBodyID(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), strength = packet.ReadUInt16(), skill = packet.ReadUInt16();
    int64_t intellect = packet.ReadUInt16();
    if (PartnerRecord* hero = partner(id)) {
        hero->liLiang = strength;
        hero->jueJi = skill;
        hero->zhiShi = intellect;
    }
}

void receiveAdvancePacket(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), level = packet.ReadUInt16();
    if (PartnerRecord* hero = partner(id))
        hero->advancedLevel = level;
}

// --- Awards

void receiveAwardList(BuffPacket& packet) {
    constexpr int KINDS = 32;
    int64_t mask = packet.ReadUInt32();
    std::vector<bool> waiting(KINDS);
    for (int kind = 0; kind < KINDS; ++kind)
        waiting[static_cast<size_t>(kind)] = (mask >> kind) & 1;
    playerInfo::setAwardList(std::move(waiting));
    followEntry(GEnum::EFunctionId::ReceiveReward, !recordData::getAwardData().empty());
}

void receiveRewoard(BuffPacket& packet) {
    using namespace GEnum::EAwardList;
    packet.ReadUInt8();
    int64_t kind = recordData::getReceiveRewardOfType().value_or(ArenaRanking);
    if (kind != ArenaRanking && kind != ChamptionGoldReward && kind != ChamptionSilverReward)
        showMessage(recordData::receiveRewardPromptInfo(kind));
    MenuReceiveRewards::removeAwardLayer();
    if (recordData::getAwardData().empty())
        MenuBottom::rebuildMenuLayerTopPage();
    else
        MenuReceiveRewards::createTopTwoMenu();
}

void receiveArenaGiftBag(BuffPacket& packet) {
    int64_t a = packet.ReadUInt16(), b = packet.ReadUInt16(), c = packet.ReadUInt32();
    showMessage(format(text("AWARD_ARENA_RANKING_TIP"), a, c, b));
}

void receiveOnlineStrengthReword(BuffPacket& packet) {
    int64_t time = packet.ReadUInt32();
    recordData::setOnlineStrengthReword(recordData::OnlineStrengthReword{time, packet.ReadUInt8()});
    CountDown::startTime();
    followEntry(GEnum::EFunctionId::OnLineTiLiAward, true);
}

void receiveGetOnlineStrengthReward(BuffPacket& packet) {
    if (packet.ReadUInt32() != 0) {
        CountDown::setAwarding(false);
        return;
    }
    CountDown::removeTime();
    recordData::setOnlineStrengthReword(std::nullopt);
    MenuBottom::rebuildMenuLayerTopPage();
}

// --- Transformation

void receiveShapesShiftChange(BuffPacket& packet) {
    ShapeshiftInfo info;
    info.id = packet.ReadUInt32();
    info.seconds = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t type = packet.ReadUInt16();
        info.attributes.push_back({type, packet.ReadInt32()});
    }
    playerInfo::setShapeshiftInfo(info);
    engine::stopTimer(shapeshiftTimer);
    if (info.id == 0) {
        ScenePlayerManager::backShapesShift();
        return;
    }
    if (ScenePlayerManager::getIsTurned())
        ScenePlayerManager::isShapeshift();
    PlayerInfoView::updateShow();
    shapeshiftTimer = engine::startTimer(1, countShapeshift);
}

} // namespace packReceive
