// The storefront of publisher KL: products of the App Store; on Android the publisher's own pay screen.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/economyTables.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/StorefrontWindow.h"
#include "client/offers/storefronts/appleStoreAPI.h"
#include "client/offers/storefronts/klReceipts.h"
#include "native/phone.h"

namespace {

constexpr int64_t PRODUCTS = 6;

std::string productId(int64_t number) { return "com.kolmvar.morvessa." + std::to_string(number); }

// 30 for "30.00", 0.99 for "0.990"; what is no number stays as it is.
std::string shortest(const std::string& price) {
    const bool isNumber = price.find_first_not_of("0123456789.") == price.npos;
    return isNumber ? FormatValue(FormatValue(price).number()).text() : price;
}

void onKlBuyItem(const std::string& product, const std::string& price) {
    const klReceipts::Buyer buyer{.account = playerInfo::getLoginUID(), .server = playerInfo::getServerName()};
    appleStoreAPI::buyGoodItem(
        product, [=](const appleStoreAPI::Purchase& purchase) { klReceipts::report(purchase.receipt, price, buyer); });
}

void addPrice(Node& cell, const appleStoreAPI::Price& price) {
    constexpr float FROM_MIDDLE = 93, Y = 32;
    static const std::map<std::string, std::string> PAINTED{
        {"USD", "dollar"}, {"CNY", "cny"}, {"HKD", "hkd"}, {"TWD", "ntd"}};
    const auto currency = PAINTED.find(price.currency);
    Ref<Node> sign;
    if (currency != PAINTED.end())
        sign = engine::Sprite::create("ui/vip/" + currency->second + ".png");
    else
        sign = engine::Label::create(price.currency + " ", {.size = FONT_SM_SIZE, .outline = ccBLACK});
    auto number = numberOfPictures("ui/vip/rightGold", shortest(price.amount));
    const float left = cell.width() / 2 + FROM_MIDDLE - (sign->width() + number->width()) / 2;
    cell.put(sign, {left, Y}, {.anchor = {{0, 0}}});
    cell.put(number, {left + sign->width(), Y}, {.anchor = {{0, 0}}});
}

void addBonus(Node& cell, int64_t number) {
    constexpr int64_t FIRST = 3, SMALLEST_BONUS = 9; // the pictures count down as the bonus grows
    constexpr Vec2 TAG{330, 140}, BADGE{410, 140};
    if (number < FIRST)
        return;
    cell.put(engine::Sprite::create("ui/vip/rechargeLabel.png"), TAG);
    cell.put(engine::Sprite::create("ui/vip/rebate/" + std::to_string(SMALLEST_BONUS + FIRST - number) + ".png"),
             BADGE);
}

void rechargeWindow(const appleStoreAPI::Prices& prices) {
    auto window = openWindow<StorefrontWindow>();
    const auto& coins = commonData::getRechargeInfo();
    for (int64_t number = 1; number <= PRODUCTS; ++number) {
        const std::string product = productId(number);
        const auto price = prices.find(product);
        const auto row = coins.find(number);
        if (price == prices.end() || row == coins.end())
            continue;
        Node& cell = window->addOffer({.picture = number, .amount = row->second->amount},
                                      [=, price = shortest(price->second.amount)] { onKlBuyItem(product, price); });
        addPrice(cell, price->second);
        addBonus(cell, number);
    }
}

void getKLExchangeRate() {
    if (isAndroid()) {
        native::phone::callAndroid("com/kestrune/Morvessa2/platkolm/PlatkolmSdkNew", "kolmPay",
                                   {playerInfo::getServiceProvidersID(), "vorl", playerInfo::getServerName()});
        return;
    }
    std::vector<std::string> products;
    for (int64_t number = 1; number <= PRODUCTS; ++number)
        products.push_back(productId(number));
    appleStoreAPI::initPriceList(products, rechargeWindow);
}

const StorefrontEntry entry({"KL"}, getKLExchangeRate, StorefrontEntry::BySetting);

} // namespace
