// The App Store, which names the prices of its products and sells them. A wheel turns until it answers; what it sells
// is told however late that is.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace appleStoreAPI {

struct Price {
    std::string currency;
    std::string amount;
};
using Prices = std::map<std::string, Price>; // by product, without those that the App Store doesn't price

// Tells nothing once the player has been let go; says so when there is no price at all.
void initPriceList(const std::vector<std::string>& products, std::function<void(const Prices&)> told);

struct Purchase {
    std::string productId;
    std::string receipt;
};
// A purchase that fails says so, and calls the second function if there is one.
void buyGoodItem(const std::string& productId, std::function<void(const Purchase&)> bought,
                 std::function<void()> failed = {});

} // namespace appleStoreAPI
