#include "client/contests/arena/arenaData.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/staticData/itemTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/arena/ArenaRequestHandler.h"
#include "client/contests/arena/packetIds.h"

#include <algorithm>
#include <utility>

using namespace NetPacketID;

namespace arenaData {

namespace {

struct State {
    std::vector<Challenger> challengers;
    std::vector<ArenaRecord> records;
    PersonArenaInfo person;
    int64_t recentlyChallengedRank = 0;
    bool isLaunched = false;       // a challenge whose outcome the server has not told yet
    bool isRefreshPending = false; // the next list is the one after a victory
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

Challenger readChallenger(BuffPacket& packet) {
    Challenger challenger;
    challenger.rank = packet.ReadUInt32();
    challenger.playerID = packet.ReadUInt64();
    challenger.playerName = packet.ReadString();
    challenger.characterTemplate = packet.ReadUInt16();
    challenger.level = packet.ReadUInt16();
    return challenger;
}

ArenaRecord readRecord(BuffPacket& packet) {
    ArenaRecord record;
    record.type = packet.ReadUInt8();
    record.playerName1 = packet.ReadString();
    record.playerID1 = packet.ReadUInt64();
    record.playerName2 = packet.ReadString();
    record.playerID2 = packet.ReadUInt64();
    record.num = packet.ReadUInt16();
    return record;
}

ChallengeHistory readHistory(BuffPacket& packet) {
    ChallengeHistory history;
    history.time = packet.ReadUInt32();
    history.challengePID = packet.ReadUInt64();
    history.challengePName = packet.ReadString();
    history.beChallengedPID = packet.ReadUInt64();
    history.beChallengedPName = packet.ReadString();
    history.result = packet.ReadUInt8();
    history.rankChange = packet.ReadUInt32();
    history.reportID = packet.ReadString();
    history.reportTime = packet.ReadUInt32();
    return history;
}

void showResult1(FightResultDlg& dialog, const FightScene::Outcome& outcome) {
    const int64_t level = playerInfo::getExpLevel();
    const auto reward = [](int64_t gold, int64_t prestige) {
        return format(text("Arena_BattleTipReward"), gold, prestige);
    };
    if (outcome.isWon())
        dialog.showWinPvp(reward(level * 50, 10));
    else
        dialog.showLose(reward(level * 10, 5));
}

} // namespace

const std::vector<Challenger>& getChallengerList() { return state.challengers; }
const std::vector<ArenaRecord>& getArenaRecode() { return state.records; }
const PersonArenaInfo& getPersonArenaInfo() { return state.person; }
int64_t myRank() { return state.person.personRank; }
int64_t getRecentlyChallengeRank() { return state.recentlyChallengedRank; }

std::optional<Award> awardOf(int64_t place) {
    const auto* row = commonData::getArenawardData(place);
    if (!row)
        return std::nullopt;
    const int64_t steps = place - row->rank_from;
    return Award{.gold = row->reward_jinbi - steps * row->reward_jinbi_dec,
                 .prestige = row->reward_shengwang - steps * row->reward_shengwang_dec};
}

void LaunchChallenge(const Challenger& rival) {
    constexpr int64_t BATTLEGROUND = 9998;
    ArenaRequestHandler::SendArenaChallengePacket(rival.rank, rival.playerID);
    state.recentlyChallengedRank = myRank();
    state.isLaunched = true;
    FightScene::pushScene({}, BATTLEGROUND);
    FightScene::setResultDlgCallBack(showResult1);
}

void endChallenge() {
    if (std::exchange(state.isLaunched, false))
        ArenaRequestHandler::SendRefreshArenaListPacket();
}

std::vector<Challenger> readChallengers(BuffPacket& packet) { return readList(packet, readChallenger); }

void receiveArenaList(BuffPacket& packet) {
    const int64_t rank = packet.ReadUInt32();
    auto challengers = readChallengers(packet);
    auto records = readList(packet, readRecord);
    const int64_t rankForGetAward = packet.ReadUInt32(), nextGetAwardTime = packet.ReadUInt32();

    std::ranges::stable_sort(challengers, std::ranges::greater(), &Challenger::rank);
    state.challengers = std::move(challengers);
    state.records = std::move(records);
    state.person.personRank = rank;
    state.person.rankForGetAward = rankForGetAward;
    state.person.nextGetAwardTime = nextGetAwardTime;
    playerInfo::setArenaRanking(rank + 1);
    events().dispatchEvent(std::exchange(state.isRefreshPending, false) ? NextChallengers : NewChallengers);
}

void receivePersonArenaInfo(BuffPacket& packet) {
    const int64_t winningStreak = packet.ReadUInt16();
    state.person.challengeHistories = readList(packet, readHistory);
    state.person.winningStreak = winningStreak;
    const auto& histories = state.person.challengeHistories;
    if (std::exchange(state.isLaunched, false) && !histories.empty() && histories.back().isWonByChallenger()) {
        state.isRefreshPending = true;
        ArenaRequestHandler::SendRefreshArenaListPacket();
    }
    events().dispatchEvent(NewHistory);
}

// The battle's record says how it went, and comes with it, unless the challenge was refused.
void receiveChallengeResult(BuffPacket&) { FightScene::expectRecord(); }

EventBus& events() {
    static EventBus bus;
    return bus;
}

} // namespace arenaData
