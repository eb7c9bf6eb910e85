#include "client/offers/storefronts/klReceipts.h"

#include "base/common/Event.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/paymentWheel.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "engine/log.h"
#include "engine/timers.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <algorithm>
#include <iterator>
#include <nlohmann/json.hpp>

namespace klReceipts {

namespace {

using Json = nlohmann::json;

constexpr const char* STORED = "KlReceipts";
constexpr double EVERY = 10;

engine::TimerHandle timer = 0;
bool isKept = true; // on the disk, unless it was full
Weak<Node> wheel;   // until the service has answered a new one

Json stored() {
    const Json kept = Json::parse(Record::getSecret(STORED), nullptr, false);
    Json receipts = Json::array();
    if (kept.is_array())
        std::ranges::copy_if(kept, std::back_inserter(receipts), [](const Json& entry) { return entry.is_object(); });
    return receipts;
}

void store(const Json& receipts) {
    Record::setSecret(STORED, receipts.empty() ? "" : receipts.dump(-1, ' ', false, Json::error_handler_t::replace));
    isKept = Record::flush();
}

// --- To the service

engine::http::Form formOf(const Json& entry) {
    engine::http::Form form;
    std::string all;
    for (const char* field : {"receipt-data", "account", "price", "serverCode"}) {
        form.emplace_back(field, entry.value(field, ""));
        all += form.back().second;
    }
    form.emplace_back("sign", native::crypto::md5(all + native::settings::text("klReceiptKey").value_or("")));
    return form;
}

// Whether the service has decided; nothing when its answer can't be read.
std::optional<bool> verdictOf(const engine::http::Answer& answer) {
    const Json told = answer.ok() ? Json::parse(answer.body, nullptr, false) : Json();
    if (!told.is_object() || told.value("resultCode", Json()).is_null()) {
        engine::log("the receipt service gives no verdict: {} {}", answer.status, answer.error);
        return std::nullopt;
    }
    const bool isGood = told["resultCode"] == 1 || told["resultCode"] == "1";
    if (!isGood && told.contains("resultMsg"))
        engine::log("the receipt service refuses: {}", told["resultMsg"].dump());
    return isGood;
}

void sendAgain();

void sendLater() {
    engine::stopTimer(timer);
    timer = engine::startTimer(EVERY, sendAgain);
}

void send(const Json& entry, bool isFirstTime) {
    const std::string url = native::settings::text("klReceiptUrl").value_or("");
    publisherRequest::post(url, formOf(entry), [=](const engine::http::Answer& answer) {
        if (isFirstTime && wheel)
            wheel->removeFromParent();
        const auto verdict = verdictOf(answer);
        if (!verdict) {
            if (isFirstTime)
                showMessage(text("Recharge_UnderWay"));
            return sendLater(); // not before: the service could take two copies at once for two purchases
        }
        Json receipts = stored();
        auto same = std::find(receipts.begin(), receipts.end(), entry);
        if (same == receipts.end()) // another copy's answer has been told
            return;
        receipts.erase(same);
        store(receipts);
        if (*verdict)
            showMessage(text("BUY_SUCCESS_MSG"));
        else if (isFirstTime)
            showMessage(text("BUY_FAILED_MSG"));
        else // it may only mean that an earlier copy was good
            showMessage(text("Recharge_Refused"), {.confirm = [] {}, .onlyOk = true});
    });
}

void sendAgain() {
    engine::stopTimer(timer);
    const Json receipts = stored();
    if (!isKept)
        store(receipts);
    for (const Json& entry : receipts)
        send(entry, false);
}

// What an earlier run has left goes on as soon as there is a network.
const Hears connected(playerInfo::events(), Event::Event_Process_Connect_Server, [] {
    if (!stored().empty())
        sendLater();
});

} // namespace

void report(const std::string& receipt, const std::string& price, const Buyer& buyer) {
    const Json entry{
        {"receipt-data", receipt}, {"account", buyer.account}, {"price", price}, {"serverCode", buyer.server}};
    Json receipts = stored();
    if (std::find(receipts.begin(), receipts.end(), entry) != receipts.end())
        return; // the phone has told it twice
    receipts.push_back(entry);
    store(receipts);
    if (!wheel) // that of another receipt, told with this one
        wheel = openPaymentWheel();
    send(entry, true);
}

} // namespace klReceipts
