#include "client/offers/superValue/superValueData.h"

#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/net/request.h"
#include "base/staticData/economyTables.h"
#include "client/offers/superValue/packetIds.h"
#include "client/offers/superValue/superValueWin.h"

using namespace NetPacketID;
using commonData::TimedOffer;

namespace superValueData {

namespace {

constexpr int64_t DONE = 1; // of the replies

struct State {
    bool hasLooked = false;
    std::map<int64_t, int64_t> bought; // how often, by offer
    std::optional<int64_t> asked;      // the offer that the next reply is about
    std::vector<std::string> holders;  // of the places, the first one first
    bool hasPicked = false;
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

Period periodOf(const TimedOffer& row) {
    return Period::ofDates(std::to_string(row.startime), std::to_string(row.endtime));
}

bool isWholeEvent(const TimedOffer& row) { return row.reward == "0"; }

std::optional<Period> wholeEvent() {
    for (const auto& [id, row] : commonData::superValue())
        if (isWholeEvent(*row))
            return periodOf(*row);
    return std::nullopt;
}

void show() {
    superValueWin::refresh();
    entryChanged(GEnum::EFunctionId::SuperValueID);
}

} // namespace

// --- The event

std::optional<int64_t> getStartTime() {
    const auto event = wholeEvent();
    return event ? std::optional(event->start) : std::nullopt;
}

std::optional<int64_t> getEndTime() {
    const auto event = wholeEvent();
    return event ? std::optional(event->end) : std::nullopt;
}

bool getFlashState() {
    return !state.hasLooked || (!state.hasPicked && std::ranges::any_of(getRechargeRankList(), &Place::isOwn));
}

void setFisrtInFalse() { state.hasLooked = true; }

// --- Offers and ranking

std::vector<Offer> getLimitList() {
    std::vector<Offer> offers;
    for (const auto& [id, row] : commonData::superValue())
        if (!isWholeEvent(*row))
            offers.push_back({.id = id,
                              .name = row->name,
                              .period = periodOf(*row),
                              .rewards = rewardsOf(row->reward),
                              .oldPrice = row->oldPrice,
                              .nowPrice = row->nowPrice,
                              .isBought = state.bought.contains(id) && state.bought[id] > 0});
    return offers;
}

std::vector<Place> getRechargeRankList() {
    std::vector<Place> places;
    for (const auto& [rank, row] : commonData::rechargEveList()) {
        if (isWholeEvent(*row))
            continue;
        const size_t i = places.size();
        const std::string holder = i < state.holders.size() ? state.holders[i] : "";
        places.push_back({.rank = rank,
                          .holder = holder,
                          .isOwn = !holder.empty() && holder == playerInfo::getNick(),
                          .period = periodOf(*row),
                          .rewards = rewardsOf(row->reward)});
    }
    return places;
}

bool getPickRechargeRank() { return state.hasPicked; }

// --- Messages

void recieveLimitInit(BuffPacket& packet) {
    const auto counts = readList(packet, [](BuffPacket& offer) {
        const int64_t id = offer.ReadUInt8();
        return std::pair(id, offer.ReadUInt8());
    });
    for (const auto& [id, count] : counts)
        state.bought[id] = count;
    superValueWin::refresh();
}

void recieveRechargeInit(BuffPacket& packet) {
    auto holders = readList(packet, [](BuffPacket& place) { return place.ReadString(); });
    state.hasPicked = packet.ReadUInt8() != 0;
    state.holders = std::move(holders);
    show();
}

void sendBuy(int64_t offerId) {
    askServer(kSuperValueBuyID, [offerId] {
        state.asked = offerId;
        sendRequest(kSuperValueBuyID, u8(offerId));
    });
}

void recieveBuy(BuffPacket& packet) {
    const int64_t result = packet.ReadUInt8();
    const auto offer = std::exchange(state.asked, std::nullopt);
    showMessage(resultText("SuperValue_BuyResult", result));
    if (result != DONE || !offer)
        return;
    state.bought[*offer] = 1;
    superValueWin::refresh();
}

void sendPick() {
    askServer(kSuperValueRankPickID, [] { sendRequest(kSuperValueRankPickID, u8(0)); });
}

void recievePick(BuffPacket& packet) {
    const int64_t result = packet.ReadUInt8();
    showMessage(resultText("SuperValue_PickResult", result));
    if (result != DONE)
        return;
    state.hasPicked = true;
    show();
}

} // namespace superValueData
