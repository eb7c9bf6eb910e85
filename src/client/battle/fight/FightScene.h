// The battle scene, on which every battle is replayed. A feature that fights sends its request and hands over:
//
//     FightScene::pushScene([](int64_t result) { … }, 9998);     the ground, and what to do once the player has left
//     FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
//         outcome.isWon() ? dialog.showWinPvp(text("Arena_Won")) : dialog.showLose(text("Arena_Lost"));
//     });
//
// The server answers the request with a battle record and the rewards, or refuses; then the feature closes the scene
// with execErrorBack(), or with expectRecord() where the answer has no word for a refusal. Without a dialog of its own,
// a feature gets the general one.
#pragma once

#include "client/battle/fight/FightData.h"
#include "engine/scene.h"

#include <functional>

class FightResultDlg;

namespace FightScene {

struct Outcome {
    int64_t result = 0;                // 0: the left side won, which is the player's in his own battles
    std::optional<FightResult> reward; // none: the server has not sent any
    bool thirtyRounds = false;         // it went on for thirty rounds

    bool isWon() const { return result == 0; }
};

// --- For the features that fight. The map names the ground, "mapdata/<id>_f.jpg"; without one the last battle's stays.
// Leaving calls onLeave with the record's result, before the scene closes.
void pushScene(std::function<void(int64_t result)> onLeave = {}, std::optional<int64_t> mapId = {});

// What the battle ends with: a dialog that the call-back fills, after each replay anew; or any layer of the feature's
// own, which it shows itself. One without anything to show gives none and calls onLeave(). What a victory has brought
// may be told after its record: who skips the battle waits for that, a few seconds at most.
void setResultDlgCallBack(std::function<void(FightResultDlg& dialog, const Outcome& outcome)> show,
                          std::function<bool()> isTold = {});
void setResultDlgCallBack(engine::Ref<engine::Node> layer, std::function<void(const Outcome& outcome)> show);

// The server has refused: nothing to leave, onLeave is not called. The reason is told on the scene beneath.
void execErrorBack(const std::string& reason = "");
void expectRecord(); // the answer is here: if no record follows within a few seconds, it was a refusal

// A record that comes unasked: opens its battle, once the one that runs is over.
void receiveUnasked(BuffPacket record, void (*open)());

// --- For the result dialogs.
void onLeave();
void onReplay(); // while the dialog is shown

// --- For the instances. Battles know of the one that the player has entered last, until he enters another.
struct Instance {
    int64_t map = 0;                     // its music plays again with the result
    std::optional<int64_t> largeMonster; // the picture of a boss who is as large as on that map
};
void setInstance(const Instance& entered);
const Instance& instance();

// --- For whoever plays a part in the battle.
double speed(); // the factor of all delays: 1, 0.4 or 0.2
void hideTip();
void popScene(); // closes it without leaving

} // namespace FightScene
