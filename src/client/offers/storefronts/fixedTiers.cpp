#include "client/offers/storefronts/fixedTiers.h"

#include "client/channels/noInterface/pubInterface.h"
#include "client/channels/noInterface/storefrontTable.h"

Ref<StorefrontWindow> openFixedTiers(const FixedTiers& tiers, std::function<void(int64_t price)> pay) {
    auto window = openWindow<StorefrontWindow>();
    for (size_t i = 0; i < tiers.size(); ++i)
        window->addOffer({.picture = static_cast<int64_t>(i + 1), .amount = tiers[i].amount},
                         [pay, price = tiers[i].prize] { pay(price); });
    return window;
}

namespace {

constexpr FixedTiers TIERS{{{100, 10}, {200, 20}, {300, 30}, {1000, 100}, {2000, 200}, {5000, 500}}};

struct FixedStore {
    FixedStore(const char* store, void (*pay)(int64_t price))
        : entry(
              {store}, [pay] { openFixedTiers(TIERS, pay); }, StorefrontEntry::BySetting) {}

    StorefrontEntry entry;
};
const FixedStore GW("GW", pubInterface::GWChangeItems);
const FixedStore UQ("UQ", pubInterface::UQChangeItems);
const FixedStore OX("OBRIX", pubInterface::OXChangeItems);
const FixedStore NQ("NQ", pubInterface::NQExchangeItem);
const FixedStore YB("YB", pubInterface::YBChangeItems);

} // namespace
