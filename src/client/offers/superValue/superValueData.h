// The super-value offers, each with days of its own, and the ranking of those who recharged most.
//
// Their dates are written in UTC: they compare with ServerTime::getLocalTime().
#pragma once

#include "base/kit/period.h"
#include "client/items/rewards/reward.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace superValueData {

// --- The event as a whole; no times while there is none
std::optional<int64_t> getStartTime();
std::optional<int64_t> getEndTime();
bool getFlashState();   // the player has not looked yet, or may claim a place's reward
void setFisrtInFalse(); // he looks

// --- Offers, by their ids
struct Offer {
    int64_t id = 0;
    std::string name;
    Period period;
    std::vector<Reward> rewards;
    int64_t oldPrice = 0, nowPrice = 0;
    bool isBought = false;
};
std::vector<Offer> getLimitList();

// --- The ranking, the first place first
struct Place {
    int64_t rank = 0;
    std::string holder; // "": nobody
    bool isOwn = false;
    Period period; // in which recharges count
    std::vector<Reward> rewards;
};
std::vector<Place> getRechargeRankList();
bool getPickRechargeRank(); // the player has claimed his place's reward

// --- Messages
void recieveLimitInit(BuffPacket& packet);
void recieveRechargeInit(BuffPacket& packet);
void sendBuy(int64_t offerId);
void recieveBuy(BuffPacket& packet);
void sendPick();
void recievePick(BuffPacket& packet);

} // namespace superValueData
