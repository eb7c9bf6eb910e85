#include "base/net/MapRequestHandler.h"

#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"

#include <cmath>
#include <optional>

namespace MapRequestHandler {

namespace {
// What the server has not answered yet: a connection may be cut meanwhile.
struct Entering {
    int64_t sceneId;
    float x, y;
};
std::optional<Entering> unanswered;

const ForgetsPlayer forgets([] { unanswered.reset(); });

RequestField unit(float length) { return u16(std::max(0L, std::lround(length))); }
} // namespace

void SendEnterScenePacket(int64_t sceneId, float x, float y, bool store) {
    if (store) {
        playerInfo::setx(x);
        playerInfo::sety(y);
    }
    unanswered = {sceneId, x, y};
    sendRequest(NetPacketID::kEnterSceneID, u16(sceneId), unit(MapSXToG(x)), unit(MapSYToG(y)));
}

bool isEntering() { return unanswered.has_value(); }

bool hasGoneOn() { return unanswered && (playerInfo::getx() != unanswered->x || playerInfo::gety() != unanswered->y); }

void sceneEntered() { unanswered.reset(); }

bool enterSceneAgain() {
    if (auto entering = unanswered)
        SendEnterScenePacket(entering->sceneId, entering->x, entering->y);
    return unanswered.has_value();
}

void SendCSPlayerMovePacket(float x, float y) {
    sendRequest(NetPacketID::kCSPlayerMoveID, unit(MapSXToG(x)), unit(MapSYToG(y)));
}

} // namespace MapRequestHandler
