#include "client/offers/storefronts/receiptStorefront.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/accountService.h"
#include "client/offers/storefronts/TierWindow.h"
#include "client/offers/storefronts/appleStoreAPI.h"
#include "client/offers/storefronts/boughtCoins.h"
#include "engine/log.h"

#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::ordered_json; // a receipt goes on as it came

std::string written(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

// A default stays for the rest of the run.
std::string payOrigin(const ReceiptStorefront& front) {
    if (!GLOBAL_CONFIG.has("androidOrigin"))
        GLOBAL_CONFIG.set("androidOrigin", isAndroid() ? front.payOrigin.android : front.payOrigin.ios);
    return GLOBAL_CONFIG.text("androidOrigin");
}

void handOver(const ReceiptStorefront& front, const Tier& tier, const Buyer& buyer,
              const rechargeOrderVerify::Receipt& receipt) {
    rechargeOrderVerify::handOver(receipt);
    if (front.paid)
        front.paid(tier, buyer, receipt);
}

// --- Paying

void receiveAndroidAnswer(const ReceiptStorefront& front, const Tier& tier, const Buyer& buyer, bool& hasPaid,
                          const std::string& text) {
    Json answer = Json::parse(text, nullptr, false);
    if (!answer.is_object() || answer.value("status", Json()) == "false" || !answer.contains("params")) {
        if (hasPaid) // whatever the phone may say after that
            return;
        engine::log("a purchase of {} coins has failed", tier.amount);
        boughtCoins::forget();
        if (front.refused && answer.is_object())
            front.refused(answer);
        return;
    }
    constexpr int GOOGLE = 1;
    const bool isGoogles = !front.payOrigin.google.empty() && answer.value("type", Json()) == GOOGLE;
    hasPaid = true;
    if (front.complete)
        front.complete(answer, buyer);
    handOver(front, tier, buyer,
             {.way = "google",
              .orderJson = written(answer["params"]),
              .payFlag = isGoogles ? front.payOrigin.google : payOrigin(front),
              .buyer = buyer.player});
}

void payByAppStore(const ReceiptStorefront& front, const Tier& tier, const Buyer& buyer) {
    appleStoreAPI::buyGoodItem(
        tier.productId,
        [&front, tier, buyer](const appleStoreAPI::Purchase& purchase) {
            const Json order{
                {"productid", purchase.productId}, {"uid", buyer.uid}, {"sid", buyer.server}, {"rolename", buyer.role}};
            handOver(front, tier, buyer,
                     {.way = "app",
                      .orderSign = written(order),
                      .orderJson = purchase.receipt,
                      .payFlag = payOrigin(front),
                      .buyer = buyer.player});
        },
        boughtCoins::forget);
}

void pay(const ReceiptStorefront& front, const Tier& tier) {
    const Buyer buyer{.player = playerInfo::getPlayerID(),
                      .account = accountService::userId(),
                      .uid = front.buyerId(),
                      .server = playerInfo::getServerID(),
                      .role = playerInfo::getNick()};
    boughtCoins::await();
    if (front.confirmed)
        front.confirmed(tier);
    if (isIos())
        return payByAppStore(front, tier, buyer);
    front.pay(tier, [&front, tier, buyer, hasPaid = false](const std::string& answer) mutable {
        receiveAndroidAnswer(front, tier, buyer, hasPaid, answer);
    });
}

// --- Choosing

Weak<TierWindow> window;

void showTiers(const ReceiptStorefront& front, const std::vector<Tier>& tiers) {
    if (window)
        window->close();
    window = openWindow<TierWindow>(tiers, text(front.coins), [&front](const Tier& tier) {
        auto confirm = [&front, tier] {
            window->close();
            pay(front, tier);
        };
        if (!front.asks)
            return confirm();
        showMessage(format(text("Recharge_Spend"), tier.moneyType, tier.prize, tier.amount),
                    {.owner = window.get(), .confirm = confirm});
    });
}

std::vector<Tier> withPictures(std::vector<Tier> tiers) {
    for (size_t i = 0; i < tiers.size(); ++i)
        if (tiers[i].picture.empty())
            tiers[i].picture = "ui/vip/rj/coin/" + std::to_string(i + 1) + ".png";
    return tiers;
}

std::vector<Tier> pricedTiers(const ReceiptStorefront& front, const appleStoreAPI::Prices& prices) {
    std::vector<Tier> all = front.tiers, tiers;
    all.resize(front.appProducts.size());
    all = withPictures(all);
    for (size_t i = 0; i < all.size(); ++i) {
        Tier& tier = all[i];
        const AppProduct& product = front.appProducts[i];
        tier.productId = product.id;
        if (auto price = prices.find(product.id); price != prices.end()) {
            tier.amount = product.amount;
            tier.discount = 0;
            tier.moneyType = price->second.currency;
            tier.prize = price->second.amount;
        } else if (!front.keepsUnpriced) {
            continue;
        }
        tiers.push_back(tier);
    }
    return tiers;
}

} // namespace

void openStorefront(const ReceiptStorefront& front) {
    if (front.opened)
        front.opened();
    if (!isIos())
        return showTiers(front, withPictures(front.tiers));
    std::vector<std::string> products;
    for (const AppProduct& product : front.appProducts)
        products.push_back(product.id);
    appleStoreAPI::initPriceList(
        products, [&front](const appleStoreAPI::Prices& prices) { showTiers(front, pricedTiers(front, prices)); });
}

void showGameCoin(const Tier& tier, const native::phone::Reply& answered) {
    native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "showGameCoin",
                               {playerInfo::getLoginUID(), std::to_string(playerInfo::getServerID()),
                                playerInfo::getNick(), tier.productId, tier.prize, answered});
}

std::vector<AppProduct> iosbfProducts() {
    return {{"iosbf_001", 100},  {"iosbf_002", 220},  {"iosbf_003", 452},
            {"iosbf_004", 1140}, {"iosbf_005", 2320}, {"iosbf_006", 4800}};
}

std::string storeAndServiceId() { return STORE + "@@" + playerInfo::getServiceProvidersID(); }

std::string getUid() {
    return playerInfo::getWexLoginType() == 0 ? playerInfo::getServiceProvidersID() : accountService::userId();
}
