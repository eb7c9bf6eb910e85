#include "client/net/MapRequestHandler.h"

#include "client/lib/Common.h"
#include "client/login/playerInfo.h"
#include "client/net/NetPacketID.h"
#include "client/net/request.h"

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
