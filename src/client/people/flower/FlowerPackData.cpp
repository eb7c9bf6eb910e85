#include "client/people/flower/FlowerPackData.h"

#include "base/common/Event.h"
#include "client/people/flower/FlowerData.h"

namespace FlowerPackData {

EventBus& events() {
    static EventBus bus;
    return bus;
}

void findFlowerPack(BuffPacket& packet) {
    const int64_t player = packet.ReadUInt64();
    packet.ReadString(); // his name and role, which whoever asked knows
    packet.ReadInt16();
    const int64_t total = packet.ReadUInt32();
    std::vector<FlowerData::FlowerRecord> records;
    for (int64_t left = packet.ReadInt16(); left > 0; --left) {
        FlowerData::FlowerRecord record;
        record.acceptPlayerID = packet.ReadUInt64();
        record.acceptPlayerName = packet.ReadString();
        record.acceptTemplateID = packet.ReadInt16();
        record.flowerNum = packet.ReadUInt8();
        record.flowerTime = packet.ReadUInt32();
        records.push_back(std::move(record));
    }
    FlowerData::setFlowers(player, total, std::move(records));
    events().dispatchEvent(Event::Event_FindFlower);
}

void flowerRankingPack(BuffPacket& packet) {
    std::vector<FlowerData::RankingEntry> ranking(packet.ReadUInt8());
    for (auto& entry : ranking) {
        entry.playerID = packet.ReadUInt64();
        entry.playerName = packet.ReadString();
        entry.flowerNum = packet.ReadUInt32();
    }
    FlowerData::setRankingList(std::move(ranking));
    events().dispatchEvent(Event_FlowerRanking);
}

} // namespace FlowerPackData
