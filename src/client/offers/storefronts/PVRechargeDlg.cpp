// The storefront of publisher P-Vesk.
#include "base/common/GlobalConfig.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/receiptStorefront.h"
#include "native/crypto.h"

namespace {

void reportOpened() {
    if (isAndroid()) {
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "openBuyView", {});
        native::phone::callAndroid("com/kestrune/Morvessa2/AppFlyer", "afContentView", {});
    } else {
        native::phone::callIos("FacebookInterface", "AFEvent", {{"name", "openBuyView"}, {"value", "1"}});
    }
}

// The publisher's web service wants the App Store's receipts too.
void postReceipt(const Tier&, const Buyer& buyer, const rechargeOrderVerify::Receipt& receipt) {
    if (!isIos())
        return;
    const std::string guid = std::to_string(buyer.player);
    const std::string signedText =
        "$_POST['" + buyer.account + "'].$_POST['" + guid + "'].$_POST['" + receipt.orderJson + "']";
    accountService::post("iosReceiptData", {{"user_id", buyer.account},
                                            {"token", accountService::pushToken()},
                                            {"guid", guid},
                                            {"receipt", receipt.orderJson},
                                            {"order_no", receipt.orderSign},
                                            {"checksum", native::crypto::md5(signedText)}});
}

const ReceiptStorefront FRONT{
    .tiers = {{.amount = 50, .prize = "0.99", .productId = "pvk_iap_350"},
              {.amount = 102, .prize = "1.99", .productId = "pvk_iap_697"},
              {.amount = 204, .prize = "3.99", .productId = "pvk_iap_1397"},
              {.amount = 412, .prize = "7.99", .productId = "pvk_iap_2797"},
              {.amount = 824, .prize = "15.99", .productId = "pvk_iap_5597"},
              {.amount = 1652, .prize = "31.99", .productId = "pvk_iap_11197"}},
    .appProducts = {{"pvk_iap_099", 50},
                    {"pvk_iap_199", 102},
                    {"pvk_iap_399", 204},
                    {"pvk_iap_799", 412},
                    {"pvk_iap_1599", 824},
                    {"pvk_iap_3199", 1625}},
    .coins = "PV_RechargeLongBi_Suffix",
    .opened = reportOpened,
    .buyerId = storeAndServiceId,
    .payOrigin = {.android = "pvesk_pay", .ios = "pveskios_play", .google = "pveskgm_pay"},
    .paid = postReceipt,
};

const StorefrontEntry entry({"P-Vesk"}, [] { openStorefront(FRONT); });

} // namespace
