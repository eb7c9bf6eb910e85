#include "client/people/playerView/PlayerPopupMenu.h"

#include "base/UiFrame/LPopMenu.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/keepOnScreen.h"
#include "base/kit/readList.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/items/backpack/packReceive_goods.h"
#include "client/people/chat/chatScene.h"
#include "client/people/flower/GiveFlowerDlg.h"
#include "client/people/playerView/playerShow.h"
#include "client/people/playerView/selectTip.h"

int64_t OtherPlayer::mainRoleId() const {
    for (const Role& role : roles)
        if (role.isMain)
            return role.roleId;
    return 0;
}

namespace PlayerPopupMenu {

using NetPacketID::kLookPlayerInfoID;

namespace {

std::optional<OtherPlayer> looked;

const ForgetsPlayer forgets([] { looked.reset(); });

GoodRecord readEquipment(BuffPacket& packet) {
    GoodRecord piece{.wuPingTempleId = packet.ReadUInt32(),
                     .refiningLevel = packet.ReadUInt16(),
                     .enchantingLevel = packet.ReadUInt8()};
    packReceive::readCrystalsAndGems(packet, piece);
    return piece;
}

OtherPlayer::Role readRole(BuffPacket& packet) {
    OtherPlayer::Role role;
    role.roleId = packet.ReadUInt16();
    role.name = packet.ReadString();
    role.currExp = packet.ReadUInt32();
    role.maxExp = packet.ReadUInt32();
    role.currLv = packet.ReadUInt16();
    role.currHp = packet.ReadUInt32();
    role.currPower = packet.ReadUInt16();
    role.currUniqueSkill = packet.ReadUInt16();
    role.currKnowledge = packet.ReadUInt16();
    role.uniqueSkill2 = packet.ReadUInt16();
    role.isMain = packet.ReadUInt8() == 1;
    role.combatEffectiveness = packet.ReadUInt32();
    role.equipments = readList(packet, readEquipment);
    role.horos = readList(packet, [](BuffPacket& p) {
        int64_t id = p.ReadUInt32();
        return OtherPlayer::Horoscope{id, p.ReadUInt32()};
    });
    return role;
}

void receivePlaerAllInfo(BuffPacket& packet) {
    OtherPlayer player;
    player.playerId = packet.ReadUInt64();
    player.reputation = packet.ReadUInt32();
    player.arenaRank = packet.ReadUInt32();
    player.guildName = packet.ReadString();
    player.roles = readList(packet, readRole);
    looked = std::move(player);
}

// The spinner keeps a lost or late answer from opening anything.
void ask(int64_t playerId, const std::function<void()>& then) {
    askServer(
        kLookPlayerInfoID, [=] { sendRequest(kLookPlayerInfoID, u64(playerId)); },
        [=](BuffPacket& packet) {
            receivePlaerAllInfo(packet);
            then();
        });
}

} // namespace

void showPlayerPopupMenu(int64_t playerId, const std::string& name, Node& parent, Vec2 point, bool centred) {
    enum Row { FLOWER = 1, CHAT = 3, LOOK = 4 };
    if (playerId == playerInfo::getPlayerID())
        return;
    bool isFriend = chatScene::isGoodFriend(playerId);
    std::vector<LPopMenu::Row> rows;
    if (isFriend)
        rows.push_back({text("MyClan_giveFlower"), FLOWER});
    rows.push_back({text(isFriend ? "Common_sendPri" : "friendaddwindowtitle"), CHAT});
    rows.push_back({text("MyClan_lookInfo"), LOOK});
    auto menu = LPopMenu::create(rows);
    menu->onMenuTap = [playerId, name, isFriend, menu = menu.get()](int row) {
        if (row == FLOWER)
            giveFlower(playerId, name);
        else if (row == LOOK)
            lookInfo(playerId);
        else if (isFriend)
            selectTip::sendPrivateChat(playerId);
        else
            selectTip::addFriend(name);
        menu->hide();
    };
    menu->setCloseCallBack([menu = menu.get()] { menu->removeFromParent(); });
    parent.addChild(menu, 1000);
    menu->show();
    menu->setPosition(point - Vec2{0, centred ? menu->height() / 2 : 0});
    keepOnScreen(*menu);
}

void lookInfo(int64_t playerId) { ask(playerId, playerShow::createWindow); }

void giveFlower(int64_t playerId, const std::string& name) {
    ask(playerId, [=] { GiveFlowerDlg::giveFriendFlower(playerId, name, looked->mainRoleId()); });
}

const OtherPlayer* getOtherPlayerData() { return looked ? &*looked : nullptr; }

} // namespace PlayerPopupMenu
