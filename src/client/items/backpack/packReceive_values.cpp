// Currencies, awards and the values of heroes, as the server changes them.
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/resultText.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "client/items/backpack/CountDown.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/packAlert.h"
#include "client/items/model/packData.h"
#include "client/items/rewards/recordData.h"

#include <algorithm>
#include <set>

namespace packReceive {

namespace {

// Changes a hero of the player, if it is one, and what the open screen says of him.
template <typename Change>
void changePartner(int64_t templeId, Change change) {
    auto& partners = playerInfo::getMainCharacter();
    auto entry = partners.find(templeId);
    if (entry == partners.end())
        return;
    change(entry->second);
    openInventory::redraw();
}

} // namespace

void receiveUpdatePlayerGold(BuffPacket& packet) {
    playerInfo::setCopperCoin(packet.ReadUInt32());
    entryChanged(GEnum::EFunctionId::IntensifyID_3);
}

void receiveUpdatePlayerDragonCoin(BuffPacket& packet) { playerInfo::setLongBi(packet.ReadUInt32()); }

void receiveUpdatePlayerHP(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), hp = packet.ReadUInt32();
    changePartner(id, [=](PartnerRecord& hero) { hero.hp = hp; });
}

void receiveUpdatePlayerBodyID(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), strength = packet.ReadUInt16(), skill = packet.ReadUInt16();
    int64_t intellect = packet.ReadUInt16();
    changePartner(id, [=](PartnerRecord& hero) {
        hero.liLiang = strength;
        hero.jueJi = skill;
        hero.zhiShi = intellect;
    });
}

void receiveAdvancePacket(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), level = packet.ReadUInt16();
    changePartner(id, [=](PartnerRecord& hero) { hero.advancedLevel = level; });
    roleLayer::updateAdvanceLayer();
}

void updateCombatVal() {
    packData::setCheckCapability(false);
    PlayerDataRequestHandler::SendPlayerBattleInfoPacket(playerInfo::getPlayerID(), packData::getCurrentRoleId());
}

void receiveRoleFightInfo(BuffPacket& packet) {
    BattleValues values = readBattleValues(packet);
    const bool isOnShow = rolePackLayer::isOpen() && values.roleId == packData::getCurrentRoleId();
    if (!packData::getCheckCapability() || !isOnShow)
        return changePartner(values.roleId,
                             [&](PartnerRecord& hero) { hero.combatEffectiveness = values.xianGongZhi; });
    packData::setCheckCapability(false);
    packAlert::alertCharacterAttributeInfo(values);
}

// --- Awards

namespace {

bool isAmong(const std::vector<int64_t>& kinds, int64_t kind) { return std::ranges::find(kinds, kind) != kinds.end(); }

// The one that was claimed has left the list.
void tellOfClaim(int64_t kind) {
    using namespace GEnum::EAwardList;
    recordData::setReceiveRewardOfType(std::nullopt);
    const std::set<int64_t> silent{ArenaRanking, Dragonshard, // a packet of their own tells what they have brought
                                   ChamptionGoldReward, ChamptionSilverReward};
    if (!silent.contains(kind))
        showMessage(recordData::receiveRewardPromptInfo(kind));
    playerInfo::dispatchEvent(Event::Event_AwardTaken);
}

// The hub offers the day's salary by a count of its own, also where the list doesn't name it.
const Hears salaries(playerInfo::events(), std::to_string(GEnum::EFunctionConfig::EatchDayxinshui), [] {
    using GEnum::EAwardList::DailySalary;
    if (recordData::getReceiveRewardOfType() == DailySalary && !isAmong(recordData::getAwardData(), DailySalary) &&
        FunctionConfig::getRemainCount(GEnum::EFunctionConfig::EatchDayxinshui) <= 0)
        tellOfClaim(DailySalary);
});

} // namespace

void receiveAwardList(BuffPacket& packet) {
    constexpr int KINDS = 32;
    int64_t mask = packet.ReadUInt32();
    std::vector<bool> waiting(KINDS);
    for (int kind = 0; kind < KINDS; ++kind)
        waiting[static_cast<size_t>(kind)] = (mask >> kind) & 1;
    const auto before = recordData::getAwardData();
    playerInfo::setAwardList(std::move(waiting));
    const auto now = recordData::getAwardData();
    if (before != now) // the entry comes and goes, and what hangs under it is no longer right
        entryChanged(GEnum::EFunctionId::ReceiveReward);
    const auto claimed = recordData::getReceiveRewardOfType();
    if (claimed && isAmong(before, *claimed) && !isAmong(now, *claimed))
        tellOfClaim(*claimed);
}

void receiveRewoard(BuffPacket& packet) {
    const auto claimed = recordData::getReceiveRewardOfType();
    refusedUnless([claimed] { return !claimed || recordData::getReceiveRewardOfType() != claimed; },
                  [code = packet.ReadUInt8()] {
                      recordData::setReceiveRewardOfType(std::nullopt);
                      showMessage(resultText("Error_TIP", code));
                  });
}

void receiveArenaGiftBag(BuffPacket& packet) {
    int64_t place = packet.ReadUInt16(), prestige = packet.ReadUInt16(), gold = packet.ReadUInt32();
    showMessage(format(text("AWARD_ARENA_RANKING_TIP"), place, gold, prestige));
}

void receiveOnlineStrengthReword(BuffPacket& packet) {
    int64_t time = packet.ReadUInt32();
    const bool hadOne = recordData::getOnlineStrengthReword().has_value();
    recordData::setOnlineStrengthReword(recordData::OnlineStrengthReword{time, packet.ReadUInt8()});
    CountDown::startTime();
    if (!hadOne)
        entryChanged(GEnum::EFunctionId::OnLineTiLiAward);
}

void receiveGetOnlineStrengthReward(BuffPacket& packet) {
    if (packet.ReadUInt32() != 0)
        return sayRefused();
    if (const auto reward = recordData::getOnlineStrengthReword()) {
        showMessage(format(text("AWARD_ZENG_JIA"), CountDown::claimedTiLi()));
        if (reward->time > ServerTime::getServerTime()) // the next one is promised already
            return;
    }
    CountDown::removeTime();
    recordData::setOnlineStrengthReword(std::nullopt);
    entryChanged(GEnum::EFunctionId::OnLineTiLiAward);
}

} // namespace packReceive
