#include "client/hero/pet/petData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/itemTables.h"

#include <algorithm>
#include <cmath>

namespace petData {

using namespace GEnum::EFunctionConfig;

PetSystemInfo& kept() {
    static PetSystemInfo info;
    return info;
}
static const ForgetsPlayer forgets([] { kept() = {}; });

// --- The pets

PetRecord readPet(BuffPacket& packet) {
    PetRecord pet;
    for (int64_t* field : {&pet.id, &pet.tempId, &pet.level})
        *field = packet.ReadUInt16();
    for (int64_t* field : {&pet.currExp, &pet.totalExp, &pet.currPower, &pet.totalPower, &pet.currSkill,
                           &pet.totalSkill, &pet.currZhiLi, &pet.totalZhiLi, &pet.talentPoint})
        *field = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t talent = packet.ReadUInt16();
        pet.talentInfo.push_back({talent, packet.ReadUInt16()});
    }
    for (int64_t* field : {&pet.talentLock, &pet.skillTempId, &pet.tempId1, &pet.tempId2})
        *field = packet.ReadUInt16();
    pet.isFollow = packet.ReadUInt8() == 1;
    for (int64_t* field : {&pet.evolutionLevel, &pet.currBlessing, &pet.totalBlessing})
        *field = packet.ReadUInt16();
    return pet;
}

const std::map<int64_t, PetRecord>& getPetInfo() { return kept().pets; }

const PetRecord* getPetInfoById(int64_t id) {
    auto pet = kept().pets.find(id);
    return pet == kept().pets.end() ? nullptr : &pet->second;
}

const PetTemplate& kindOf(const PetRecord& pet) {
    static const PetTemplate unknown;
    const PetTemplate* kind = commonData::getPetCsvDataById(pet.tempId);
    return kind ? *kind : unknown;
}

std::vector<const PetTemplate*> stagesOf(const PetTemplate& kind) {
    std::vector<const PetTemplate*> stages;
    for (auto& [id, other] : commonData::getPetCsvData())
        if (other->petType == kind.petType)
            stages.push_back(other);
    std::stable_sort(stages.begin(), stages.end(), [](auto* a, auto* b) { return a->stage < b->stage; });
    return stages;
}

const commonData::PetTalent* getTalent(int64_t id) {
    const auto& talents = commonData::getPetTalentCsvData();
    auto talent = talents.find(id);
    return talent == talents.end() ? nullptr : talent->second;
}

// --- Training

XunLianData getXunLianData(const PetRecord& pet) {
    const PetTemplate& kind = kindOf(pet);
    XunLianData data;
    data.isAdvancing =
        pet.level == pet.evolutionLevel && pet.currExp == pet.totalExp && kind.evolutionId.value_or(0) != 0;
    if (data.isAdvancing) {
        data.goods = PILL;
        data.cost = kind.stage == 1 ? 4 : 5;
        data.current = pet.currBlessing;
        data.total = pet.totalBlessing;
    } else {
        data.current = pet.currExp;
        data.total = pet.totalExp;
    }
    data.owned = playerInfo::getRoleGoodsNumByGoodId(data.goods);
    data.fragments = playerInfo::getRoleGoodsNumByGoodId(kind.chipId);
    return data;
}

int64_t getFreeXunLianCount() { return FunctionConfig::getRemainCount(PetFreeXunLianCount); }
int64_t getPayCount(bool ofPills) {
    return FunctionConfig::getRemainCount(ofPills ? PetJinjieDanPayCount : PetXunLianFuPayCount);
}

// --- Cultivation and talents

std::vector<PeiYangTier> getPeiYangTiers(int64_t playerLevel) {
    return {{playerLevel * playerLevel * 4 + 100, true}, {5}, {20}, {40}};
}

TalentSlots getTalentKongCount(int64_t quality) {
    constexpr TalentSlots OF_QUALITY[] = {{3, 1}, {4, 1}, {5, 2}, {6, 3}};
    return OF_QUALITY[std::clamp<int64_t>(quality, 1, 4) - 1];
}

int64_t getTalentResetPrice(const PetRecord& pet) {
    auto price = [](int64_t key) {
        const auto* row = commonData::getSystemPriceInfo(key);
        return row ? row->value : 0;
    };
    return price(GEnum::ESystemPrice::PetTalenReset) +
           (pet.talentLock != 0 ? price(GEnum::ESystemPrice::PetTalentLock) : 0);
}

// --- Inheritance

std::vector<const PetRecord*> getReceivers(const PetRecord& source) {
    std::vector<const PetRecord*> all;
    for (auto& [id, pet] : kept().pets)
        if (id != source.id && pet.tempId2 == 0)
            all.push_back(&pet);
    std::stable_sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->tempId < b->tempId; });
    return all;
}

namespace {

// One of the three values, with what stands for it in the template.
struct Value {
    int64_t PetRecord::*current;
    int64_t PetRecord::*total;
    int64_t PetTemplate::*initial;
};
constexpr Value VALUES[] = {{&PetRecord::currPower, &PetRecord::totalPower, &PetTemplate::power},
                            {&PetRecord::currSkill, &PetRecord::totalSkill, &PetTemplate::kill},
                            {&PetRecord::currZhiLi, &PetRecord::totalZhiLi, &PetTemplate::intelligence}};

int64_t growthOf(const PetTemplate& kind) { return kind.growValue / 5; } // of a current value, each level

// What was trained: the part above what its kind and its level give.
int64_t trained(const PetRecord& pet, const Value& value) {
    const PetTemplate& kind = kindOf(pet);
    return pet.*value.current - (pet.level - 1) * growthOf(kind) - kind.*value.initial;
}

constexpr int64_t SECOND_STAGE = 30, THIRD_STAGE = 50; // their first levels

int64_t inheritedLevel(int64_t source, int64_t receiver, int64_t percent) {
    if (percent == 100)
        return source;
    int64_t most = receiver < SECOND_STAGE ? SECOND_STAGE - 1 : receiver < THIRD_STAGE ? THIRD_STAGE - 1 : receiver;
    return std::min(source * percent / 100, most);
}

} // namespace

Inheritance getInheritShowData2(const PetRecord& source, const PetRecord& receiver, int64_t percent) {
    PetRecord pet = receiver;
    pet.level = std::max(receiver.level, inheritedLevel(source.level, receiver.level, percent));
    int64_t gained = pet.level - receiver.level;
    for (const Value& value : VALUES) {
        auto share = static_cast<int64_t>(std::floor(static_cast<double>(trained(source, value) * percent) / 100));
        int64_t surplus = std::max<int64_t>(0, share - trained(receiver, value));
        pet.*value.total += gained * kindOf(receiver).growValue;
        pet.*value.current =
            std::min(pet.*value.current + gained * growthOf(kindOf(receiver)) + surplus, pet.*value.total);
    }
    return {pet, pet.level < SECOND_STAGE ? 1 : pet.level < THIRD_STAGE ? 2 : 3};
}

int64_t getPerfectPrice(const PetRecord& source, const PetRecord& receiver) {
    using namespace GEnum::ESystemPrice;
    int64_t price = FunctionConfig::getCostPrice(PetPerfectInherit);
    int64_t from = kindOf(receiver).stage, to = kindOf(source).stage;
    if (from < 2 && to >= 2)
        price += FunctionConfig::getCostPrice(PetInheritStage2);
    if (from < 3 && to >= 3)
        price += FunctionConfig::getCostPrice(PetInheritStage3);
    return price;
}

// --- The bag

const std::map<int64_t, PetBagEntry>& getPetBackpackData() { return kept().bag; }

std::vector<PetBagEntry> getNewBackpackData() {
    std::vector<PetBagEntry> sorted;
    for (auto& [pos, entry] : kept().bag)
        sorted.push_back(entry);
    std::stable_sort(sorted.begin(), sorted.end(), [](auto& a, auto& b) { return a.tempId < b.tempId; });
    return sorted;
}

} // namespace petData
