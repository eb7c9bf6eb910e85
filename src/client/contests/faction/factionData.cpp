#include "client/contests/faction/factionData.h"

#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/Common.h"
#include "base/ui/UiHyperLable.h"

#include <map>

namespace factionData {

namespace {

struct State {
    int64_t totalReputation = 0;
    std::map<int64_t, StreakInfo> streaks;
    std::map<int64_t, int64_t> reportedStreaks; // as the reports so far tell them
    std::map<int64_t, PlayerInfo> players;
};
State state;
std::vector<std::string> totalReports, selfReports;
Inspiration inspiration;

const ForgetsPlayer forgets([] {
    release();
    clearReport();
});

const Hears inspired(playerInfo::events(), Event::Event_FactionInspired, [](const EventData& told) {
    const auto [hasWorked, percent] = told.as<std::pair<bool, int64_t>>();
    setInspireValue(hasWorked ? 1 : 0, percent);
});

Report readReport(BuffPacket& packet) {
    Report report;
    report.player1ID = packet.ReadUInt64();
    report.player1Name = packet.ReadString();
    report.player2ID = packet.ReadUInt64();
    report.player2Name = packet.ReadString();
    report.result = packet.ReadUInt8();
    report.streakCount = packet.ReadUInt16();
    report.gold = packet.ReadUInt32();
    report.reputation = packet.ReadUInt32();
    return report;
}

std::string reputationText(const Report& report, int64_t winnerID) {
    constexpr int64_t MOST_REPUTATION = 3000; // of an evening
    if (winnerID == playerInfo::getPlayerID() && state.totalReputation == MOST_REPUTATION)
        return text("FACTION_REPUTATION_MSG2");
    return format(text("FACTION_REPUTATION_MSG1"), report.reputation);
}

std::string textOf(const Report& report) {
    const bool isFirstBest = report.isBye() ? report.player2ID == 0 : report.result == 0;
    const int64_t winnerID = isFirstBest ? report.player1ID : report.player2ID;
    const int64_t loserID = isFirstBest ? report.player2ID : report.player1ID;
    const std::string winner = plain(isFirstBest ? report.player1Name : report.player2Name);
    const std::string loser = plain(isFirstBest ? report.player2Name : report.player1Name);
    if (report.isBye())
        return format(text("FACTION_BYE_MSG"), winner, report.gold) + reputationText(report, winnerID);
    const auto streak = state.reportedStreaks.find(loserID);
    const bool endsStreak = streak != state.reportedStreaks.end() && streak->second > 0;
    return format(endsStreak ? text("FACTION_END_MSG") : text("FACTION_BEAT_MSG"), winner, loser, report.streakCount,
                  report.gold) +
           reputationText(report, winnerID);
}

} // namespace

std::vector<StreakInfo> getTopNStreakPlayerInfoList(size_t n) {
    std::vector<StreakInfo> all;
    for (const auto& [id, streak] : state.streaks)
        all.push_back(streak);
    all = dataSort(std::move(all), &StreakInfo::streakCount, true);
    all.resize(std::min(n, all.size()));
    return all;
}

std::vector<PlayerInfo> getPlayerInfoList(LevelGroup group) {
    std::vector<PlayerInfo> all;
    for (const auto& [id, player] : state.players)
        if ((player.level < 40) == (group == BelowLevel40))
            all.push_back(player);
    return dataSort(std::move(all), &PlayerInfo::level);
}

const std::vector<std::string>& getTotalReports() { return totalReports; }
const std::vector<std::string>& getSelfReports() { return selfReports; }
void clearReport() {
    totalReports.clear();
    selfReports.clear();
    inspiration = {};
}

const Inspiration& getInspireValue() { return inspiration; }
void setInspireValue(int64_t status, int64_t value) {
    inspiration.status = status;
    if (status == 1)
        inspiration.value = value;
    events().dispatchEvent(RefreshInspireValue);
}
void setPlayerTotalReputation(int64_t reputation) { state.totalReputation = reputation; }

// --- What the server says

EventBus& events() {
    static EventBus bus;
    return bus;
}

void updateAllPlayerStreakInfo(BuffPacket& packet) {
    std::map<int64_t, StreakInfo> news;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        StreakInfo streak;
        streak.playerID = packet.ReadUInt64();
        streak.templateID = packet.ReadUInt16();
        streak.playerName = packet.ReadString();
        streak.streakCount = packet.ReadUInt16();
        news[streak.playerID] = streak;
    }
    for (const auto& [id, streak] : news)
        state.streaks[id] = streak;
    events().dispatchEvent(RefreshPlayerStreakInfo);
}

void updatePlayerList(BuffPacket& packet) {
    constexpr int64_t ADD = 1;
    const bool adds = packet.ReadUInt8() == ADD;
    packet.ReadUInt8();
    std::vector<PlayerInfo> players;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        PlayerInfo& player = players.emplace_back();
        player.playerID = packet.ReadUInt64();
        player.playerName = packet.ReadString();
        player.level = packet.ReadUInt16();
    }
    bool addsSelf = false;
    for (const PlayerInfo& player : players) {
        if (adds)
            state.players[player.playerID] = player;
        else
            state.players.erase(player.playerID);
        addsSelf = addsSelf || (adds && player.playerID == playerInfo::getPlayerID());
    }
    events().dispatchEvent(RefreshPlayerList, addsSelf);
}

void addReport(BuffPacket& packet) {
    const Report report = readReport(packet);
    const std::string words = textOf(report);
    totalReports.push_back(words);
    if (report.names(playerInfo::getPlayerID()))
        selfReports.push_back(words);
    events().dispatchEvent(AddReport, NewReport{report, words});
    if (report.result <= 1) {
        state.reportedStreaks[report.player1ID] = report.result == 0 ? report.streakCount : 0;
        state.reportedStreaks[report.player2ID] = report.result == 1 ? report.streakCount : 0;
    }
}

void release() { state = {}; }

} // namespace factionData
