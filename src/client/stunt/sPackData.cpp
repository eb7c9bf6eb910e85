/*
 * Reads martial-soul messages and spreads their values over playerInfo and stuntData. Each of the
 * two keeps a soul number, and ascensionStunt compares them before it refreshes the layer.
 */
#include "client/stunt/sPackData.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/stunt/StuntRequestHandler.h"
#include "client/stunt/stuntData.h"
#include "client/stunt/stuntLayer.h"

namespace sPackData {

void playerStuntInfo(BuffPacket& packet) {
    constexpr int64_t NO_POINT = 0;
    // The declarators are evaluated from left to right, so the packet is read as school, level,
    // soul; reordering them would misread it.
    int64_t school = packet.ReadUInt8(), level = packet.ReadUInt8(), soul = packet.ReadUInt32();
    if (school == stuntData::LAST_SCHOOL && level == stuntData::POINTS)
        StuntRequestHandler::SendAddStuntPacket(NO_POINT); // the server wants to hear that nothing is left
    playerInfo::setPIWuHun(soul);
    stuntData::setState(school, level);
}

void updateWuHunInfo(BuffPacket& packet) {
    int64_t soul = packet.ReadUInt32();
    // Both places get the same number, which is what the comparison in ascensionStunt looks for.
    stuntData::setUpdateWuHun(soul);
    playerInfo::setPIWuHun(soul);
}

void ascensionStunt(BuffPacket& packet) {
    constexpr int64_t MAXIMUM = 3;
    int64_t result = packet.ReadUInt8();
    // A result other than 0 and 3 has no effect here.
    if (result == MAXIMUM)
        showMessage(text("Skill_maxLevel"));
    else if (result == 0 && stuntData::getUpdateWuHun() == playerInfo::getPIWuHun())
        stuntLayer::update();
}

} // namespace sPackData
