#include "client/pet/PetHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace PetHandler {

void SendPetEggUse(int64_t itemId) { sendRequest(NetPacketID::KPetEggUseID, u32(itemId)); }
void SendPetEggHeCheng(int64_t itemId) { sendRequest(NetPacketID::KPetEggHeChengID, u32(itemId)); }

} // namespace PetHandler
