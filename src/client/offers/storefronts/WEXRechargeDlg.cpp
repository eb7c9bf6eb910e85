// The storefront of publisher WEX.
#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "base/common/playerInfo.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/receiptStorefront.h"
#include "client/offers/storefronts/wexClickPay.h"
#include "native/settings.h"

#include <map>

namespace {

constexpr const char* BILLING = "com/kestrune/Morvessa2/googlebilling/GoogleBilling";

std::string getUserID() {
    const bool byForm = playerInfo::getWexLoginType() == 0;
    return STORE + "@@" + (byForm ? playerInfo::getAccount() : playerInfo::getServiceProvidersID());
}

void googleLogin() {
    if (isAndroid())
        native::phone::callAndroid(BILLING, "googleLogin",
                                   {getUserID(), playerInfo::getServiceProvidersID(),
                                    std::to_string(playerInfo::getServerID()), playerInfo::getNick(),
                                    playerInfo::getServerName(), playerInfo::getWexLoginType() == 1 ? "1" : "0",
                                    [](const std::string&) {}});
}

// Each edition has products of its own, which end with the tier's number.
std::string productPrefix() {
    static const std::map<std::string, std::string> EDITIONS{{"wexopa", "quorelrpg_00"},
                                                             {"wexrpg", "bfim_00"},
                                                             {"wexlor", "lor_recharge_00"},
                                                             {"wexdun", "dunmarch_recharge_0"},
                                                             {"wexmip", "farrowgate_recharge_"}};
    if (const auto edition = EDITIONS.find(VerConfig::Platform_Id); edition != EDITIONS.end())
        return edition->second;
    const std::string hdEdition = native::settings::text("wexHdOneKeyRegisterUrl").value_or("");
    return !hdEdition.empty() && hdEdition == VerConfig::wexOneKeyRegister_URL ? "bfhd_00" : "bf_00";
}

const ReceiptStorefront FRONT{
    .tiers = {{.amount = 100, .prize = "4.99", .productId = "1"},
              {.amount = 220, .discount = 10, .prize = "9.99", .productId = "2"},
              {.amount = 452, .discount = 13, .prize = "19.99", .productId = "3"},
              {.amount = 1140, .discount = 14, .prize = "49.99", .productId = "4"},
              {.amount = 2320, .discount = 16, .prize = "99.99", .productId = "5"},
              {.amount = 3600, .discount = 20, .prize = "149.99", .productId = "6"}},
    .appProducts = iosbfProducts(),
    .keepsUnpriced = true,
    .opened = googleLogin,
    .buyerId = getUid,
    .confirmed = [](const Tier& tier) { wexClickPay(tier.prize, "/brackenfold_original/click_pay.php"); },
    .pay =
        [](const Tier& tier, const native::phone::Reply& answered) {
            native::phone::callAndroid(BILLING, "onPayClick", {productPrefix() + tier.productId, tier.prize, answered});
        },
};

const StorefrontEntry entry({"WEX"}, [] { openStorefront(FRONT); });

} // namespace
