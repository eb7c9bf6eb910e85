// The colosseum: which of its stages the player has beaten, ever and today, and what the last fight brought. Whatever
// changes here raises Event_Special_Helper on the player's bus.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <set>
#include <vector>

using native::BuffPacket;

namespace abattoirData {

const std::set<int64_t>& getFightOverTab(); // the stages fought today

struct Reward {
    int64_t exp = 0;
    int64_t rongYu = 0, shengWang = 0; // honour and prestige
};
const std::optional<Reward>& getRewardTab(); // of the latest fight
void forgetReward();                         // another fight begins

// --- Rules
bool isOpen(int64_t stageId);             // as far as the player has come, and not fought today
std::vector<int64_t> getSweepObjectTab(); // the beaten stages that are still to be fought today, in their order
bool getSweepStatus();                    // there are some
bool getResetStatus();                    // today's stages can be opened again
int64_t getResetPrice();
void awaitReset(); // it is asked for

// --- Readers
void AbattoirEncourageReceive(BuffPacket& packet);
void AbattoirRewardReceive(BuffPacket& packet);
void AbattoirFightOverReceive(BuffPacket& packet);
void AbattoirFightOverNumReceive(BuffPacket& packet);

} // namespace abattoirData
