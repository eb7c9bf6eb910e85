#include "client/luck/gamble/gambleData.h"

#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"

namespace gambleData {

namespace {

constexpr size_t KEPT = 50; // of the others' bets, which come as long as the window is open

std::vector<GambleOtherBetRecord> others;
std::vector<GambleMyBetRecord> mine;

const ForgetsPlayer forgets([] {
    others.clear();
    mine.clear();
});

GambleOtherBetRecord readOther(BuffPacket& packet) {
    GambleOtherBetRecord read{.playerName = packet.ReadString()};
    read.playerID = packet.ReadUInt64();
    read.gold = packet.ReadUInt32();
    read.longBi = packet.ReadUInt32();
    return read;
}

GambleMyBetRecord readMine(BuffPacket& packet) {
    GambleMyBetRecord read{.betTime = packet.ReadString()};
    read.betGold = packet.ReadUInt32();
    read.betLongBi = packet.ReadUInt32();
    read.rewardGold = packet.ReadUInt32();
    read.rewardLongBi = packet.ReadUInt32();
    return read;
}

} // namespace

const std::vector<GambleOtherBetRecord>& getOtherPlayerBetInfo() { return others; }
const std::vector<GambleMyBetRecord>& getMyBetInfo() { return mine; }

void init() { mine.clear(); }

void receiveOtherPlayerBetInfo(BuffPacket& packet) {
    for (auto& bet : readList(packet, readOther))
        others.push_back(std::move(bet));
    if (others.size() > KEPT)
        others.erase(others.begin(), others.end() - KEPT);
}

void receiveMyBetInfoBetInfo(BuffPacket& packet) { mine = readList(packet, readMine); }

} // namespace gambleData
