// What the player asks about his crystals. Their ids are the server's own for each crystal.
#pragma once

#include "client/items/beset/besetData.h"

namespace BesetRequestHandler {

void SendBesetPackContentPacket();
void SendBesetEquipInfoPacket(int64_t heroId);

struct CrystalPlace {
    int64_t inventory = besetData::PACK;
    int64_t pos = 0;
    int64_t playerCrystalId = 0; // that lies there, 0 for none
};
constexpr int64_t ANY_CELL = -1; // of the bag that is free
void sendBesetCrystalMovePacket(const CrystalPlace& from, const CrystalPlace& to);
void SendBesetCrystalSellPacket(int64_t crystal);
void SendBesetCrystalShowPacket(int64_t crystal); // to the world chat

void SendBesetBaptizePacket(int64_t crystal);
void SendBesetBatchBaptizePacket(int64_t crystal);
void SendBesetBatchBaptizeSavePacket(int64_t crystal, int64_t serialNum);
void SendPropertyBarOpenPacket(int64_t crystal);
void SendBesetPropertyLockPacket(int64_t crystal, int64_t pos, bool lock);

void SendShopContentPacket();
void SendBesetBuyCrystalPacket(const besetData::CrystalOffer& offer);

} // namespace BesetRequestHandler
