// What a timed event says of itself, and how far the player has come with it.
#pragma once

#include "base/kit/spend.h"
#include "client/items/rewards/reward.h"

enum class EventMark { None, Claim, Claimed, Ended };

namespace EventState { // of a reward, as the server counts
enum : int64_t { Locked = 0, Ready = 1, Picked = 2 };
}

struct EventTier { // a goal and its reward
    int64_t rewardId = 0;
    int64_t state = EventState::Locked;
    std::string goal;
    std::vector<Reward> rewards;
    bool isSold = false;
    Purse purse = Purse::DragonCoins;
    int64_t price = 0;
};

struct EventPage {
    int64_t eventId = 0;
    std::string name;
    EventMark mark = EventMark::None;
    std::string period, description;
    std::string goalTitle, rewardTitle;
    std::vector<EventTier> tiers;
};
