// The readers that fill the player model at the login.
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/lib/Common.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/offers/eventNew/EventNewData.h"
#include "client/offers/openServer/OpenServerData.h"
#include "client/start/login/cityEntry.h"
#include "client/start/login/loginLayer.h"

namespace loginLayer {

void receiveUserDataInfo(BuffPacket& packet) {
    // In the order of the wire; stored only once all of it is there.
    int64_t id = packet.ReadUInt64();
    std::string nick = packet.ReadString();
    int64_t role = packet.ReadUInt16(), stamina = packet.ReadUInt16();
    int64_t enterPoint = packet.ReadUInt16(), enterExp = packet.ReadUInt32(), enterLevel = packet.ReadUInt8();
    int64_t gold = packet.ReadUInt32(), dragonCoins = packet.ReadUInt32(), prestige = packet.ReadUInt32();
    int64_t experiencePoints = packet.ReadUInt32(), mainQuest = packet.ReadUInt16();
    int64_t city = packet.ReadUInt16(), x = packet.ReadUInt16(), y = packet.ReadUInt16();
    int64_t instance = packet.ReadUInt16(), eliteInstance = packet.ReadUInt16();
    packet.ReadUInt8();
    int64_t fragments = packet.ReadUInt16(), heroCrystals = packet.ReadUInt8();
    packet.ReadUInt32();
    std::string guild = packet.ReadString();
    int64_t lairBest = packet.ReadInt32(), lairToday = packet.ReadInt32(), shards = packet.ReadUInt32();
    int64_t pet = packet.ReadUInt16(), title = packet.ReadUInt8();
    int64_t treeLevel = packet.ReadUInt16(), treeSummons = packet.ReadUInt8();
    packet.ReadUInt16();
    int64_t colosseum = packet.ReadUInt16();
    packet.ReadUInt32();
    int64_t arenaRank = packet.ReadUInt32(), wing = packet.ReadUInt16();

    playerInfo::setPlayerID(id);
    playerInfo::setNick(nick);
    playerInfo::setPlayTempID(role);
    playerInfo::setActionPoint(stamina);
    playerInfo::setEnterPoint(enterPoint);
    playerInfo::setEnterExp(enterExp);
    playerInfo::setEnterExpLevel(enterLevel);
    playerInfo::setCopperCoin(gold);
    playerInfo::setLongBi(dragonCoins);
    playerInfo::setSheengWang(prestige);
    playerInfo::setYueLi(experiencePoints);
    playerInfo::setMainTargetComplete(mainQuest);
    playerInfo::setAccpetTaskID(mainQuest);
    if (cityEntry::awaitPartners()) {
        playerInfo::setSceneID(city);
        const bool isNew = x == 0; // he has stood nowhere yet
        playerInfo::setx(isNew ? INIT_PLAYERX : MapSXToLc(static_cast<float>(x)));
        playerInfo::sety(isNew ? INIT_PLAYERY : MapSYToLc(static_cast<float>(y)));
    }
    playerInfo::setNormalInstance(instance);
    playerInfo::setEliteInstance(eliteInstance);
    playerInfo::setFragmentNum(fragments);
    playerInfo::dispatchEvent(horoscopeData::FRAGMENTS);
    playerInfo::setHeroCrystalNum(heroCrystals);
    playerInfo::setClanName(guild);
    playerInfo::setHighestRecord(lairBest);
    playerInfo::setTodayRecord(lairToday);
    playerInfo::setCrystalShard(shards);
    playerInfo::setPetID(pet);
    playerInfo::setPlayerPowerID(title);
    playerInfo::setLifeTreeLv(treeLevel);
    playerInfo::setLifeTreeSummonNum(treeSummons);
    playerInfo::setAbattoir(colosseum);
    playerInfo::setArenaRanking(arenaRank + 1);
    playerInfo::setgodWingID(wing);

    taskData::setMainTask(mainQuest);
    OpenServerData::sendOpenTime();
    OpenServerData::sendRechargeValue();
    OpenServerData::sendEventList();
    EventNewData::sendEventList();
}

void receiveEmbattle(BuffPacket& packet) {
    packet.ReadUInt8();
    std::vector<LineupEntry> lineup;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t pos = packet.ReadUInt8();
        lineup.push_back({pos, packet.ReadUInt16()});
    }
    playerInfo::setEmbattle(std::move(lineup));
}

void receivePlayerHeroCrystalNum(BuffPacket& packet) { playerInfo::setHeroCrystalNum(packet.ReadUInt8()); }
void facebookShareCount(BuffPacket& packet) { playerInfo::setFbShareCount(packet.ReadUInt16()); }

} // namespace loginLayer
