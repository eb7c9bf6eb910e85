#include "native/testPurchases.h"

#include "native/settings.h"

#include <array>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <random>
#include <sstream>

namespace native::phone {

namespace {

constexpr const char* CURRENCY = "TEST";

std::string newReceipt() {
    std::random_device chance;
    return fmt::format("test-{:08x}{:08x}", chance(), chance());
}

Fields pricesOf(const std::string& products) {
    constexpr std::array PRICES{1, 3, 10, 20, 50, 100};
    Fields prices;
    std::istringstream all(products);
    for (std::string product; std::getline(all, product, ',');)
        prices[product] = fmt::format("{}|{}", CURRENCY, PRICES[prices.size() % PRICES.size()]);
    return prices;
}

} // namespace

bool sellForTest(const Call& call) {
    if (settings::text("store").value_or("NO") != "NO")
        return false;
    auto field = [&](const char* name) { return call.fields.contains(name) ? call.fields.at(name) : ""; };
    if (call.method == "getProductInfo") {
        call.reply(pricesOf(field("product")));
    } else if (call.method == "buy") {
        call.reply({{"errorcode", "0"}, {"productid", field("productid")}, {"receipt", newReceipt()}});
    } else if (call.method == "showGameCoin" && call.arguments.size() == 6) {
        const nlohmann::json order{{"productId", std::get<std::string>(call.arguments[3])}, {"receipt", newReceipt()}};
        std::get<Reply>(call.arguments[5])(nlohmann::json{{"status", "true"}, {"params", order}}.dump());
    } else {
        return false;
    }
    return true;
}

} // namespace native::phone
