#include "client/city/mainui/inTurn.h"

#include "base/kit/forgetPlayer.h"
#include "base/lib/Common.h"
#include "client/battle/player/ScenePlayerManager.h"

#include <map>

namespace {

std::map<Turn, Ref<Node> (*)()> waiting;
Weak<Node> shown;
int quietLooks = 0;

const ForgetsPlayer forgets([] { waiting.clear(); });

// Where he walks to a window opens.
bool isPlayerBusy() {
    const GamePlayer* own = ScenePlayerManager::get_character();
    return engine::topWindow() || (own && own->isMoveing());
}

// One quiet look isn't enough: the people go on talking once the server has answered.
void look() {
    constexpr int ENOUGH = 2;
    quietLooks = isPlayerBusy() || shown ? 0 : quietLooks + 1;
    if (quietLooks < ENOUGH || waiting.empty())
        return;
    const auto show = waiting.begin()->second;
    waiting.erase(waiting.begin());
    shown = show();
    quietLooks = 0;
}

} // namespace

void inTurn(Turn turn, Ref<Node> (*show)()) { waiting[turn] = show; }

void callInTurn(engine::Scene& city) {
    constexpr double LOOK = 0.25;
    city.onEnter([] { quietLooks = 0; });
    city.runAction(act::repeatForever(act::sequence(act::delay(LOOK), act::call(look))));
}

bool isCityQuiet() { return waiting.empty() && !shown && !isPlayerBusy(); }
