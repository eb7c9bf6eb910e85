#include "client/offers/storefronts/rechargeOrderVerify.h"

#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetdataHandler.h"
#include "base/net/homeServer.h"
#include "base/net/request.h"
#include "client/offers/storefronts/boughtCoins.h"
#include "client/offers/vip/packetIds.h"
#include "engine/timers.h"

#include <map>
#include <nlohmann/json.hpp>

using namespace NetPacketID;

namespace rechargeOrderVerify {

namespace {

using Json = nlohmann::json;
using Receipts = std::map<int64_t, Receipt>;

constexpr const char* STORED = "RechargeOrder";
constexpr const char* BUYERS = "RechargeOrderBuyers"; // beside it, as older clients read the receipts too
constexpr double EVERY = 10;

engine::TimerHandle timer = 0;
bool isKept = true; // on the disk, unless it was full

// Copies sent that the server has not acknowledged yet, by receipt. A late answer must not meet another purchase under
// its number.
std::map<int64_t, int64_t> underWay;

// --- On the device, which is the only place that knows them

std::string textOf(const Json& object, const char* name) {
    auto member = object.find(name);
    return member != object.end() && member->is_string() ? member->get<std::string>() : "";
}

// The two halves of a player's id: its handle is another one in each run.
Json halvesOf(int64_t player) {
    BuffPacket id;
    id.WriteUInt64(player);
    BuffPacket halves(0, id.fields());
    const int64_t first = halves.ReadUInt32();
    return {first, halves.ReadUInt32()};
}

int64_t playerOf(const Json& halves) {
    if (!halves.is_array() || halves.size() != 2 || !halves[0].is_number_integer() || !halves[1].is_number_integer())
        return 0;
    BuffPacket id;
    id.WriteUInt32(halves[0].get<int64_t>());
    id.WriteUInt32(halves[1].get<int64_t>());
    return BuffPacket(0, id.fields()).ReadUInt64();
}

// A list whose place is the number, or an object by numbers.
Receipts stored() {
    const Json entries = Json::parse(Record::getSecret(STORED), nullptr, false);
    const Json buyers = Json::parse(Record::getString(BUYERS), nullptr, false);
    Receipts receipts;
    auto add = [&](int64_t id, const Json& entry) {
        if (!entry.is_object() || id <= 0)
            return;
        const std::string number = std::to_string(id);
        receipts[id] = {.way = textOf(entry, "way"),
                        .orderSign = textOf(entry, "orderSign"),
                        .orderJson = textOf(entry, "orderJson"),
                        .payFlag = textOf(entry, "payFlag"),
                        .buyer = buyers.is_object() && buyers.contains(number) ? playerOf(buyers[number]) : 0};
    };
    if (entries.is_array())
        for (size_t i = 0; i < entries.size(); ++i)
            add(static_cast<int64_t>(i) + 1, entries[i]);
    else if (entries.is_object())
        for (const auto& [id, entry] : entries.items())
            add(FormatValue(id).whole(), entry);
    return receipts;
}

void store(const Receipts& receipts) {
    const int64_t last = receipts.empty() ? 0 : receipts.rbegin()->first;
    const bool isSparse = last > 10 && last > 2 * std::ssize(receipts);
    Json entries = isSparse ? Json::object() : Json::array(), buyers = Json::object();
    for (const auto& [id, receipt] : receipts) {
        const Json entry{{"way", receipt.way},
                         {"orderSign", receipt.orderSign},
                         {"orderJson", receipt.orderJson},
                         {"payFlag", receipt.payFlag},
                         {"timerTaskId", id}};
        if (isSparse)
            entries[std::to_string(id)] = entry;
        else
            entries[static_cast<size_t>(id) - 1] = entry;
        if (receipt.buyer != 0)
            buyers[std::to_string(id)] = halvesOf(receipt.buyer);
    }
    auto written = [](const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); };
    Record::setSecret(STORED, receipts.empty() ? "" : written(entries));
    Record::setString(BUYERS, buyers.empty() ? "" : written(buyers));
    isKept = Record::flush();
}

// --- To the server

// What is longer would be cut in the packet. The server would take it over all the same, and find no purchase in it.
bool fitsPacket(const Receipt& receipt) {
    constexpr size_t LONGEST = 0xffff;
    return receipt.orderJson.size() <= LONGEST && receipt.orderSign.size() <= LONGEST;
}

void sendVerify(int64_t id, const Receipt& receipt) {
    if (homeServer::isVisiting()) // to log in there as somebody else: it would take the purchases of who played before
        return;
    const int64_t player = playerInfo::getPlayerID();
    const bool isHis = receipt.buyer == 0 || receipt.buyer == player;
    if (!isHis || !fitsPacket(receipt))
        return;
    CCLog("receipt %d: %s %s %s", id, receipt.way, receipt.orderSign, receipt.payFlag);
    ++underWay[id];
    sendRequest(kRechargeServerVerify1, str("1"), str(""), str(receipt.way), str(receipt.orderSign),
                str(receipt.orderJson), str(receipt.payFlag), u64(player), u32(id));
}

void groupSendVerify() {
    const Receipts receipts = stored();
    if (receipts.empty())
        engine::stopTimer(timer);
    if (!isKept)
        store(receipts);
    for (const auto& [id, receipt] : receipts)
        sendVerify(id, receipt);
}

const Hears connected(playerInfo::events(), NetdataHandler::Event_Connection_Back, groupSendVerify);

void startTimingExecute() {
    if (timer == 0)
        timer = engine::startTimer(EVERY, groupSendVerify);
}

int64_t getNewTimerTaskId(const Receipts& receipts) {
    const int64_t lastKept = receipts.empty() ? 0 : receipts.rbegin()->first;
    const int64_t lastSent = underWay.empty() ? 0 : underWay.rbegin()->first;
    return std::max(lastKept, lastSent) + 1;
}

} // namespace

void handOver(const Receipt& receipt) {
    Receipts receipts = stored();
    const int64_t id = getNewTimerTaskId(receipts);
    receipts[id] = receipt;
    store(receipts);
    sendVerify(id, receipt);
    startTimingExecute();
    if (!fitsPacket(receipt)) {
        CCLog("receipt %d stays here: its %d bytes fit in no packet", id, receipt.orderJson.size());
        boughtCoins::forget();
        showMessage(text("Recharge_Unsendable"), {.confirm = [] {}, .onlyOk = true});
    }
}

size_t getTimerTaskNum() { return stored().size(); }

void judgeOrderNeedVerify() {
    constexpr int64_t UNCOUNTED = 1 << 30; // copies that the earlier run has sent: each may still be answered
    engine::stopTimer(timer);
    const Receipts receipts = stored();
    for (const auto& [id, receipt] : receipts)
        underWay[id] = UNCOUNTED;
    if (!receipts.empty())
        startTimingExecute();
    else if (!Record::getString(STORED).empty())
        CCLog("the receipts that an earlier run has left can't be read");
}

void receiveServerVerify1(BuffPacket& packet) {
    const int64_t id = packet.ReadUInt32();
    if (auto copies = underWay.find(id); copies != underWay.end() && --copies->second <= 0)
        underWay.erase(copies);
    Receipts receipts = stored();
    if (receipts.erase(id) == 0)
        return;
    store(receipts);
    if (receipts.empty())
        engine::stopTimer(timer);
}

void receiveServerVerify3(BuffPacket& packet) {
    constexpr int64_t RECHARGED = 1;
    if (storeIs({"XC"}) && packet.ReadUInt8() != RECHARGED)
        showMessage(text("Recharge_Refused"), {.confirm = [] {}, .onlyOk = true});
}

} // namespace rechargeOrderVerify
