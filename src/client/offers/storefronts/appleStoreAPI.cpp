#include "client/offers/storefronts/appleStoreAPI.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "client/channels/noInterface/paymentWheel.h"
#include "native/phone.h"

#include <fmt/ranges.h>
#include <memory>

namespace appleStoreAPI {

namespace {

using native::phone::Fields;

constexpr double PHONE_LEAVES = 1; // the App Store's own page goes meanwhile

std::string member(const Fields& fields, const std::string& name) {
    auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

Prices read(const std::vector<std::string>& products, const Fields& answer) {
    Prices prices;
    for (const std::string& product : products)
        if (const auto parts = Split(member(answer, product), "|"); parts.size() > 1 && !parts[1].empty())
            prices[product] = {.currency = parts[0], .amount = parts[1]};
    return prices;
}

// False when the player has been let go meanwhile.
bool take(const Weak<Node>& wheel) {
    const bool waits = wheel && wheel->isRunning();
    if (wheel)
        wheel->removeFromParent();
    return waits;
}

} // namespace

void initPriceList(const std::vector<std::string>& products, std::function<void(const Prices&)> told) {
    Weak<Node> wheel = openProgressWheel();
    auto show = [=, told = std::move(told)](const Fields& answer) {
        later(PHONE_LEAVES, [=] {
            if (!take(wheel))
                return;
            const Prices prices = read(products, answer);
            prices.empty() ? showMessage(text("IDS_NO_ANSWER")) : told(prices);
        });
    };
    if (!native::phone::callIos("ProductInfo", "getProductInfo",
                                {{"product", fmt::format("{}", fmt::join(products, ","))}}, show))
        show({});
}

void buyGoodItem(const std::string& productId, std::function<void(const Purchase&)> bought,
                 std::function<void()> failed) {
    Weak<Node> wheel = openPaymentWheel();
    auto hasPaid = std::make_shared<bool>(false); // whatever the phone may say after that
    auto hear = [=, bought = std::move(bought), failed = std::move(failed)](const Fields& answer) {
        const bool isPaid = member(answer, "errorcode") == "0" && !member(answer, "receipt").empty();
        if (!isPaid && *hasPaid)
            return;
        *hasPaid = isPaid;
        const std::string told = member(answer, "productid");
        if (isPaid)
            bought({.productId = told.empty() ? productId : told, .receipt = member(answer, "receipt")});
        else if (failed)
            failed();
        later(PHONE_LEAVES, [=] {
            take(wheel);
            if (!*hasPaid)
                showMessage(text("BUY_FAILED_MSG"));
        });
    };
    if (!native::phone::callIos("Payment", "buy", {{"productid", productId}}, hear))
        hear({});
}

} // namespace appleStoreAPI
