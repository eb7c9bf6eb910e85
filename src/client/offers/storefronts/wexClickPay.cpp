#include "client/offers/storefronts/wexClickPay.h"

#include "base/common/GlobalConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "client/offers/storefronts/receiptStorefront.h"
#include "native/crypto.h"
#include "native/settings.h"

void wexClickPay(const std::string& price, const std::string& page) {
    const auto host = native::settings::text("wexWebUrl");
    if (!GLOBAL_CONFIG.has("wexClickPay_URL") && host)
        GLOBAL_CONFIG.set("wexClickPay_URL", *host + page);
    if (!GLOBAL_CONFIG.has("wexClickPay_URL"))
        return;
    const std::string time = std::to_string(ServerTime::getServerTime());
    const std::string salt = native::settings::text("publisherSalt").value_or("");
    publisherRequest::get(GLOBAL_CONFIG.text("wexClickPay_URL"),
                          {{"uid", getUid()},
                           {"sid", std::to_string(playerInfo::getServerID())},
                           {"rolename", playerInfo::getNick()},
                           {"item_price", price},
                           {"time", time},
                           {"token", native::crypto::md5(time + salt)}},
                          [](const engine::http::Answer&) {});
}
