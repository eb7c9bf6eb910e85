// A whole frame of the full city, everybody walking and all that lies over it, against the bare drawing of its quads.
#include "base/net/NetPacketID.h"
#include "bench/bareFrame.h"
#include "bench/compare.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/lib/Common.h"
#include "base/net/NetEventListeners.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/shipped.h"
#include "client/start/version/parseCSVFileData.h"
#include "engine/app.h"
#include "engine/files.h"
#include "engine/scene.h"
#include "engine/window.h"
#include "localserver/answers/player.h"

#include <stdexcept>

using localserver::Reply;
using namespace NetPacketID;

namespace {

constexpr double FRAME = 1.0 / 60;
constexpr int64_t EVERYBODY = 19; // whom the city shows

void hear(const Reply& reply) {
    BuffPacket packet(reply.packet().GetPacketID(), reply.packet().fields());
    NetEventListeners::dispatchNetPacket(packet);
}

void fillCity() {
    for (const Reply& reply : localserver::loginData({}))
        hear(reply);
    for (int64_t id = 1; id < EVERYBODY; ++id)
        hear(Reply(kAddOtherPlayerOnMapID)
                 .u64(7, id)
                 .text("Pahlawan " + std::to_string(id))
                 .text("Panji Hitam")
                 .u16(1501 + id % 6)
                 .u16(50 * id)
                 .u16(700)
                 .u16(0)
                 .u8(0)
                 .u16(0));
    if (ScenePlayerManager::getCurScenePlayerCount() != EVERYBODY)
        throw std::runtime_error("the city is not full");
}

// To and fro, so that nobody ever stands.
void walk() {
    static bool right = false;
    right = !right;
    for (int64_t id = 1; id < EVERYBODY; ++id)
        hear(Reply(kSCPlayerMoveID).u64(7, id).u16(50 * id + (right ? 400 : 0)).u16(right ? 740 : 660));
    ScenePlayerManager::get_character()->moveTo({right ? 900.0F : 200.0F, 60});
}

} // namespace

int main() {
    engine::files::setResourceFolders(shippedFolders());
    engine::openWindow({.hidden = true, .silent = true});
    readScreen();
    GameString::load();
    parseCSVFileData::initBaseData(); // opens the login, whose readers hear what follows
    engine::runScene(engine::Scene::create());
    fillCity();
    for (int i = 0; i < 300; ++i) { // until the city's name has gone
        if (i % 30 == 0)
            walk();
        engine::runFrame(FRAME);
    }

    int frames = 0;
    bool isFast = bench::compare(
        "a frame of the full city", 1.25,
        [&] {
            if (++frames % 30 == 0)
                walk();
            engine::runFrame(FRAME);
        },
        bench::drawBare, 301);
    engine::closeWindow();
    return isFast ? 0 : 1;
}
