// Whom somebody got his flowers from, and who has most. The server tells of one player at a time, the own one or
// another; of anybody else nothing is known then.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace FlowerData {

struct FlowerRecord {
    int64_t acceptPlayerID = 0;
    std::string acceptPlayerName;
    int64_t acceptTemplateID = 0; // his role
    int64_t flowerNum = 0;
    int64_t flowerTime = 0; // on the server's clock
};
std::optional<int64_t> getFlowerTotal(int64_t playerId);
const std::vector<FlowerRecord>& getAcceptFlowerArr(int64_t playerId); // in the server's order
void setFlowers(int64_t playerId, int64_t total, std::vector<FlowerRecord> records);

struct RankingEntry {
    int64_t playerID = 0;
    std::string playerName;
    int64_t flowerNum = 0;
};
const std::vector<RankingEntry>& getRankingList(); // the first place first
void setRankingList(std::vector<RankingEntry> ranking);

} // namespace FlowerData
