#include "client/guilds/crossServerGVG/guildGVGWarDataPack.h"

#include "base/common/functionIds.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarChallengeWin.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarFightData.h"
#include "client/guilds/crossServerGVG/guildGVGWarRankingsWin.h"
#include "client/guilds/crossServerGVG/guildGVGWarScene.h"
#include "client/guilds/crossServerGVG/guildGVGWarSignUpWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarWeedOutWindow.h"

namespace guildGVGWarDataPack {

// --- At any time

void receiveGVGOpenPack(BuffPacket& packet) {
    const int64_t status = packet.ReadUInt8();
    guildGVGWarData::setActivityNoticeStatus(status);
    if (status <= guildGVGWarData::SIGN_UP)
        entryChanged(GEnum::EFunctionId::SignPicsID_14);
}

void receiveGVGReportPack(BuffPacket& packet) {
    guildGVGWarData::setReportStatus(packet.ReadUInt8() != 0);
    guildGVGWarSignUpWindow::updateSignUpStatus();
}

void receiveGVGPushPack(BuffPacket& packet) {
    const int64_t type = packet.ReadUInt8();
    guildGVGWarSignUpWindow::pushMessage(type, type == guildGVGWarSignUpWindow::ROUND_BEGINS ? packet.ReadUInt8() : 0);
}

// --- Answers

void receiveWeedOutListPack(BuffPacket& packet) {
    std::vector<guildGVGWarData::Session> sessions;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& session = sessions.emplace_back();
        session.sid = packet.ReadString();
        session.sName = packet.ReadString();
        session.gid = packet.ReadUInt32();
        session.gName = packet.ReadString();
        session.outcome = packet.ReadUInt8();
    }
    const int64_t remain = packet.ReadUInt32(), out = packet.ReadUInt8();
    guildGVGWarData::setGVGWeedOutData(out == 1, remain, std::move(sessions));
    guildGVGWarWeedOutWindow::showGuildWarWeedOutWindow();
}

void receiveCheckGuildPack(BuffPacket& packet) {
    auto record = std::make_shared<GuildGVGWarFightData>();
    record->setData(packet);
    guildGVGWarWeedOutWindow::callbackEnterBattle(record);
}

void receiveChallengeListPack(BuffPacket& packet) {
    if (packet.ReadUInt8() == 1)
        return showMessage(text("GuildGVG_NotStart"));
    guildGVGWarScene::ChallengeList list;
    list.enemy.serverId = packet.ReadString();
    list.enemy.guildId = packet.ReadUInt32();
    list.challengesLeft = packet.ReadUInt8();
    list.currentStars = packet.ReadUInt16();
    list.starTotal = packet.ReadUInt16();
    for (int64_t left = packet.ReadUInt32(); left > 0; --left) {
        auto& target = list.targets.emplace_back();
        target.sName = packet.ReadString();
        target.playerID = packet.ReadUInt64();
        target.pName = packet.ReadString();
        target.pLevel = packet.ReadUInt32();
        target.starNum = packet.ReadUInt8();
        target.roleTempleID = packet.ReadUInt32();
        target.fightingCapacity = packet.ReadUInt32();
        for (int64_t fighters = packet.ReadUInt8(); fighters > 0; --fighters) {
            auto& fighter = target.pData.emplace_back();
            fighter.pID = packet.ReadUInt32();
            fighter.totalVolume = packet.ReadUInt32();
            fighter.remainingBlood = packet.ReadUInt32();
        }
    }
    if (guildGVGWarScene::getInScene())
        return guildGVGWarScene::updateRoleInfoList(std::move(list));
    guildGVGWarAgainstFigureWindow::closeGuildWarAgainstFigureWindow();
    guildGVGWarScene::pushScene(std::move(list));
}

void receiveGVGChallengePack(BuffPacket& packet) {
    if (packet.ReadUInt8() == 1)
        guildGVGWarScene::errorBack();
    else
        guildGVGWarData::setFightStarNum(packet.ReadUInt32());
}

void receiveMembertCountListPack(BuffPacket& packet) {
    const std::string server = packet.ReadString();
    std::vector<guildGVGWarChallengeWin::Member> members;
    for (int64_t left = packet.ReadUInt32(); left > 0; --left) {
        auto& member = members.emplace_back();
        member.playerName = packet.ReadString();
        member.remainNum = packet.ReadUInt32();
    }
    guildGVGWarChallengeWin::createScene(members, server);
}

void receiveCheckRinkingPack(BuffPacket& packet) {
    constexpr int64_t WAR_IS_OVER = 5;
    const int64_t round = packet.ReadUInt8();
    std::map<int64_t, guildGVGWarRankingsWin::Ranked> byRank;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& ranked = byRank[packet.ReadUInt8()];
        ranked.sName = packet.ReadString();
        ranked.gName = packet.ReadString();
        ranked.starNum = packet.ReadUInt32();
    }
    if (round == WAR_IS_OVER)
        showMessage(text("GuildGVG_EndGuildFight"));
    else
        guildGVGWarRankingsWin::createScene(byRank, round);
}

} // namespace guildGVGWarDataPack
