// Which storefront opens for a player who wants dragon coins. Each enters itself for its stores:
//     const StorefrontEntry entry({"WEX"}, [] { … });
//     const StorefrontEntry entry({"GW"}, rechargeWindow, StorefrontEntry::BySetting);
#pragma once

#include <functional>
#include <initializer_list>
#include <string>

struct StorefrontEntry {
    enum Reached {
        ByButton,
        BySetting, // the store's recharge button opens nothing unless the setting "ownStorefront" is on
    };
    StorefrontEntry(std::initializer_list<std::string> stores, std::function<void()> open, Reached reached = ByButton);
};

// In place of a store's name.
constexpr const char* ANY_OTHER_STORE = "";
constexpr const char* GUEST_ACCOUNT = "guest account"; // is bound to a real one before it buys

bool openStorefrontOf(const std::string& store, StorefrontEntry::Reached reached = StorefrontEntry::ByButton);
