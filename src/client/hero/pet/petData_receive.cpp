// What the server tells of pets.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "base/net/sendOnce.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/petBeiBaoView.h"
#include "client/hero/pet/petData.h"
#include "client/hero/pet/petInheritView.h"
#include "client/hero/pet/petRightView.h"
#include "client/hero/pet/petWindow.h"
#include "client/items/backpack/useItem.h"

#include <algorithm>

namespace petData {

namespace {

constexpr int64_t DONE = 0;

// The text for a refusal, when the list has one for it.
struct Refusal {
    int64_t result;
    const std::string& said;
};
void refuse(int64_t result, std::initializer_list<Refusal> known = {},
            const std::string& otherwise = text("Pet_Label41")) {
    for (const Refusal& refusal : known)
        if (refusal.result == result) {
            showMessage(refusal.said);
            return;
        }
    showMessage(otherwise);
}

PetRecord* find(int64_t id) {
    auto pet = kept().pets.find(id);
    return pet == kept().pets.end() ? nullptr : &pet->second;
}

void show(int64_t petId) {
    if (auto* window = petWindow::open())
        window->showPet(petId);
}

} // namespace

// --- The pets

void EnterSystemReceive(BuffPacket& packet) {
    if (int64_t result = packet.ReadUInt8(); result != DONE)
        return refuse(result);
    packet.ReadUInt16(); // how many charms and pills were bought: FunctionConfig knows better
    packet.ReadUInt16();
    std::map<int64_t, PetRecord> pets;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        PetRecord pet = readPet(packet);
        pets[pet.id] = std::move(pet);
    }
    kept().pets = std::move(pets);
    petWindow::createWindow();
}

void receivePetUpdate(BuffPacket& packet) {
    if (packet.ReadUInt8() != DONE)
        return;
    PetRecord pet = readPet(packet);
    int64_t id = pet.id;
    kept().pets[id] = std::move(pet);
    show(id);
}

void receiveReleaseLife(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16();
    if (result != DONE)
        return refuse(result);
    kept().pets.erase(id);
    if (playerInfo::getPetID() == id)
        playerInfo::setPetID(0);
    if (auto* window = petWindow::open())
        window->showPets();
}

void receiveChuZhanOrXiuXi(BuffPacket& packet) {
    if (int64_t result = packet.ReadUInt8(); result != DONE)
        return refuse(result);
    int64_t id = packet.ReadUInt16();
    bool follows = packet.ReadUInt8() == 1;
    if (follows || playerInfo::getPetID() == id)
        playerInfo::setPetID(follows ? id : 0);
    for (auto& [other, pet] : kept().pets) { // at most one of them follows
        const bool isFollow = other == id ? follows : pet.isFollow && !follows;
        if (std::exchange(pet.isFollow, isFollow) != isFollow)
            show(other);
    }
}

void receiveXiangxi(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    PetDetailRecord pet;
    for (int64_t* field : {&pet.id, &pet.tempId, &pet.level})
        *field = packet.ReadUInt16();
    pet.hp = packet.ReadUInt32();
    pet.mustSkill = packet.ReadUInt16();
    for (int64_t* field : {&pet.commonAttack, &pet.commonDefense, &pet.skillAttack, &pet.skillDefense, &pet.magicAttack,
                           &pet.magicDefense})
        *field = packet.ReadUInt32();
    for (int64_t* field : {&pet.cirtHit, &pet.flexibility, &pet.hit, &pet.dodge, &pet.antiBlock, &pet.block})
        *field = packet.ReadUInt16();
    result == DONE ? petRightView::openPeiYangXiangXi(pet) : refuse(result);
}

// --- Training

void receiveXunLian(BuffPacket& packet) {
    if (int64_t result = packet.ReadUInt8(); result != DONE)
        return refuse(result, {{6, text("Pet_Label11")}, {8, text("Pet_Label50")}});
    int64_t id = packet.ReadUInt16(), level = packet.ReadUInt16();
    int64_t currExp = packet.ReadUInt32(), totalExp = packet.ReadUInt32();
    PetRecord* pet = find(id);
    if (pet && level <= pet->level) { // a new level comes with the whole record
        pet->currExp = currExp;
        pet->totalExp = totalExp;
    }
    show(id);
}

void receiveJinJie(BuffPacket& packet) {
    constexpr int64_t NOT_YET = 1;
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16();
    packet.ReadUInt16(); // kind and stage, which come with the record
    packet.ReadUInt16();
    int64_t gained = packet.ReadUInt16(), currBlessing = packet.ReadUInt16(), totalBlessing = packet.ReadUInt16();
    if (result == DONE) {
        showMessage(text("Pet_Label44"));
        return;
    }
    if (result != NOT_YET)
        return refuse(result);
    showMessage(format(text("Pet_Label43"), gained));
    if (PetRecord* pet = find(id)) {
        pet->currBlessing = currBlessing;
        pet->totalBlessing = totalBlessing;
    }
    show(id);
}

// Goods and counts come with packets of their own.
void receiveXunLianPay(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    if (result == DONE)
        showMessage(text("Recharge_Success"));
    else
        refuse(result, {{1, text("Pet_Label16")},
                        {2, text("Common_tipJinBiNoEnough")},
                        {3, text("Common_tipLongBiNoEnough")},
                        {11, text("Pet_Label22")},
                        {23, text("PackDataProxy_tipPackFull")}});
}

// --- Cultivation and talents

void receivePeiYang(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16();
    int64_t power = packet.ReadUInt32(), skill = packet.ReadUInt32(), zhiLi = packet.ReadUInt32();
    if (result != DONE)
        return refuse(
            result,
            {{1, text("Pet_Label40")}, {2, text("Common_tipJinBiNoEnough")}, {3, text("Common_tipLongBiNoEnough")}});
    showMessage(text("Pet_Label78"));
    PetRecord* pet = find(id);
    if (!pet)
        return;
    pet->currPower = power;
    pet->currSkill = skill;
    pet->currZhiLi = zhiLi;
    show(id);
    petRightView::createPeiYangZengZhi(true);
}

namespace {

// The slot that a learned talent has changed, 0 when none was free. The pet's record may have told of it already.
int64_t learn(PetRecord& pet, int64_t talent, int64_t level, bool isTold) {
    auto& known = pet.talentInfo;
    auto it = std::find_if(known.begin(), known.end(), [&](auto& entry) { return entry.tempId == talent; });
    const auto* kind = getTalent(talent);
    std::string name = kind ? kind->name : "";
    if (it != known.end()) {
        it->level += isTold ? 0 : 1;
        showMessage(format(it->level == 1 ? text("Pet_Label60") : text("Pet_Label61"), name));
        return it - known.begin() + 1;
    }
    auto count = static_cast<int64_t>(known.size());
    if (count >= getTalentKongCount(kindOf(pet).quality).open)
        return 0;
    known.push_back({talent, level});
    showMessage(format(text("Pet_Label60"), name));
    return count + 1;
}

} // namespace

void receiveTalentLearning(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16();
    int64_t talent = packet.ReadUInt16(), level = packet.ReadUInt16(), points = packet.ReadUInt32();
    int64_t slot = 0;
    if (PetRecord* pet = find(id)) {
        const bool isTold = std::exchange(pet->talentPoint, points) == points;
        if (result == DONE)
            slot = learn(*pet, talent, level, isTold);
    }
    if (result != DONE)
        refuse(result, {{9, text("Pet_Label59")}, {17, text("Pet_Label57")}, {16, text("Pet_Label58")}});
    show(id);
    if (auto* window = petWindow::open(); window && slot != 0 && id == window->pet().id)
        window->right()->talentUpEffect(slot);
}

void receiveTalentReset(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16(), points = packet.ReadUInt32();
    std::vector<PetTalentEntry> talents;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t talent = packet.ReadUInt16();
        talents.push_back({talent, packet.ReadUInt16()});
    }
    int64_t lock = packet.ReadUInt16();
    PetRecord* pet = find(id);
    const bool hasPointsBack = pet && points > pet->talentPoint; // whatever the result is called
    if (result != DONE && !hasPointsBack)
        return showMessage(text("Pet_NoTalentReset"));
    if (pet) {
        pet->talentPoint = points;
        pet->talentInfo = std::move(talents);
        pet->talentLock = lock;
    }
    show(id);
}

void receivePetTalentLock(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), id = packet.ReadUInt16(), slot = packet.ReadUInt16();
    bool isLocked = packet.ReadUInt8() != 0;
    if (result != DONE)
        return refuse(result);
    if (PetRecord* pet = find(id))
        pet->talentLock = isLocked ? slot : 0;
    show(id);
}

// --- Inheritance: the receiver's new values come with its record

void receiveInherit(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8(), receiver = packet.ReadUInt16(), source = packet.ReadUInt16();
    if (result != DONE)
        return refuse(result);
    if (PetRecord* pet = find(source))
        pet->tempId1 = receiver;
    show(source);
    showMessage(text("Pet_Label51"));
    petInheritView::closeInheritWindow();
}

// --- The bag

namespace {

std::vector<PetBagEntry> readBag(BuffPacket& packet) {
    std::vector<PetBagEntry> entries;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        PetBagEntry entry;
        entry.wuPingId = packet.ReadUInt32();
        entry.pos = packet.ReadUInt16();
        entry.goodCount = packet.ReadUInt16();
        entry.tempId = packet.ReadUInt32();
        entries.push_back(entry);
    }
    return entries;
}

} // namespace

void receivePetBackpack(BuffPacket& packet) {
    packet.ReadUInt8(); // whatever it is called, the bag follows
    std::map<int64_t, PetBagEntry> bag;
    for (const PetBagEntry& entry : readBag(packet))
        bag[entry.pos] = entry;
    kept().bag = std::move(bag);
    petBeiBaoView::openBeiBao();
}

void receivePetBeiBaoUpdate(BuffPacket& packet) {
    for (const PetBagEntry& entry : readBag(packet)) {
        if (entry.goodCount == 0)
            kept().bag.erase(entry.pos);
        else
            kept().bag[entry.pos] = entry;
    }
    petBeiBaoView::followChanges();
}

namespace {
const UsesKind eggs(packData::EGoodType::PetEgg, [](int64_t itemId) {
    sendOnce(NetPacketID::KPetEggUseID, [=] { PetHandler::SendPetEggUse(itemId); });
});
const UsesKind fragments(packData::EGoodType::PetFragment, [](int64_t itemId) {
    sendOnce(NetPacketID::KPetEggHeChengID, [=] { PetHandler::SendPetEggHeCheng(itemId); });
});
} // namespace

void receivePetEggHeCheng(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    if (result == DONE)
        showMessage(text("CompoundWindow_CompoundSuccess"));
    else
        refuse(result, {{6, text("Pet_Label13")}});
}

void receivePetEggUse(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    if (result == DONE)
        showMessage(text("Pet_EggHatched"));
    else
        refuse(result, {{6, text("Pet_Label13")}, {24, text("Pet_Label74")}}, text("Pet_Label80"));
}

} // namespace petData
