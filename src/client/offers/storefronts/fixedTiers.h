// Six tiers at prices of their own currency, for channels whose pay screen in the phone settles all the rest.
#pragma once

#include "client/offers/storefronts/StorefrontWindow.h"

#include <array>

struct FixedTier {
    int64_t amount = 0; // of dragon coins
    int64_t prize = 0;  // the price
};
using FixedTiers = std::array<FixedTier, 6>;

Ref<StorefrontWindow> openFixedTiers(const FixedTiers& tiers, std::function<void(int64_t price)> pay);
