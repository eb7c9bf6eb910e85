#include "client/battle/fight/FightData.h"

#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"

#include <algorithm>
#include <stdexcept>

namespace {

int64_t readPosition(BuffPacket& packet) { return packet.ReadUInt8() + 1; }

FightHeadInfo readHeadInfo(BuffPacket& packet) {
    FightHeadInfo info;
    info.leftId = packet.ReadUInt64();
    info.rightId = packet.ReadUInt64();
    info.leftTemplateId = packet.ReadUInt16();
    info.rightTemplateId = packet.ReadUInt16();
    info.leftFistAttackValue = packet.ReadUInt32();
    info.rightFistAttackValue = packet.ReadUInt32();
    info.leftLevel = packet.ReadUInt16();
    info.rightLevel = packet.ReadUInt16();
    return info;
}

FightObject readFighter(BuffPacket& packet) {
    FightObject fighter;
    fighter.pos = readPosition(packet);
    fighter.objectType = packet.ReadUInt8();
    fighter.templateId = packet.ReadUInt16();
    fighter.level = packet.ReadUInt16();
    fighter.hpMax = packet.ReadUInt32();
    fighter.hp = packet.ReadUInt32();
    fighter.mp = packet.ReadUInt16();
    fighter.skillId = packet.ReadUInt16();
    fighter.name = packet.ReadString();
    return fighter;
}

FightPetObject readPet(BuffPacket& packet) {
    FightPetObject pet;
    pet.pos = readPosition(packet);
    pet.templateId = packet.ReadUInt16();
    pet.level = packet.ReadUInt16();
    pet.skillId = packet.ReadUInt16();
    pet.name = packet.ReadString();
    return pet;
}

FightTarget readTarget(BuffPacket& packet) {
    FightTarget target;
    target.pos = readPosition(packet);
    target.mask = packet.ReadUInt8();
    target.subtractHp = packet.ReadUInt32();
    target.leftHp = packet.ReadUInt32();
    target.morale = packet.ReadUInt16();
    return target;
}

FightBuff readBuff(BuffPacket& packet) {
    FightBuff buff;
    buff.targetPos = readPosition(packet);
    buff.buffType = packet.ReadUInt8();
    return buff;
}

FightSkillBuff readSkillBuff(BuffPacket& packet) {
    FightSkillBuff buff;
    buff.style = packet.ReadUInt8();
    if (buff.style == FightSkillBuff::HP || buff.style == FightSkillBuff::MORALE)
        buff.targetPos = readPosition(packet);
    if (buff.targetPos != 0 || buff.changesOwnHp())
        buff.value = packet.ReadUInt32();
    return buff;
}

FightAction readAction(BuffPacket& packet) {
    FightAction action;
    action.pos = readPosition(packet);
    action.morale = packet.ReadUInt16();
    action.attackType = packet.ReadUInt16();
    action.targets = readList(packet, readTarget);
    action.hurtBackHp = packet.ReadUInt32();
    action.leftHp = packet.ReadUInt32();
    action.addedBuffs = readList(packet, readBuff);
    action.removedBuffs = readList(packet, readBuff);
    action.skillBuffs = readList(packet, readSkillBuff);
    return action;
}

// Everybody in a place of his own, the pets where only pets are.
void checkPlaces(const FightData& data) {
    std::vector<int64_t> taken;
    for (const FightObject& fighter : data.fighters)
        if (taken.push_back(fighter.pos); isPet(fighter.pos))
            throw std::runtime_error("a fighter stands where only pets do");
    for (const FightPetObject& pet : data.pets)
        if (taken.push_back(pet.pos); !isPet(pet.pos))
            throw std::runtime_error("a pet stands on the field");
    std::sort(taken.begin(), taken.end());
    if (std::adjacent_find(taken.begin(), taken.end()) != taken.end())
        throw std::runtime_error("two fighters stand in one place");
}

int64_t totalSoul = 0;
const ForgetsPlayer forgets([] { totalSoul = 0; });

} // namespace

FightData initFightData(BuffPacket& packet) {
    constexpr int64_t HAS_HEAD_INFO = 1;
    FightData data;
    data.leftObjectName = packet.ReadString();
    data.rightObjectName = packet.ReadString();
    if (packet.ReadUInt8() == HAS_HEAD_INFO)
        data.headInfo = readHeadInfo(packet);
    data.fightMap = packet.ReadUInt16();
    data.fighters = readList(packet, readFighter);
    data.pets = readList(packet, readPet);
    data.actions = readList(packet, readAction);
    data.fightResult = packet.ReadUInt8();
    data.battlefieldReportId = packet.ReadString();
    data.battlefieldReportTime = packet.ReadUInt32();
    checkPlaces(data);
    return data;
}

FightResult initFightResult(BuffPacket& packet) {
    FightResult result;
    result.exp = packet.ReadUInt32();
    result.soul = packet.ReadUInt32();
    result.rewardItems = readList(packet, [](BuffPacket& from) {
        int64_t id = from.ReadUInt32();
        return FightResult::Item{id, from.ReadUInt8()};
    });
    return result;
}

namespace FightResultData {
int64_t getTotalSoul() { return totalSoul; }
void setTotalSoul(int64_t soul) { totalSoul = soul; }
} // namespace FightResultData
