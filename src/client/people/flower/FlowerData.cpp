#include "client/people/flower/FlowerData.h"

#include "base/kit/forgetPlayer.h"

namespace FlowerData {

namespace {

struct Flowers {
    int64_t playerId = 0;
    int64_t total = 0;
    std::vector<FlowerRecord> records;
};
std::optional<Flowers> flowers;
std::vector<RankingEntry> rankingList;

const ForgetsPlayer forgets([] {
    flowers.reset();
    rankingList.clear();
});

bool isAbout(int64_t playerId) { return flowers && flowers->playerId == playerId; }

} // namespace

std::optional<int64_t> getFlowerTotal(int64_t playerId) {
    return isAbout(playerId) ? std::optional(flowers->total) : std::nullopt;
}

const std::vector<FlowerRecord>& getAcceptFlowerArr(int64_t playerId) {
    static const std::vector<FlowerRecord> none;
    return isAbout(playerId) ? flowers->records : none;
}

void setFlowers(int64_t playerId, int64_t total, std::vector<FlowerRecord> records) {
    flowers = {playerId, total, std::move(records)};
}

const std::vector<RankingEntry>& getRankingList() { return rankingList; }
void setRankingList(std::vector<RankingEntry> ranking) { rankingList = std::move(ranking); }

} // namespace FlowerData
