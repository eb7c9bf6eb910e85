#include "client/offers/storefronts/boughtCoins.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"

namespace boughtCoins {

namespace {

int64_t before = 0; // what he had; 0: nothing is awaited

const ForgetsPlayer forgets(forget);

const Hears change(playerInfo::events(), Event::Event_LongBi, [](const EventData& coins) {
    if (coins.number() == before)
        return; // told again, after a broken connection: they may still come
    const int64_t had = std::exchange(before, 0);
    if (had > 0 && coins.number() > had)
        showMessage(text("Recharge_Success"));
});

} // namespace

void await() { before = playerInfo::getLongBi(); }
void forget() { before = 0; }

} // namespace boughtCoins
