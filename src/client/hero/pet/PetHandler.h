// Writers of the pet messages. Pets go by their id, items by their own, not their template's.
#pragma once

#include <cstdint>

namespace PetHandler {

void SendEnterPetSystem(); // asks for all pets
void SendPetupdate(int64_t pet);
void SendLookProperty(int64_t pet);
void SendChuZhanOrXiuXi(int64_t pet, bool follows);

enum class Training : int64_t { Charm, Fragment, OneKey }; // a free one is sent as Charm
void SendXunLian(int64_t pet, Training kind);
void SendJinJie(int64_t pet, int64_t kind); // 0: once, 1: the second button
enum class Goods : int64_t { Charms, Pills };
void SendXunLianPay(Goods goods, int64_t count, bool fromPillDialog = false);

void SendPeiYang(int64_t pet, int64_t tier, bool tenTimes); // tiers from 0
void SendTalentLearning(int64_t pet);
void SendTalentReset(int64_t pet);
void SendPetUpdate(int64_t pet, int64_t slot, bool locks); // of a talent
void SendInherit(int64_t receiver, int64_t source, bool isPerfect);
void SendReleaseLife(int64_t pet);

void SendPetBackpack();
void SendPetEggUse(int64_t itemId);
void SendPetEggHeCheng(int64_t itemId); // makes a pet of fragments

} // namespace PetHandler
