#include "client/hero/fighting/fightingData.h"

#include "base/kit/forgetPlayer.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/hero/fighting/fightingLayer.h"
#include "client/hero/pet/petData.h"
#include "client/items/backpack/trainingData.h"

namespace fightingData {

namespace {

struct Told {
    CombatPowerRanking ranking;
    petData::PetRecord pet;
    WingProgressRecord wing;
} told;
const ForgetsPlayer forgets([] { told = {}; });

} // namespace

const CombatPowerRanking& getRankingData() { return told.ranking; }
const WingProgressRecord& getWingData() { return told.wing; }
const petData::PetRecord& getPetData() { return told.pet; }

void receiveRankData(BuffPacket& packet) {
    CombatPowerRanking ranking{.myRanking = packet.ReadUInt32()};
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        CombatPowerRankEntry entry;
        entry.ranking = packet.ReadUInt16();
        entry.playerId = packet.ReadUInt64();
        entry.playerName = packet.ReadString();
        entry.playerLevel = packet.ReadUInt16();
        entry.zhanDouLi = packet.ReadUInt32();
        entry.guildName = packet.ReadString();
        ranking.infoTab.push_back(std::move(entry));
    }
    told.ranking = std::move(ranking);
    fightingLayer::redraw();
}

void receivePetUpdate(BuffPacket& packet) {
    if (packet.ReadUInt8() != 0)
        return;
    told.pet = petData::readPet(packet);
    fightingLayer::redraw();
}

void receivewingUpdate(BuffPacket& packet) {
    if (packet.ReadUInt8() != 0)
        return;
    WingProgressRecord wing{.u2WingLvl = packet.ReadUInt16()};
    wing.u2StarNumber = packet.ReadUInt16();
    told.wing = wing;
    fightingLayer::redraw();
}

void receiveTrainingData(BuffPacket& packet) { trainingData::receive(packet); }
void receiveHoroscopData(BuffPacket& packet) { horoscopeData::receiveWorn(packet); }

} // namespace fightingData
