// The player's pets, as the server has told of them, and what follows from it: costs, counts left, the preview of an
// inheritance. What a pet's kind is stands in its template, petData::kindOf(pet).
//
// A reader changes what is kept here and then tells the pet window, if it is open, what to show (petWindow.h).
#pragma once

#include "base/staticData/growthTables.h"
#include "native/BuffPacket.h"

#include <map>
#include <vector>

using native::BuffPacket;

namespace petData {

using commonData::PetTemplate;

struct PetTalentEntry {
    int64_t tempId = 0;
    int64_t level = 0;
};

struct PetRecord {
    int64_t id = 0;
    int64_t tempId = 0;
    int64_t level = 0;
    int64_t currExp = 0, totalExp = 0;
    int64_t currPower = 0, totalPower = 0;
    int64_t currSkill = 0, totalSkill = 0;
    int64_t currZhiLi = 0, totalZhiLi = 0; // intelligence
    int64_t talentPoint = 0;
    std::vector<PetTalentEntry> talentInfo; // by slot, the first one in slot 1
    int64_t talentLock = 0;                 // the slot that is locked, 0 for none
    int64_t skillTempId = 0;
    int64_t tempId1 = 0; // the pet that has inherited from this one, 0 for none
    int64_t tempId2 = 0; // not 0 once it has inherited itself
    bool isFollow = false;
    int64_t evolutionLevel = 0; // at which it can advance to its next stage
    int64_t currBlessing = 0, totalBlessing = 0;
};
PetRecord readPet(BuffPacket& packet); // as every message that tells of a pet has it

// --- The pets
const std::map<int64_t, PetRecord>& getPetInfo(); // by id
const PetRecord* getPetInfoById(int64_t id);
const PetTemplate& kindOf(const PetRecord& pet); // an empty one when the tables lack it
std::vector<const PetTemplate*> stagesOf(const PetTemplate& kind);

const commonData::PetTalent* getTalent(int64_t id); // none for an unknown one

struct PetDetailRecord { // what it brings to a battle
    int64_t id = 0, tempId = 0, level = 0;
    int64_t hp = 0, mustSkill = 0;
    int64_t commonAttack = 0, commonDefense = 0, skillAttack = 0, skillDefense = 0, magicAttack = 0, magicDefense = 0;
    int64_t cirtHit = 0, flexibility = 0, hit = 0, dodge = 0, antiBlock = 0, block = 0;
};

// --- Training, and advancing to the next stage once a level is full
constexpr int64_t CHARM = 6335, PILL = 6336;
struct XunLianData {
    bool isAdvancing = false;
    int64_t goods = CHARM; // what is paid with
    int64_t cost = 1;
    int64_t owned = 0;
    int64_t fragments = 0;          // owned, of its kind
    int64_t current = 0, total = 0; // experience, or blessing
};
XunLianData getXunLianData(const PetRecord& pet);
int64_t getFreeXunLianCount();     // left today
int64_t getPayCount(bool ofPills); // that can still be bought today

// --- Cultivation and talents
struct PeiYangTier {
    int64_t cost = 0;
    bool isGold = false; // otherwise in dragon coins
};
std::vector<PeiYangTier> getPeiYangTiers(int64_t playerLevel);
struct TalentSlots {
    int64_t open = 0;
    int64_t fixed = 0; // the first of them, which cannot be locked
};
TalentSlots getTalentKongCount(int64_t quality);
int64_t getTalentResetPrice(const PetRecord& pet);

// --- Inheritance: the source passes its level and what it was trained, the receiver takes it
std::vector<const PetRecord*> getReceivers(const PetRecord& source);
// The receiver as it will be, after a share in percent.
struct Inheritance {
    PetRecord pet;
    int64_t stage = 0;
};
Inheritance getInheritShowData2(const PetRecord& source, const PetRecord& receiver, int64_t percent);
int64_t getPerfectPrice(const PetRecord& source, const PetRecord& receiver); // dragon coins

// --- The bag of eggs, fragments, charms and pills
struct PetBagEntry {
    int64_t wuPingId = 0;
    int64_t pos = 0;
    int64_t goodCount = 0;
    int64_t tempId = 0;
};
const std::map<int64_t, PetBagEntry>& getPetBackpackData(); // by position
std::vector<PetBagEntry> getNewBackpackData();              // by template

// --- What the server says (petData_receive.cpp)
void EnterSystemReceive(BuffPacket& packet); // opens the window
void receivePetUpdate(BuffPacket& packet);
void receiveReleaseLife(BuffPacket& packet);
void receiveChuZhanOrXiuXi(BuffPacket& packet);
void receiveXiangxi(BuffPacket& packet);
void receiveXunLian(BuffPacket& packet);
void receiveJinJie(BuffPacket& packet);
void receiveXunLianPay(BuffPacket& packet);
void receivePeiYang(BuffPacket& packet);
void receiveTalentLearning(BuffPacket& packet);
void receiveTalentReset(BuffPacket& packet);
void receivePetTalentLock(BuffPacket& packet);
void receiveInherit(BuffPacket& packet);
void receivePetBackpack(BuffPacket& packet); // opens the bag
void receivePetBeiBaoUpdate(BuffPacket& packet);
void receivePetEggHeCheng(BuffPacket& packet); // a pet was made of fragments
void receivePetEggUse(BuffPacket& packet);

// --- For those readers
struct PetSystemInfo {
    std::map<int64_t, PetRecord> pets;
    std::map<int64_t, PetBagEntry> bag;
};
PetSystemInfo& kept();

} // namespace petData
