// What has been staked at the roulette: by the player in his latest draws, and by the others at the table.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

using native::BuffPacket;

namespace gambleData {

struct GambleOtherBetRecord {
    std::string playerName;
    int64_t playerID = 0;
    int64_t gold = 0, longBi = 0;
};
struct GambleMyBetRecord {
    std::string betTime; // as the server writes it
    int64_t betGold = 0, betLongBi = 0;
    int64_t rewardGold = 0, rewardLongBi = 0;
};

const std::vector<GambleOtherBetRecord>& getOtherPlayerBetInfo(); // the latest fifty, oldest first
const std::vector<GambleMyBetRecord>& getMyBetInfo();

void init(); // the window opens: the server will tell the player's own bets anew
void receiveOtherPlayerBetInfo(BuffPacket& packet);
void receiveMyBetInfoBetInfo(BuffPacket& packet);

} // namespace gambleData
