#include "base/net/MapRequestHandler.h"

#include "base/common/playerInfo.h"
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"

#include <cmath>

namespace MapRequestHandler {

namespace {
RequestField unit(float length) { return u16(std::max(0L, std::lround(length))); }
} // namespace

void SendEnterScenePacket(int64_t sceneId, float x, float y, bool store) {
    if (store) {
        playerInfo::setx(x);
        playerInfo::sety(y);
    }
    sendRequest(NetPacketID::kEnterSceneID, u16(sceneId), unit(MapSXToG(x)), unit(MapSYToG(y)));
}

void SendCSPlayerMovePacket(float x, float y) {
    sendRequest(NetPacketID::kCSPlayerMoveID, unit(MapSXToG(x)), unit(MapSYToG(y)));
}

} // namespace MapRequestHandler
