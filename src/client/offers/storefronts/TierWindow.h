// The window of a receipt storefront: its tiers in rows of three, and what the player has.
#pragma once

#include "base/kit/modalWindow.h"
#include "client/offers/storefronts/receiptStorefront.h"

class TierWindow : public ModalWindow {
  public:
    TierWindow(const std::vector<Tier>& tiers, const std::string& coins, std::function<void(const Tier&)> tapped);

  private:
    Ref<Node> createCell(const Tier& tier, const std::string& coins, std::function<void()> tapped);
};
