#include "client/world/mineWarfare/mineWarPackData.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/later.h"
#include "base/kit/readList.h"
#include "client/world/mineWarfare/mineWarReport.h"
#include "client/world/mineWarfare/mineWarScene.h"

using namespace mineWarData;

namespace mineWarPackData {

namespace {

Slot readSlot(BuffPacket& packet) {
    Slot slot;
    slot.status = packet.ReadUInt8();
    slot.mine.area = packet.ReadUInt8();
    slot.mine.type = packet.ReadUInt8();
    slot.mine.number = packet.ReadUInt8();
    slot.occupation.begin = packet.ReadUInt32();
    slot.occupation.attacks = packet.ReadUInt16();
    return slot;
}

std::pair<int64_t, int64_t> readProduction(BuffPacket& packet) {
    const int64_t type = packet.ReadUInt8();
    return {type, packet.ReadUInt32()};
}

Defender readDefender(BuffPacket& packet) {
    Defender defender;
    defender.templateID = packet.ReadUInt16();
    defender.fullHp = packet.ReadUInt32();
    defender.hp = packet.ReadUInt32();
    return defender;
}

Fight readFight(BuffPacket& packet) {
    Fight fight;
    fight.time = packet.ReadUInt32();
    fight.challengerID = packet.ReadUInt64();
    fight.challengerName = packet.ReadString();
    fight.holderID = packet.ReadUInt64();
    fight.holderName = packet.ReadString();
    fight.winnerID = packet.ReadUInt64();
    fight.reportID = packet.ReadString();
    fight.isPlunder = packet.ReadUInt8() == 0;
    fight.coins = packet.ReadUInt32();
    return fight;
}

} // namespace

Holders receiveMineAreaInfo(BuffPacket& packet, int64_t area) {
    Holders holders;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        Mine mine{.area = area};
        mine.type = packet.ReadUInt8();
        mine.number = packet.ReadUInt8();
        Holder holder;
        holder.playerID = packet.ReadUInt64();
        holder.name = packet.ReadString();
        holder.level = packet.ReadUInt8();
        holder.guild = packet.ReadString();
        holders[mine] = holder;
    }
    return holders;
}

Holdings receiveTheMineInfo(BuffPacket& packet) {
    Holdings holdings;
    holdings.plundersToBuy = packet.ReadUInt8();
    holdings.occupationsToBuy = packet.ReadUInt8();
    holdings.slots = readList(packet, readSlot);
    holdings.production = readList(packet, readProduction);
    return holdings;
}

std::vector<Fight> receiveFightInfoList(BuffPacket& packet) { return readList(packet, readFight); }

Inspection receiveCheckMineWarOccupy(BuffPacket& packet) {
    constexpr int64_t LAST_MAIN_ROLE = 1506;
    Inspection inspection;
    inspection.occupation.begin = packet.ReadUInt32();
    inspection.occupation.lastAttack = packet.ReadUInt32();
    inspection.occupation.attacks = packet.ReadUInt16();
    inspection.defenders = readList(packet, readDefender);
    std::stable_partition(inspection.defenders.begin(), inspection.defenders.end(),
                          [](const Defender& one) { return one.templateID <= LAST_MAIN_ROLE; });
    return inspection;
}

void receiveNullPlacePack(BuffPacket&) {
    later(0.1, [] {
        if (!mineWarScene::getInMineWarScene())
            playerInfo::dispatchEvent(Event::Event_MineCalls, true);
    });
}

void receiveAttackedNoticePack(BuffPacket& packet) {
    mineWarReport::execOnlineTip(readFight(packet));
    mineWarScene::restartMineInfoPanel();
}

} // namespace mineWarPackData
