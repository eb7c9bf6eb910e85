#include "client/hero/pet/PetHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/hero/pet/packetIds.h"

using namespace NetPacketID;

namespace PetHandler {

void SendEnterPetSystem() { sendRequest(KPetEnterSystemID, u8(0)); }
void SendPetupdate(int64_t pet) { sendRequest(KPetInfoUpdateID, u16(pet)); }
void SendLookProperty(int64_t pet) { sendRequest(KPetXiangxiID, u16(pet)); }
void SendChuZhanOrXiuXi(int64_t pet, bool follows) { sendRequest(KPetChuZhanOrXiuXiID, u16(pet), u8(follows)); }

void SendXunLian(int64_t pet, Training kind) { sendRequest(KPetXunLianID, u16(pet), u8(static_cast<int64_t>(kind))); }
void SendJinJie(int64_t pet, int64_t kind) { sendRequest(KPetJinJieID, u16(pet), u8(kind)); }
void SendXunLianPay(Goods goods, int64_t count, bool fromPillDialog) {
    sendRequest(KPetPayID, u32(static_cast<int64_t>(goods)), u16(count), u8(fromPillDialog));
}

void SendPeiYang(int64_t pet, int64_t tier, bool tenTimes) {
    sendRequest(KPetPeiYangID, u16(pet), u16(tier), u16(tenTimes));
}
void SendTalentLearning(int64_t pet) { sendRequest(KPetTalentLearningID, u16(pet)); }
void SendTalentReset(int64_t pet) { sendRequest(KPetTalentResetID, u16(pet)); }
void SendPetUpdate(int64_t pet, int64_t slot, bool locks) {
    sendRequest(KPetTalentLockID, u16(pet), u16(slot), u8(locks));
}
void SendInherit(int64_t receiver, int64_t source, bool isPerfect) {
    sendRequest(KPetInheritID, u16(receiver), u16(source), u16(isPerfect));
}
void SendReleaseLife(int64_t pet) { sendRequest(KPetReleaseLifeID, u16(pet)); }

void SendPetBackpack() { sendRequest(KPetBackpackID, u8(0)); }
void SendPetEggUse(int64_t itemId) { sendRequest(KPetEggUseID, u32(itemId)); }
void SendPetEggHeCheng(int64_t itemId) { sendRequest(KPetEggHeChengID, u32(itemId)); }

} // namespace PetHandler
