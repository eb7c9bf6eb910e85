#include "client/hero/stunt/sPackData.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/resultText.h"
#include "client/hero/stunt/StuntRequestHandler.h"
#include "client/hero/stunt/stuntData.h"
#include "client/hero/stunt/stuntLayer.h"
#include "engine/clock.h"

namespace sPackData {

namespace {

// The server wants to hear each time that nothing is left to take. One that answers with the same state once more would
// be told without end.
void reportFull() {
    constexpr int64_t NO_POINT = 0, MOST = 10;
    constexpr double WITHIN = 60; // seconds
    static double since = 0;
    static int64_t reports = 0;
    if (engine::clock::frameTime() - since > WITHIN) {
        since = engine::clock::frameTime();
        reports = 0;
    }
    if (++reports <= MOST)
        StuntRequestHandler::SendAddStuntPacket(NO_POINT);
}

} // namespace

void playerStuntInfo(BuffPacket& packet) {
    int64_t school = packet.ReadUInt8(), level = packet.ReadUInt8(), soul = packet.ReadUInt32();
    if (school == stuntData::LAST_SCHOOL && level == stuntData::POINTS)
        reportFull();
    playerInfo::setPIWuHun(soul);
    stuntData::setState(school, level);
}

void updateWuHunInfo(BuffPacket& packet) {
    int64_t soul = packet.ReadUInt32();
    stuntData::setUpdateWuHun(soul);
    playerInfo::setPIWuHun(soul);
}

void ascensionStunt(BuffPacket& packet) {
    constexpr int64_t MAXIMUM = 3;
    int64_t result = packet.ReadUInt8();
    if (result == MAXIMUM)
        showMessage(text("Skill_maxLevel"));
    else if (result != 0)
        sayRefused();
    else if (stuntData::getUpdateWuHun() == playerInfo::getPIWuHun())
        stuntLayer::update();
}

} // namespace sPackData
