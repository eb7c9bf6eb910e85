// The storefront of publisher DOV, and of every store that has none of its own.
#include "base/common/GlobalConfig.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/receiptStorefront.h"
#include "client/offers/vip/MenuFirstBag.h"

namespace {

// For who counts what installations bring.
void reportFirstPurchase(const Tier&, const Buyer&, const rechargeOrderVerify::Receipt&) {
    const auto& first = MenuFirstBag::getFirstGiftInfo();
    if (!first || first->isRecharge)
        return;
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "appsFlyerPay", {"Firstpurchase", "0"});
    else
        native::phone::callIos("VKInterface", "AFEvent", {{"name", "Firstpurchase"}, {"value", "0"}});
}

const ReceiptStorefront FRONT{
    .tiers = {{.amount = 30, .moneyType = "RUB", .prize = "50", .productId = "mv2rumob_30_dg"},
              {.amount = 100, .discount = 10, .moneyType = "RUB", .prize = "150", .productId = "mv2rumob_100_dg"},
              {.amount = 350, .discount = 16, .moneyType = "RUB", .prize = "490", .productId = "mv2rumob_350_dg"},
              {.amount = 630, .discount = 19, .moneyType = "RUB", .prize = "850", .productId = "mv2rumob_630_dg"},
              {.amount = 1500, .discount = 22, .moneyType = "RUB", .prize = "1950", .productId = "mv2rumob_1500_dg"},
              {.amount = 5300, .discount = 26, .moneyType = "RUB", .prize = "6500", .productId = "mv2rumob_5300_dg"}},
    .appProducts = {{"mv2ru_10001", 30},
                    {"mv2ru_10002", 100},
                    {"mv2ru_10003", 350},
                    {"mv2ru_10004", 630},
                    {"mv2ru_10005", 1500},
                    {"mv2ru_10006", 5300}},
    .buyerId = storeAndServiceId,
    .payOrigin = {.android = "DOV_PAY", .ios = "DOVIOS_PAY"},
    .paid = reportFirstPurchase,
};

const StorefrontEntry entry({ANY_OTHER_STORE}, [] {
    openStorefront(FRONT);
    if (storeIs({"DOV"}))
        appsFlyer("Purchaseoffer");
});

} // namespace
