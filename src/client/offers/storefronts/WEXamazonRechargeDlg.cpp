// The storefront of publisher WEX in another store, whose own pay screen asks the player.
#include "base/UiFrame/LShowMessage.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/receiptStorefront.h"
#include "client/offers/storefronts/wexClickPay.h"

#include <nlohmann/json.hpp>

namespace {

std::string product(const std::string& amount) { return "com.Wexhaven.Brackenfold." + amount; }

void pay(const Tier& tier, const native::phone::Reply& answered) {
    native::phone::callAndroid("com/kestrune/Morvessa2/amazon/AmazonPay", "pay", {tier.productId, answered});
}

void sayWhy(const nlohmann::ordered_json& refusal) {
    if (refusal.contains("msg") && refusal["msg"].is_string())
        showMessage(refusal["msg"].get<std::string>());
}

// The receipt doesn't say whose it is.
void addBuyer(nlohmann::ordered_json& answer, const Buyer& buyer) {
    if (answer["params"].is_object()) {
        answer["params"]["uid"] = buyer.uid;
        answer["params"]["sid"] = std::to_string(buyer.server);
        answer["params"]["rolename"] = buyer.role;
    }
}

const ReceiptStorefront FRONT{
    .tiers = {{.amount = 100, .prize = "4.99", .productId = product("100")},
              {.amount = 220, .discount = 10, .prize = "9.99", .productId = product("220")},
              {.amount = 452, .discount = 13, .prize = "19.99", .productId = product("452")},
              {.amount = 795, .discount = 13.5, .prize = "34.99", .productId = product("795")},
              {.amount = 1140, .discount = 14, .prize = "49.99", .productId = product("1140")},
              {.amount = 1725, .discount = 15, .prize = "74.99", .productId = product("1725")}},
    .asks = false,
    .buyerId = getUid,
    .confirmed = [](const Tier& tier) { wexClickPay(tier.prize, "/brackenfold_amazon/click_pay.php"); },
    .pay = pay,
    .refused = sayWhy,
    .complete = addBuyer,
    .payOrigin = {.android = "AMAZON_PAY"},
};

const StorefrontEntry entry({"AMAZON_WEX"}, [] { openStorefront(FRONT); });

} // namespace
