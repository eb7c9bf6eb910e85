// What the player does with the pet on show.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/spend.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petWindow.h"

using namespace NetPacketID;

namespace {
constexpr int RECENT = 7201; // the tag of the pause after a tap
constexpr double PAUSE = 0.5;
} // namespace

bool petWindow::isExecute() {
    if (hasAction(RECENT))
        return false;
    runAction(act::delay(PAUSE), RECENT);
    return true;
}

void petWindow::restAfterChange() {
    constexpr double UNTIL_SEEN = 1;
    stopAction(RECENT);
    runAction(act::delay(UNTIL_SEEN), RECENT);
}

void petWindow::lookPeiYangXiangXi() {
    askServer(
        KPetXiangxiID, [id = currPetId_] { PetHandler::SendLookProperty(id); }, petData::receiveXiangxi);
}

void petWindow::chuZhanOrXiuXiFunc(bool follows) {
    if (isExecute()) // else the second half of a double tap takes it back
        askServer(KPetChuZhanOrXiuXiID, [id = currPetId_, follows] { PetHandler::SendChuZhanOrXiuXi(id, follows); });
}

void petWindow::releaseLife(int64_t petId) {
    showMessage(text("Pet_Label71"), {.owner = this, .confirm = [petId] {
                                          if (petData::getPetInfo().size() < 2)
                                              showMessage(text("Pet_Label69"));
                                          else
                                              sendOnce(KPetReleaseLifeID, [=] { PetHandler::SendReleaseLife(petId); });
                                      }});
}

// --- Training

void petWindow::clickXunLian(PetHandler::Training kind) {
    if (!isExecute())
        return;
    auto data = petData::getXunLianData(pet());
    if (kind == PetHandler::Training::Fragment && data.fragments < 1)
        showMessage(text("Pet_Label13"));
    else if (kind != PetHandler::Training::Fragment && data.owned < data.cost)
        showMessage(text("Pet_Label12"));
    else
        train(kind);
}

void petWindow::train(PetHandler::Training kind) {
    sendOnce(KPetXunLianID, [&] { PetHandler::SendXunLian(currPetId_, kind); });
}

void petWindow::freeXunLian() {
    if (isExecute())
        train(PetHandler::Training::Charm);
}

void petWindow::clickJinJie(int64_t kind) {
    if (hasAction(RECENT))
        return;
    auto data = petData::getXunLianData(pet());
    if (data.owned < data.cost)
        showMessage(text("Pet_Label27"));
    else
        sendOnce(KPetJinJieID, [&] { PetHandler::SendJinJie(currPetId_, kind); });
}

// --- Cultivation and talents

void petWindow::petPeiYang(std::optional<size_t> tier, bool tenTimes) {
    if (!isExecute())
        return;
    if (!tier) {
        showMessage(text("Pet_Label42"));
        return;
    }
    const petData::PeiYangTier& chosen = peiYangCostTab_.at(*tier);
    int64_t price = chosen.cost * (tenTimes ? 10 : 1);
    spend({.owner = this,
           .question = chosen.isGold ? "" : format(text("Pet_Label39"), price),
           .askKey = "PetPeiYang",
           .purse = chosen.isGold ? Purse::Gold : Purse::DragonCoins,
           .price = price,
           .answer = KPetPeiYangID,
           .send = [id = currPetId_, tier, tenTimes] {
               PetHandler::SendPeiYang(id, static_cast<int64_t>(*tier), tenTimes);
           }});
}

void petWindow::talentStudyFunc() {
    if (pet().talentPoint < 1)
        showMessage(text("Pet_Label59"));
    else
        sendOnce(KPetTalentLearningID, [&] { PetHandler::SendTalentLearning(currPetId_); });
}

void petWindow::talentResetFunc() {
    if (isAwaited(KPetTalentLockID)) // the price depends on it
        return;
    int64_t price = petData::getTalentResetPrice(pet());
    spend({.owner = this,
           .question = format(text("Pet_Label62"), price),
           .price = price,
           .answer = KPetTalentResetID,
           .send = [id = currPetId_] { PetHandler::SendTalentReset(id); }});
}

void petWindow::talentLockFunc(int64_t slot, bool locks) {
    if (isAwaited(KPetTalentResetID)) // it may have emptied the slot
        return;
    sendOnce(KPetTalentLockID, [&] { PetHandler::SendPetUpdate(currPetId_, slot, locks); });
}

// --- Inheritance and the bag

void petWindow::inheritFunc(int64_t receiver, bool isPerfect) {
    auto send = [receiver, id = currPetId_, isPerfect] { PetHandler::SendInherit(receiver, id, isPerfect); };
    const petData::PetRecord* target = petData::getPetInfoById(receiver);
    if (!isPerfect || !target) {
        sendOnce(KPetInheritID, send);
        return;
    }
    int64_t price = petData::getPerfectPrice(pet(), *target);
    spend({.owner = this,
           .question = format(text("Pet_Label76"), price),
           .price = price,
           .answer = KPetInheritID,
           .send = send});
}

void petWindow::openBeiBao() { askServer(KPetBackpackID, PetHandler::SendPetBackpack, petData::receivePetBackpack); }
