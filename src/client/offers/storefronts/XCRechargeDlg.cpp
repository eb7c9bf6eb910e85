// The storefront of channel XC: fixed tiers, and a receipt for the server, whose verdict the player hears.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/paymentWheel.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/fixedTiers.h"
#include "client/offers/storefronts/rechargeOrderVerify.h"
#include "client/offers/vip/packetIds.h"
#include "native/phone.h"

#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::ordered_json; // a receipt goes on as it came

constexpr FixedTiers TIERS{{{100, 100}, {200, 200}, {300, 300}, {1000, 1000}, {2000, 2000}, {5000, 5000}}};

Weak<StorefrontWindow> window;
Weak<Node> wheel; // over it, until first the phone and then the server have answered

void endWait() {
    if (wheel)
        wheel->removeFromParent();
}

void beginWait() {
    endWait();
    if (window)
        wheel = openPaymentWheel();
}

void callBack(const std::string& text, int64_t buyer, bool& hasPaid) {
    const Json answer = Json::parse(text, nullptr, false);
    const bool isObject = answer.is_object();
    if (!isObject || !answer.contains("params") || answer.value("status", Json()) == "0") {
        if (hasPaid) // whatever the phone may say after that
            return;
        endWait();
        if (isObject && answer.contains("msg") && answer["msg"].is_string())
            showMessage(plain(answer["msg"].get<std::string>()));
        return;
    }
    hasPaid = true;
    if (!GLOBAL_CONFIG.has("androidOrigin"))
        GLOBAL_CONFIG.set("androidOrigin", "XC_PAY");
    rechargeOrderVerify::handOver({.orderJson = answer["params"].dump(-1, ' ', false, Json::error_handler_t::replace),
                                   .payFlag = GLOBAL_CONFIG.text("androidOrigin"),
                                   .buyer = buyer});
    beginWait();
}

void pay(int64_t price) {
    if (!isAndroid())
        return;
    beginWait();
    auto hear = [buyer = playerInfo::getPlayerID(), hasPaid = false](const std::string& answer) mutable {
        callBack(answer, buyer, hasPaid);
    };
    native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "showGameCoin",
                               {std::to_string(price), std::to_string(playerInfo::getServerID()), hear});
}

void receiveVerdict(BuffPacket& packet) {
    constexpr int64_t RECHARGED = 1;
    const int64_t result = packet.ReadUInt8();
    endWait();
    showMessage(text(result == RECHARGED ? "BUY_SUCCESS_MSG" : "BUY_FAILED_MSG"));
}

void rechargeWindow() {
    window = openFixedTiers(TIERS, pay);
    window->onClean(endWait);
    readWhile(*window, NetPacketID::kRechargeServerVerify3, receiveVerdict, Reading::Alone);
}

const StorefrontEntry entry({"XC"}, rechargeWindow, StorefrontEntry::BySetting);

} // namespace
