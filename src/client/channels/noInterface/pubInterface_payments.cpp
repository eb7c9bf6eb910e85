// Purchases that go through a channel's own pay screen.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/noInterface/paymentWheel.h"
#include "client/channels/noInterface/pubInterface.h"
#include "native/phone.h"

namespace pubInterface {

namespace {

constexpr const char* SHELL = "com/kestrune/Morvessa2/Morvessa2";

void pay(const std::string& className, const std::string& method, std::vector<native::phone::Argument> arguments) {
    if (isAndroid())
        native::phone::callAndroid(className, method, std::move(arguments));
}

const native::phone::Reply unread = [](const std::string&) {}; // the coins come from the server

} // namespace

void GWChangeItems(int64_t price) {
    pay("com/kestrune/Morvessa2/gw/GameAction", "showPay", {price, playerInfo::getServerName(), unread});
}
void NQExchangeItem(int64_t price) { pay(SHELL, "showPay", {price, playerInfo::getServerName(), unread}); }
void OXChangeItems(int64_t price) { pay(SHELL, "showPay", {price, playerInfo::getServerName(), unread}); }
void UQChangeItems(int64_t price) { pay(SHELL, "showPay", {price, playerInfo::getServerName(), unread}); }
void YBChangeItems(int64_t price) { pay(SHELL, "showPay", {price, playerInfo::getServerName(), unread}); }

void QNChangeItems(const std::string& amount) {
    pay("com/kestrune/Morvessa2/qnm/MainFragment", "recharge", {playerInfo::getServerName(), amount, unread});
}
void LUPChangeItems(const std::string& amount) {
    pay("com/kestrune/Morvessa2/lupex/GameAction", "showPay", {playerInfo::getServerName(), amount, unread});
}
void FEChangeItems() { pay("com/kestrune/Morvessa2/fe/GameAction", "showPay", {playerInfo::getServerName(), unread}); }
void VELTChangeItems(const std::string& first, const std::string& second) {
    pay("com/kestrune/Morvessa2/velt/GameAction", "showPay", {playerInfo::getServerName(), first, second, unread});
}
void JTEnterRecharge() {
    DelayExec(
        [] {
            pay("com/kestrune/Morvessa2/jentel/GameAction", "showPay",
                {playerInfo::getServerName(), std::string("100"), unread});
        },
        0.1);
}
void PZChangeItems(int64_t amount) {
    pay("com/kestrune/Morvessa2/pz/GameAction", "pzSdkPay",
        {amount, playerInfo::getServerName(), accountService::userId()});
}

// --- Channel RJ

namespace {

std::string member(const native::phone::Fields& fields, const char* name) {
    auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

void callRj(const char* method, native::phone::Fields fields, native::phone::FieldsReply reply = {}) {
    if (isIos())
        native::phone::callIos("RJInterface", method, std::move(fields), std::move(reply));
}

} // namespace

void selectRemainingSum(std::function<void(int64_t)> told) {
    callRj("balanceRequest", {}, [told = std::move(told)](const native::phone::Fields& answer) {
        told(FormatValue(member(answer, "money")).whole());
    });
}

void RJChangeItems(int64_t price, int64_t zone, std::function<void()> exchanged) {
    enum : int64_t { Exchanged = 1, TooFewCoins = 0, Failed = -1 };
    Weak<Node> wheel = openPaymentWheel();
    callRj("exchangeProduct",
           {{"order", GUID()},
            {"price", std::to_string(price)},
            {"role", playerInfo::getLoginUID()},
            {"zone", std::to_string(zone)}},
           [wheel, exchanged = std::move(exchanged)](const native::phone::Fields& answer) mutable {
               if (wheel)
                   wheel->removeFromParent();
               if (!exchanged) // it is done, whatever the phone may say after that
                   return;
               const std::string told = member(answer, "errcode");
               const int64_t result = FormatValue(told).whole();
               if (result == Exchanged)
                   std::exchange(exchanged, nullptr)();
               else if (told == std::to_string(TooFewCoins)) // any other word reads as 0, too
                   showMessage(text("RJRecharge_RJBiShortage"));
               else if (result == Failed)
                   showMessage(text("RJRecharge_SelectedFail"));
           });
}

void RJEnterRecharge(int64_t price, int64_t zone, const std::string& title) {
    callRj("enterRecharge", {{"order", GUID()},
                             {"title", title},
                             {"price", std::to_string(price)},
                             {"role", playerInfo::getLoginUID()},
                             {"zone", std::to_string(zone)}});
}

} // namespace pubInterface
