#include "localserver/answers/pets.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/itemTables.h"
#include "client/hero/pet/packetIds.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <utility>

namespace localserver {

using namespace NetPacketID;
using petData::CHARM, petData::PILL, petData::PetTemplate, petData::kindOf;

namespace {

enum Result : int64_t { Done = 0, Refused = 7 };

// --- What a pet is

int64_t evolutionLevelOf(const PetTemplate& kind) { return kind.stage == 1 ? 30 : kind.stage == 2 ? 50 : 100; }
int64_t expOf(int64_t level) { return 100 + 20 * level; }

Pet petOf(int64_t id, int64_t tempId, int64_t level) {
    Pet pet{.id = id, .tempId = tempId, .level = level, .totalExp = expOf(level), .talentPoint = 2};
    const PetTemplate& kind = kindOf(pet);
    auto value = [&](int64_t initial, int64_t trained) {
        return initial + (level - 1) * (kind.growValue / 5) + trained;
    };
    auto most = [&](int64_t initial) { return initial + 20 + level * kind.growValue; };
    pet.currPower = value(kind.power, 6);
    pet.currSkill = value(kind.kill, 4);
    pet.currZhiLi = value(kind.intelligence, 2);
    pet.totalPower = most(kind.power);
    pet.totalSkill = most(kind.kill);
    pet.totalZhiLi = most(kind.intelligence);
    pet.talentInfo = {{id % 8 + 1, 1}};
    pet.skillTempId = kind.skillId;
    pet.evolutionLevel = evolutionLevelOf(kind);
    pet.totalBlessing = kind.materialBenisonMax.value_or(40);
    return pet;
}

void rise(Pet& pet) { // by a level
    const PetTemplate& kind = kindOf(pet);
    ++pet.level;
    pet.totalExp = expOf(pet.level);
    for (int64_t* value : {&pet.currPower, &pet.currSkill, &pet.currZhiLi})
        *value += kind.growValue / 5;
    for (int64_t* most : {&pet.totalPower, &pet.totalSkill, &pet.totalZhiLi})
        *most += kind.growValue;
    ++pet.talentPoint;
}

void advance(Pet& pet) { // to the next stage; what it was trained in stays
    const Pet before = petOf(pet.id, pet.tempId, pet.level);
    const Pet after = petOf(pet.id, *kindOf(pet).evolutionId, pet.level);
    for (auto value :
         {&Pet::currPower, &Pet::totalPower, &Pet::currSkill, &Pet::totalSkill, &Pet::currZhiLi, &Pet::totalZhiLi})
        pet.*value += after.*value - before.*value;
    pet.tempId = after.tempId;
    pet.skillTempId = after.skillTempId;
    pet.evolutionLevel = after.evolutionLevel;
    pet.currBlessing = 0;
    pet.totalBlessing = after.totalBlessing;
}

Reply& write(Reply& reply, const Pet& pet) {
    reply.u16(pet.id).u16(pet.tempId).u16(pet.level);
    for (int64_t value : {pet.currExp, pet.totalExp, pet.currPower, pet.totalPower, pet.currSkill, pet.totalSkill,
                          pet.currZhiLi, pet.totalZhiLi, pet.talentPoint})
        reply.u32(value);
    reply.u16(static_cast<int64_t>(pet.talentInfo.size()));
    for (const petData::PetTalentEntry& talent : pet.talentInfo)
        reply.u16(talent.tempId).u16(talent.level);
    reply.u16(pet.talentLock).u16(pet.skillTempId).u16(pet.tempId1).u16(pet.tempId2).u8(pet.isFollow);
    return reply.u16(pet.evolutionLevel).u16(pet.currBlessing).u16(pet.totalBlessing);
}

void meetFirst() { // everybody's first one waits for him
    if (stable.pets.empty())
        stable.pets[1] = petOf(1, 11, 1);
}

Pet* find(int64_t id) {
    auto pet = stable.pets.find(id);
    return pet == stable.pets.end() ? nullptr : &pet->second;
}

// --- The pets' part of the bag

Slots petItems() {
    constexpr int64_t EGG = 25, FRAGMENT = 26;
    Slots items;
    for (auto& [pos, item] : household.bag) {
        const auto* good = commonData::getGoodTempInfo(item.templeId);
        if (item.templeId == CHARM || item.templeId == PILL ||
            (good && (good->categoryId == EGG || good->categoryId == FRAGMENT)))
            items[pos] = item;
    }
    return items;
}

Slots toldItems;

// What has changed of all that the player owns, then of the pets, the result last.
Replies tell(const Replies& pets, const Reply& result) {
    Slots now = petItems();
    std::vector<std::pair<int64_t, Item>> changes;
    for (auto& [pos, item] : toldItems)
        if (!now.contains(pos))
            changes.push_back({pos, {.id = item.id, .templeId = item.templeId, .count = 0}});
    for (auto& [pos, item] : now)
        if (auto old = toldItems.find(pos); old == toldItems.end() || !(old->second == item))
            changes.push_back({pos, item});
    toldItems = std::move(now);

    Replies all = household.tell();
    all.insert(all.end(), pets.begin(), pets.end());
    if (!changes.empty()) {
        Reply bag(KPetBeiBaoUpdateID);
        bag.u16(static_cast<int64_t>(changes.size()));
        for (auto& [pos, item] : changes)
            bag.u32(item.id).u16(pos).u16(item.count).u32(item.templeId);
        all.push_back(bag);
    }
    all.push_back(result);
    return all;
}

// --- The window, following and releasing

const Prepared entering(KPetEnterSystemID, [](BuffPacket&) {
    meetFirst();
    toldItems = petItems();
    Reply reply(KPetEnterSystemID);
    reply.u8(Done).u16(0).u16(0).u16(static_cast<int64_t>(stable.pets.size()));
    for (auto& [id, pet] : stable.pets)
        write(reply, pet);
    using namespace GEnum::EFunctionConfig;
    return Replies{dailyLimit(PetXunLianFuPayCount, stable.charmsBought),
                   dailyLimit(PetJinjieDanPayCount, stable.pillsBought),
                   dailyLimit(PetFreeXunLianCount, stable.freeTrainings, 0), reply};
});

const Prepared lookingAgain(KPetInfoUpdateID, [](BuffPacket& request) {
    Pet* pet = find(request.ReadUInt16());
    return pet ? petUpdate(*pet) : Reply(KPetInfoUpdateID).u8(Refused);
});

const Prepared following(KPetChuZhanOrXiuXiID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16(), follows = request.ReadUInt8();
    if (!find(id))
        return Replies(Reply(KPetChuZhanOrXiuXiID).u8(Refused));
    for (auto& [other, pet] : stable.pets)
        pet.isFollow = follows == 1 && other == id;
    return tell({followerOnMap()}, Reply(KPetChuZhanOrXiuXiID).u8(Done).u16(id).u8(follows));
});

const Prepared releasing(KPetReleaseLifeID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    bool isGone = stable.pets.size() > 1 && stable.pets.erase(id) > 0;
    return tell({followerOnMap()}, Reply(KPetReleaseLifeID).u8(isGone ? Done : Refused).u16(id));
});

const Prepared details(KPetXiangxiID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    Pet* found = find(id);
    Pet pet = found ? *found : Pet{.id = id};
    Reply reply(KPetXiangxiID);
    reply.u8(found ? Done : Refused).u16(id).u16(pet.tempId).u16(pet.level);
    reply.u32(kindOf(pet).addHp + 25 * pet.level).u16(50);
    for (int64_t value : {pet.currPower, pet.currSkill, pet.currZhiLi})
        reply.u32(4 * value).u32(3 * value);
    for (int64_t base : {12, 9, 95, 8, 6, 11})
        reply.u16(base + pet.level / 2);
    return reply;
});

// --- Training

const Prepared training(KPetXunLianID, [](BuffPacket& request) {
    constexpr int64_t GAIN = 60, FRAGMENT = 1, ONE_KEY = 2, TOO_FEW = 6, FULL = 8;
    int64_t id = request.ReadUInt16(), kind = request.ReadUInt8();
    Pet* pet = find(id);
    if (!pet)
        return Replies(Reply(KPetXunLianID).u8(Refused));
    if (pet->level == pet->evolutionLevel && pet->currExp == pet->totalExp)
        return Replies(Reply(KPetXunLianID).u8(FULL));
    int64_t level = pet->level;
    Replies counts;
    auto pay = [&] {
        if (kind == FRAGMENT)
            return household.take(kindOf(*pet).chipId);
        if (kind == ONE_KEY || stable.freeTrainings == 0)
            return household.take(CHARM);
        --stable.freeTrainings;
        counts.push_back(dailyLimit(GEnum::EFunctionConfig::PetFreeXunLianCount, stable.freeTrainings, 0));
        return true;
    };
    if (!pay())
        return Replies(Reply(KPetXunLianID).u8(TOO_FEW));
    do { // with one key until the next level, as far as the charms go
        pet->currExp += GAIN;
        if (pet->currExp >= pet->totalExp && pet->level < pet->evolutionLevel) {
            pet->currExp -= pet->totalExp;
            rise(*pet);
        }
        pet->currExp = std::min(pet->currExp, pet->totalExp);
    } while (kind == ONE_KEY && pet->level == level && pet->currExp < pet->totalExp && household.take(CHARM));

    Reply reply(KPetXunLianID);
    Replies all = tell(counts, reply.u8(Done).u16(id).u16(pet->level).u32(pet->currExp).u32(pet->totalExp));
    if (pet->level > level)
        all.push_back(petUpdate(*pet));
    return all;
});

const Prepared advancing(KPetJinJieID, [](BuffPacket& request) {
    constexpr int64_t GAIN = 20, NOT_YET = 1, AGAIN_AND_AGAIN = 1;
    int64_t id = request.ReadUInt16(), kind = request.ReadUInt8();
    Pet* pet = find(id);
    int64_t cost = pet && kindOf(*pet).stage == 1 ? 4 : 5, gained = 0;
    while (pet && pet->currBlessing < pet->totalBlessing && household.take(PILL, cost)) {
        pet->currBlessing += GAIN;
        gained += GAIN;
        if (kind != AGAIN_AND_AGAIN)
            break;
    }
    int64_t next = pet ? kindOf(*pet).evolutionId.value_or(0) : 0;
    bool isReached = next != 0 && pet->currBlessing >= pet->totalBlessing;
    Reply reply(KPetJinJieID);
    reply.u8(isReached ? Done : gained > 0 ? NOT_YET : Refused).u16(id).u16(pet ? pet->tempId : 0).u16(0).u16(gained);
    reply.u16(pet ? pet->currBlessing : 0).u16(pet ? pet->totalBlessing : 0).u32(household.count(PILL));
    Replies all = tell({}, reply);
    if (isReached) {
        advance(*pet);
        rise(*pet);
        pet->currExp = 0;
        all.add(household.tell(petUpdate(*pet)));
        if (pet->isFollow)
            all.push_back(followerOnMap());
    }
    return all;
});

const Prepared buying(KPetPayID, [](BuffPacket& request) {
    constexpr int64_t PRICE = 10, PILL_PRICE = 20, NO_COINS = 3, NONE_LEFT = 11, NO_ROOM = 23;
    bool ofPills = request.ReadUInt32() == 1;
    int64_t count = request.ReadUInt16();
    bool isUnlimited = request.ReadUInt8() == 1;
    const int64_t price = count * (isUnlimited ? PILL_PRICE : PRICE);
    using namespace GEnum::EFunctionConfig;
    const int64_t limit = ofPills ? PetJinjieDanPayCount : PetXunLianFuPayCount;
    int64_t& bought = ofPills ? stable.pillsBought : stable.charmsBought;
    int64_t result = Done;
    if (!isUnlimited && timesLeft(limit, bought) < count)
        result = NONE_LEFT;
    else if (purse.dragonCoins < price)
        result = NO_COINS;
    else if (!household.give(ofPills ? PILL : CHARM, count))
        result = NO_ROOM;
    else {
        purse.dragonCoins -= price;
        bought += isUnlimited ? 0 : count;
    }
    return tell({dailyLimit(limit, bought)}, Reply(KPetPayID).u8(result).u32(ofPills).u16(count));
});

// --- Cultivation and talents

const Prepared cultivating(KPetPeiYangID, [](BuffPacket& request) {
    constexpr int64_t FULL = 1, NO_GOLD = 2, NO_COINS = 3;
    int64_t id = request.ReadUInt16();
    auto tier = static_cast<size_t>(request.ReadUInt16());
    int64_t times = request.ReadUInt16() == 1 ? 10 : 1;
    Pet* found = find(id);
    Pet pet = found ? *found : Pet{};
    auto tiers = petData::getPeiYangTiers(playerLevel());
    auto grow = [&](int64_t& value, int64_t most, int64_t by) { value = std::min(most, value + by * times); };
    auto gain = static_cast<int64_t>(tier) + 1;
    grow(pet.currPower, pet.totalPower, gain);
    grow(pet.currSkill, pet.totalSkill, (gain + 1) / 2);
    grow(pet.currZhiLi, pet.totalZhiLi, gain);
    int64_t result = Done;
    if (!found || tier >= tiers.size())
        result = Refused;
    else if (pet.currPower == found->currPower && pet.currSkill == found->currSkill &&
             pet.currZhiLi == found->currZhiLi)
        result = FULL;
    else if (!pay(tiers[tier].isGold ? purse.gold : purse.dragonCoins, tiers[tier].cost * times))
        result = tiers[tier].isGold ? NO_GOLD : NO_COINS;
    else
        *found = pet;
    return tell({}, Reply(KPetPeiYangID).u8(result).u16(id).u32(pet.currPower).u32(pet.currSkill).u32(pet.currZhiLi));
});

const Prepared learning(KPetTalentLearningID, [](BuffPacket& request) {
    constexpr int64_t NO_POINTS = 9, TALENTS = 8;
    int64_t id = request.ReadUInt16();
    Pet* pet = find(id);
    if (!pet || pet->talentPoint < 1)
        return Replies(Reply(KPetTalentLearningID).u8(NO_POINTS).u16(id).u16(0).u16(0).u32(0));
    --pet->talentPoint;
    auto& known = pet->talentInfo;
    bool isFull = static_cast<int64_t>(known.size()) >= petData::getTalentKongCount(kindOf(*pet).quality).open;
    int64_t talent = isFull ? known[pet->talentPoint % known.size()].tempId : known.back().tempId % TALENTS + 1;
    auto entry = std::find_if(known.begin(), known.end(), [&](auto& one) { return one.tempId == talent; });
    int64_t level = entry == known.end() ? 1 : ++entry->level;
    if (entry == known.end())
        known.push_back({talent, level});
    return tell({}, Reply(KPetTalentLearningID).u8(Done).u16(id).u16(talent).u16(level).u32(pet->talentPoint));
});

// What a reset leaves of a pet's talents: the fixed ones and the locked one.
Pet afterReset(Pet pet) {
    const int64_t fixed = petData::getTalentKongCount(kindOf(pet).quality).fixed, locked = pet.talentLock;
    int64_t slot = 0;
    for (const petData::PetTalentEntry& talent : std::exchange(pet.talentInfo, {})) {
        if (++slot <= fixed || slot == locked)
            pet.talentInfo.push_back(talent);
        else
            pet.talentPoint += talent.level;
    }
    pet.talentLock = std::min(locked, std::ssize(pet.talentInfo)); // it has moved up
    return pet;
}

const Prepared resetting(KPetTalentResetID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    Pet* found = find(id);
    Pet pet = found ? afterReset(*found) : Pet{};
    const bool isDone = found && pet.talentInfo.size() < found->talentInfo.size() &&
                        pay(purse.dragonCoins, petData::getTalentResetPrice(*found));
    if (isDone)
        *found = pet;
    else if (found)
        pet = *found;
    Reply reply(KPetTalentResetID);
    reply.u8(isDone ? Done : Refused).u16(id).u32(pet.talentPoint).u16(static_cast<int64_t>(pet.talentInfo.size()));
    for (const petData::PetTalentEntry& talent : pet.talentInfo)
        reply.u16(talent.tempId).u16(talent.level);
    return tell({}, reply.u16(pet.talentLock));
});

const Prepared locking(KPetTalentLockID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16(), slot = request.ReadUInt16(), locks = request.ReadUInt8();
    Pet* pet = find(id);
    if (pet)
        pet->talentLock = locks == 1 ? slot : 0;
    return Reply(KPetTalentLockID).u8(pet ? Done : Refused).u16(id).u16(slot).u8(locks);
});

// --- Inheritance

const Prepared inheriting(KPetInheritID, [](BuffPacket& request) {
    int64_t to = request.ReadUInt16(), from = request.ReadUInt16(), kind = request.ReadUInt16();
    Pet *receiver = find(to), *source = find(from);
    Reply reply(KPetInheritID);
    auto answer = [&](int64_t result) { return reply.u8(result).u16(to).u16(from).u16(kind); };
    bool isPossible = receiver && source && receiver != source && source->tempId1 == 0 && receiver->tempId2 == 0;
    if (!isPossible || (kind == 1 && !pay(purse.dragonCoins, petData::getPerfectPrice(*source, *receiver))))
        return Replies(answer(Refused));
    const int64_t before = receiver->level;
    const auto inherited = petData::getInheritShowData2(*source, *receiver, kind == 1 ? 100 : 60);
    *receiver = inherited.pet;
    if (receiver->level > before) {
        while (kindOf(*receiver).stage < inherited.stage)
            advance(*receiver);
        receiver->totalExp = expOf(receiver->level);
        receiver->currExp = 0;
    }
    receiver->tempId2 = from;
    source->tempId1 = to;
    return tell({petUpdate(*receiver)}, answer(Done));
});

// --- Eggs and fragments

const Prepared opening(KPetBackpackID, [](BuffPacket&) {
    toldItems = petItems();
    Reply reply(KPetBackpackID);
    reply.u8(Done).u16(static_cast<int64_t>(toldItems.size()));
    for (auto& [pos, item] : toldItems)
        reply.u32(item.id).u16(pos).u16(item.count).u32(item.templeId);
    return reply;
});

const PetTemplate* hatchedFrom(int64_t egg) {
    for (auto& [id, kind] : commonData::getPetCsvData())
        if (kind->stage == 1 && kind->eggItemId == egg)
            return kind;
    return nullptr;
}

const Prepared hatching(KPetEggUseID, [](BuffPacket& request) {
    constexpr size_t ROOM = 8;
    constexpr int64_t NO_ROOM = 24;
    meetFirst();
    Item* egg = household.find(request.ReadUInt32());
    const PetTemplate* kind = egg ? hatchedFrom(egg->templeId) : nullptr;
    if (!kind || stable.pets.size() >= ROOM)
        return Replies(Reply(KPetEggUseID).u8(kind ? NO_ROOM : Refused));
    household.remove(egg->id);
    int64_t id = stable.pets.rbegin()->first + 1;
    stable.pets[id] = petOf(id, kind->id, 1);
    return tell({petUpdate(stable.pets[id])}, Reply(KPetEggUseID).u8(Done));
});

const Prepared composing(KPetEggHeChengID, [](BuffPacket& request) {
    constexpr int64_t TOO_FEW = 6;
    Item* fragments = household.find(request.ReadUInt32());
    for (auto& [id, kind] : commonData::getPetCsvData())
        if (fragments && kind->stage == 1 && kind->chipId == fragments->templeId) {
            if (!household.take(kind->chipId, kind->chipCount))
                return Replies(Reply(KPetEggHeChengID).u8(TOO_FEW));
            hand(kind->eggItemId.value_or(0));
            return tell({}, Reply(KPetEggHeChengID).u8(Done));
        }
    return Replies(Reply(KPetEggHeChengID).u8(Refused));
});

} // namespace

const Pet* Stable::follower() const {
    for (auto& [id, pet] : pets)
        if (pet.isFollow)
            return &pet;
    return nullptr;
}

int64_t Stable::power() const {
    const Pet* pet = follower();
    if (!pet)
        return 0;
    int64_t power = pet->currPower + pet->currSkill + pet->currZhiLi;
    for (const petData::PetTalentEntry& talent : pet->talentInfo)
        power += talent.level * petData::getTalent(talent.tempId)->value;
    return power;
}

Reply petUpdate(const Pet& pet) {
    Reply reply(KPetInfoUpdateID);
    reply.u8(Done);
    return write(reply, pet);
}

Reply followerOnMap() {
    const Pet* pet = stable.follower();
    return Reply(kUpdatePetsID).u64(7, OWN_PLAYER).u16(pet ? pet->tempId : 0);
}

static Stable startingStable(int64_t playerLevel) {
    Stable start;
    if (playerLevel == 1)
        return start;
    start.pets[1] = petOf(1, 32, 40); // Garuda
    start.pets[1].isFollow = true;
    start.pets[2] = petOf(2, 21, 10);
    start.pets[3] = petOf(3, 11, 30); // has learned all that his stage has for him
    start.pets[3].currExp = start.pets[3].totalExp;
    return start;
}

static const EachLogin afresh([](const PlayerData& player) { stable = startingStable(player.level); }, followerOnMap);

} // namespace localserver
