// A whole frame in the middle of a full battle, all glowing and everybody hit at once, against the bare drawing of its
// quads.
#include "bench/bareFrame.h"
#include "bench/compare.h"
#include "client/battle/fight/packetIds.h"

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "base/net/NetEventListeners.h"
#include "client/battle/fight/FightScene.h"
#include "client/shipped.h"
#include "client/start/version/parseCSVFileData.h"
#include "engine/files.h"
#include "localserver/answers/battle.h"

namespace {

// The step handed to runFrame is fixed, so the battle moves on by the same sixtieth of a second
// with each call, however long the drawing of that frame took.
constexpr double FRAME = 1.0 / 60;
constexpr int64_t FIGHTERS = 20, ACTIONS = 250;

// Each side strikes all of the other with its skills, again and again.
FightData fullBattle() {
    FightData data;
    for (int64_t pos = 1; pos <= FIGHTERS; ++pos)
        data.fighters.push_back({pos, 0, 1511 + pos, 20, 100000, 100000, 100, 401, ""});
    // Even numbers are blows of the left side, struck by position 2, odd ones of the right, struck
    // by 12. The attack type goes round 402, 403, 404, and 99000 - 123 * number is still 68373 at
    // the last action, 249.
    for (int64_t number = 0; number < ACTIONS; ++number) {
        bool isRight = number % 2 == 1;
        FightAction action{.pos = isRight ? 12 : 2, .morale = 100, .attackType = 402 + number % 3};
        for (int64_t place = 1; place < LEFT_SUBSTITUTE; ++place) {
            int64_t target = isRight ? place : place + LEFT_SUBSTITUTE;
            action.targets.push_back({target, 1, 123, 99000 - 123 * number, 100});
            action.addedBuffs.push_back({target, FightBuff::STUN});
            // Takes from the striking side the stun that the action before laid on it: action 0
            // stuns the right places, action 1 frees them and stuns the left.
            action.removedBuffs.push_back({isRight ? place + LEFT_SUBSTITUTE : place, FightBuff::STUN});
        }
        data.actions.push_back(action);
    }
    return data;
}

} // namespace

int main() {
    engine::files::setResourceFolders(shippedFolders());
    engine::openWindow({.hidden = true, .silent = true});
    readScreen();
    GameString::load();
    parseCSVFileData::initBaseData();
    engine::runScene(engine::Scene::create());
    FightScene::pushScene();
    BuffPacket record(NetPacketID::kFightDataID, localserver::battleRecord(fullBattle()).packet().fields());
    NetEventListeners::dispatchNetPacket(record);
    constexpr double FIRST_BLOWS = 4.2; // seconds
    for (double seconds = 0; seconds < FIRST_BLOWS; seconds += FRAME)
        engine::runFrame(FRAME);

    // The first call of drawBare records its frame, which falls into the warm-up rounds. With
    // those three the battle runs on for 304 frames, about five seconds.
    bool isFast = bench::compare(
        "a frame of a full battle", 1.25, [] { engine::runFrame(FRAME); }, bench::drawBare, 301);
    engine::closeWindow();
    return isFast ? 0 : 1;
}
