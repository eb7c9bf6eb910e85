#include "client/channels/noInterface/pubInterface.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "engine/clock.h"
#include "native/phone.h"
#include "native/settings.h"

#include <fmt/format.h>

namespace pubInterface {

namespace {

constexpr const char* ORB_CLASS = "com/kestrune/Morvessa2/platorb/PlatOrbSdk"; // of channel VX

void payOnVx() {
    const std::string server = "s=" + playerInfo::getServerName();
    if (isIos())
        native::phone::callIos("RechargeTest", "pay", {{"coin", "10"}, {"order", GUID()}, {"paydesc", server}},
                               [](const native::phone::Fields&) {});
    else if (isAndroid())
        native::phone::callAndroid(ORB_CLASS, "recharge", {GUID(), server, [](const std::string&) {}});
}

void openPage(const char* iosMethod) {
    if (!storeIs({"VX"}))
        return;
    if (isIos())
        native::phone::callIos("PlatformEntrance", iosMethod);
    else if (isAndroid())
        native::phone::callAndroid(ORB_CLASS, "enterPlat", {});
}

bool hasNoButton() {
    return storeIs({"RJ", "QN", "LUP", "FE", "VELT", "JT", "RUV", "PZ", "GW", "YB", "NQ", "XC", "OBRIX", "UQ"});
}

} // namespace

void rechargeBtn() {
    CCLog("recharge in store %s", STORE);
    const bool opensOwn = native::settings::flag("ownStorefront").value_or(false);
    if (storeIs({"VX"}))
        return payOnVx();
    if ((opensOwn && openStorefrontOf(STORE, StorefrontEntry::BySetting)) || hasNoButton() || openStorefrontOf(STORE))
        return;
    if (!parentStoreIs({"P-Vesk"}))
        openStorefrontOf(ANY_OTHER_STORE);
    else
        openStorefrontOf(playerInfo::getoneKeyregisterUserID() != 0 ? GUEST_ACCOUNT : "P-Vesk");
}

std::string GUID() {
    constexpr size_t LONGEST = 32;
    auto chance = [] { return randomBetween(1, 99'999'999); };
    const int64_t user = FormatValue(playerInfo::getLoginUID()).whole();
    return fmt::format("{:X}{:X}{:X}{:X}{:X}", user, engine::clock::deviceSeconds(), chance(), chance(), chance())
        .substr(0, LONGEST);
}

void clickOrbCommunity() { openPage("enterPlatform"); }
void clickForum() { openPage("enterBBS"); }
void clickPlayerFeedback() { openPage("enterFeedback"); }

} // namespace pubInterface
