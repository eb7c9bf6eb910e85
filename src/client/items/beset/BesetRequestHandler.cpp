#include "client/items/beset/BesetRequestHandler.h"

#include "base/net/request.h"
#include "client/items/beset/packetIds.h"

using namespace NetPacketID;

namespace BesetRequestHandler {

void SendBesetPackContentPacket() { sendRequest(KBesetPackContentID, u8(0)); }
void SendBesetEquipInfoPacket(int64_t heroId) { sendRequest(KBesetEquipInfoID, u16(heroId)); }

void sendBesetCrystalMovePacket(const CrystalPlace& from, const CrystalPlace& to) {
    sendRequest(KBesetCrystalMoveID, u16(from.inventory), u16(from.pos), u32(from.playerCrystalId), u16(to.inventory),
                i32(to.pos), u32(to.playerCrystalId));
}
void SendBesetCrystalSellPacket(int64_t crystal) { sendRequest(KBesetCrystalSellID, u32(crystal)); }
void SendBesetCrystalShowPacket(int64_t crystal) { sendRequest(KBesetCrystalShowID, u32(crystal)); }

void SendBesetBaptizePacket(int64_t crystal) { sendRequest(KBesetBaptizeID, u32(crystal)); }
void SendBesetBatchBaptizePacket(int64_t crystal) { sendRequest(KBesetBatchBaptizeID, u32(crystal)); }
void SendBesetBatchBaptizeSavePacket(int64_t crystal, int64_t serialNum) {
    sendRequest(KBesetBatchBaptizeSaveID, u32(crystal), u8(serialNum));
}
void SendPropertyBarOpenPacket(int64_t crystal) { sendRequest(KBesetPropertyBarOpenID, u32(crystal)); }
void SendBesetPropertyLockPacket(int64_t crystal, int64_t pos, bool lock) {
    sendRequest(KBesetPropertyLockID, u32(crystal), u8(pos), u8(lock));
}

void SendShopContentPacket() { sendRequest(KBesetShopContentID, u8(0)); }
void SendBesetBuyCrystalPacket(const besetData::CrystalOffer& offer) {
    sendRequest(KBesetBuyCrystalID, u16(offer.crystalId), u8(offer.pointId), u32(offer.price));
}

} // namespace BesetRequestHandler
