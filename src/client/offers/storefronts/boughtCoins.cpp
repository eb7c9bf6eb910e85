#include "client/offers/storefronts/boughtCoins.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"

namespace boughtCoins {

namespace {

std::optional<int64_t> before; // what he had, while more is awaited

const ForgetsPlayer forgets(forget);

const Hears change(playerInfo::events(), Event::Event_LongBi, [](const EventData& coins) {
    if (!before || coins.number() == *before) // told again after a broken connection
        return;
    const bool haveCome = coins.number() > *before;
    forget(); // where he spends some, nobody knows what the next ones are for
    if (haveCome)
        showMessage(text("Recharge_Success"));
});

} // namespace

void await() { before = playerInfo::getLongBi(); }
void forget() { before.reset(); }

} // namespace boughtCoins
