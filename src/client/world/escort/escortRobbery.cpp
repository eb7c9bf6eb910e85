#include "client/world/escort/escortRobbery.h"

#include "base/UiFrame/LMail.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/journeys/instance/instanceData.h"
#include "client/world/escort/escortConvoys.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortRequestHandler.h"
#include "client/world/escort/escortResource.h"

#include <optional>

namespace escortRobbery {

namespace {

// The latest one, until the player has heard of its outcome. The server tells that in two packets, while he watches the
// battle.
struct Robbery {
    int64_t target = 0;
    bool isWatched = false;
    std::optional<int64_t> result; // 0: he has lost
    std::optional<escortData::Reward> loot;
};
Robbery latest;
std::deque<std::string> log;

const ForgetsPlayer forgets([] {
    latest = {};
    log.clear();
});

void tellOutcome() {
    if (latest.isWatched || !latest.result)
        return;
    const bool isWon = *latest.result != 0;
    if (isWon && !latest.loot)
        return;
    showMail(
        {isWon ? format(text("Ring_husongTip3"), latest.loot->gold, latest.loot->prestige) : text("Ring_LanJieLose")});
    latest = {};
}

// One that has arrived before the request did is not fought for: nothing else would end the wait for the battle.
const Hears arrivals(escortConvoys::events(), escortConvoys::ConvoyGone, [](const EventData& gone) {
    if (latest.isWatched && !latest.result && gone.number() == latest.target)
        FightScene::execErrorBack(text("Ring_hasArrived"));
});

std::string refusalOf(const escortConvoys::Convoy& convoy) { // "" for none
    return convoy.robbery > 0               ? text("Ring_tipHasLanJie")
           : convoy.isOwn()                 ? text("Ring_noLanJieZiJi")
           : convoy.isExhausted()           ? text("Ring_husongTip5")
           : escortData::getLanjieNum() < 1 ? text("Ring_tipNoCount") // not to wait in vain
           : escortData::getLjCdValue() > 0 ? text("Ring_cdTimeNoEnd")
           : convoy.secondsLeft() == 0      ? text("Ring_hasArrived")
                                            : "";
}

void showResult(FightResultDlg& dialog, const FightScene::Outcome& outcome) {
    outcome.isWon() ? dialog.showWinPvp() : dialog.showLose();
    battleIsOver();
}

} // namespace

void rob(int64_t userID) {
    constexpr int64_t BATTLEGROUND = 10; // that of this instance
    const auto* convoy = escortConvoys::find(userID);
    if (!convoy)
        return showMessage(text("Ring_hasArrived"));
    if (const std::string refusal = refusalOf(*convoy); !refusal.empty())
        return showMessage(refusal);
    latest = {.target = userID, .isWatched = true};
    escortRequestHandler::sendLanjie(userID);
    const auto* instance = instanceData::getInstanceInfo(BATTLEGROUND);
    FightScene::pushScene({}, instance ? std::optional(instance->warSceneID) : std::nullopt);
    FightScene::setResultDlgCallBack(showResult);
}

void battleIsOver() {
    latest.isWatched = false;
    tellOutcome();
}

void receiveLanjie(BuffPacket& packet) {
    latest.result = packet.ReadUInt8();
    FightScene::expectRecord();
    escortConvoys::noteRobbery(latest.target, *latest.result);
    tellOutcome();
}

void receiveLanjieLog(BuffPacket& packet) {
    constexpr size_t KEPT = 50;
    const std::string robber = packet.ReadString(), owner = packet.ReadString();
    const int64_t grade = packet.ReadUInt8(), gold = packet.ReadUInt32(), prestige = packet.ReadUInt8();
    log.push_back(format(text("Ring_LanJieXinXi"), plain(robber), plain(owner), escortResource::gradeName(grade), gold,
                         prestige));
    if (log.size() > KEPT)
        log.pop_front();
    events().dispatchEvent(NewLogLine, log.back());
    if (robber == playerInfo::getNick()) {
        latest.loot = {gold, prestige};
        tellOutcome();
    }
}

const std::deque<std::string>& getListInfo() { return log; }

EventBus& events() {
    static EventBus bus;
    return bus;
}

} // namespace escortRobbery
