// Readers of the mine war.
#pragma once

#include "client/world/mineWarfare/mineWarData.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace mineWarPackData {

// --- What the window asks for
mineWarData::Holders receiveMineAreaInfo(BuffPacket& packet, int64_t area); // which the packet doesn't name
mineWarData::Holdings receiveTheMineInfo(BuffPacket& packet);
std::vector<mineWarData::Fight> receiveFightInfoList(BuffPacket& packet);

struct Inspection {
    mineWarData::Occupation occupation;
    std::vector<mineWarData::Defender> defenders; // the main role first
};
Inspection receiveCheckMineWarOccupy(BuffPacket& packet);

// --- What may come at any time
void receiveNullPlacePack(BuffPacket& packet);      // the player could hold a mine, and holds none
void receiveAttackedNoticePack(BuffPacket& packet); // one of his was attacked

} // namespace mineWarPackData
