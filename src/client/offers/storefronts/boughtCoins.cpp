#include "client/offers/storefronts/boughtCoins.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"

namespace boughtCoins {

namespace {

std::optional<int64_t> before; // what he has, while more is awaited

const ForgetsPlayer forgets(forget);

const Hears change(playerInfo::events(), Event::Event_LongBi, [](const EventData& coins) {
    if (!before)
        return;
    if (coins.number() <= *before) { // spent, or told again after a broken connection
        before = coins.number();
        return;
    }
    forget();
    showMessage(text("Recharge_Success"));
});

} // namespace

void await() { before = playerInfo::getLongBi(); }
void forget() { before.reset(); }

} // namespace boughtCoins
