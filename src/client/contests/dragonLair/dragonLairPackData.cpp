#include "client/contests/dragonLair/dragonLairPackData.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readList.h"
#include "base/staticData/growthTables.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/dragonLairDlg.h"
#include "client/contests/dragonLair/receiveCrystalDlg.h"

namespace dragonLairPackData {

void updateTodayDragon(BuffPacket& packet) {
    playerInfo::setTodayRecord(packet.ReadInt32());
    dragonLairDlg::lairChallengeInfo();
}

void updateMaxRecord(BuffPacket& packet) {
    playerInfo::setHighestRecord(packet.ReadInt32());
    dragonLairDlg::lairChallengeInfo();
}

void receiveDragonDailyCrystal(BuffPacket& packet) {
    const int64_t crystals = packet.ReadUInt8();
    receiveCrystalDlg::btnClosed();
    showMessage(format(text("AWARD_DRAGONSHARD_TIP"), crystals));
}

void receiveDragonEarnings(BuffPacket& packet) {
    dragonLairDlg::Earnings earnings{.floor = packet.ReadInt32(), .experience = packet.ReadInt32()};
    earnings.crystalId = packet.ReadInt32();
    const int64_t souls = packet.ReadUInt16();
    std::string spoils = text("Altar_Num") + " " + std::to_string(earnings.experience);
    if (souls > 0)
        spoils += " " + text("Skill_WuHuen") + " " + std::to_string(souls);
    if (const auto* crystal = commonData::getCrystalData(earnings.crystalId))
        spoils += " " + crystal->name;
    dragonLairData::setSpoilsArr(spoils);
    dragonLairDlg::updateSweepReward(earnings);
}

void receiveDragonRanking(BuffPacket& packet) {
    dragonLairData::setRankingArr(readList(packet, [](BuffPacket& one) {
        dragonLairData::Climber climber{.playerID = one.ReadUInt64(), .playerName = one.ReadString()};
        climber.level = one.ReadUInt16();
        climber.item = one.ReadUInt8();
        return climber;
    }));
}

} // namespace dragonLairPackData
