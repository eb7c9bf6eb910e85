// The partner list: who the player's heroes are.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/net/NetdataHandler.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/backpack/openInventory.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"

namespace packReceive {

namespace {

std::map<int64_t, bool> awaited; // heroes who were asked, and whether they are to be in the team

const Hears lostConnection(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] { awaited.clear(); });

bool isAsAwaited(const std::pair<const int64_t, bool>& hero) {
    const auto& heroes = playerInfo::getMainCharacter();
    const auto now = heroes.find(hero.first);
    return (now != heroes.end() && now->second.isInGroup) == hero.second;
}

PartnerRecord readPartner(BuffPacket& packet) {
    PartnerRecord hero;
    hero.templeId = packet.ReadUInt16();
    hero.name = packet.ReadString();
    hero.isMain = packet.ReadUInt8() == 1;
    hero.templeExp = packet.ReadUInt32();
    hero.maxExp = packet.ReadUInt32();
    hero.expLevel = packet.ReadUInt16();
    hero.hp = packet.ReadUInt32();
    hero.liLiang = packet.ReadUInt16();
    hero.jueJi = packet.ReadUInt16();
    hero.zhiShi = packet.ReadUInt16();
    hero.isInGroup = packet.ReadUInt8() == 1;
    hero.receviePartner = packet.ReadUInt16();
    hero.inheritPartner = packet.ReadUInt16();
    hero.advancedLevel = packet.ReadUInt16();
    hero.combatEffectiveness = packet.ReadUInt32();
    return hero;
}

void keep(std::vector<PartnerRecord> heroes) {
    playerInfo::Partners partners;
    const PartnerRecord* main = nullptr;
    for (PartnerRecord& hero : heroes) {
        if (hero.isMain)
            hero.name = playerInfo::getNick();
        else if (const auto* role = commonData::getRoleInfo(hero.templeId)) // the server's may be empty
            hero.name = role->name;
        PartnerRecord& kept = partners[hero.templeId] = std::move(hero);
        if (kept.isMain)
            main = &kept;
    }
    std::optional<PartnerRecord> role = main ? std::optional(*main) : std::nullopt;
    playerInfo::setMainCharacter(std::move(partners));
    if (!role)
        return;
    playerInfo::setExpLevel(role->expLevel);
    playerInfo::setMainExpVal(role->templeExp);
    playerInfo::setHp(role->hp);
}

} // namespace

void awaitHero(int64_t templateId, bool joins) { awaited[templateId] = joins; }

void receiveHeroAnswer(BuffPacket& packet) {
    refusedUnless([asked = std::exchange(awaited, {})] { return std::ranges::all_of(asked, isAsAwaited); },
                  [code = packet.ReadUInt8()] { showMessage(resultText("Error_TIP", code)); });
}

void receivePartnerInfo(BuffPacket& packet) { keep(readList(packet, readPartner)); }

void showTeam(const std::vector<int64_t>& before) {
    std::vector<int64_t> now = playerInfo::characterInGroupUnSort();
    bool someoneLeft = false;
    for (int64_t hero : before)
        if (std::find(now.begin(), now.end(), hero) == now.end()) {
            openInventory::heroLeft(hero);
            someoneLeft = true;
        }
    if (someoneLeft)
        return showMessage(text("IDS_TIP_LEAVE"));
    jiuGuanLayer::partnersChanged();
    if (rolePackLayer::isOpen()) { // somebody came or was taught: every hero page is made anew
        rolePackLayer::popScene();
        rolePackLayer::pushScene();
    }
}

} // namespace packReceive
