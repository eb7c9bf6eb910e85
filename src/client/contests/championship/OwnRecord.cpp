#include "client/contests/championship/OwnRecord.h"

#include "base/common/GameString.h"
#include "base/lib/format.h"
#include "client/contests/championship/Contest.h"

namespace {

// The eliminations come first: those of the king list and of the silver list, or the one between servers.
enum Stage : int64_t { FirstElimination, SilverElimination, FirstRound };

int64_t stageOf(const Contest& contest, const OwnMatch& match) {
    if (!contest.terms.isBetweenServers)
        return match.gameType;
    return match.gameType == 0 ? match.round + 1 : FirstElimination;
}

} // namespace

OwnRecord::OwnRecord(const Contest& contest, const std::vector<OwnMatch>& matches)
    : contest_(contest) {
    std::optional<int64_t> stage;
    int64_t number = 0;
    for (const OwnMatch& match : matches) {
        if (stageOf(contest, match) != stage) {
            stage = stageOf(contest, match);
            losses_[*stage] = number = 0;
        }
        losses_[*stage] += match.isWon ? 0 : 1;
        names_.push_back(format(contest.terms.isBetweenServers ? text("CrossServerCS_RoundString", *stage)
                                                               : text("Championship_RoundString", *stage),
                                ++number));
    }
}

bool OwnRecord::isBeatenIn(int64_t stage) const {
    constexpr int64_t IN_ELIMINATION = 5, IN_ROUND = 3;
    const bool isElimination =
        stage == FirstElimination || (stage == SilverElimination && !contest_.terms.isBetweenServers);
    auto losses = losses_.find(stage);
    return losses != losses_.end() && losses->second >= (isElimination ? IN_ELIMINATION : IN_ROUND);
}

std::string OwnRecord::summary(const OwnStanding& now) const {
    if (contest_.controller.getPhase() > ContestController::TOP1)
        return "";
    return contest_.terms.isBetweenServers ? betweenServers(now) : onThisServer(now);
}

// Who is beaten in the king list's elimination goes on in the silver list's.
std::string OwnRecord::onThisServer(const OwnStanding& now) const {
    const std::string& eliminated = text("Championship_HasedElimination");
    if (now.gameType == FirstElimination)
        return isBeatenIn(FirstElimination) ? eliminated
                                            : format(text("Championship_NowKingOning"), now.round, now.remainNum);
    if (now.gameType == SilverElimination && losses_.contains(SilverElimination))
        return isBeatenIn(SilverElimination) ? eliminated
                                             : format(text("Championship_NowSliverOning"), now.round, now.remainNum);
    for (int64_t stage = FirstRound; stage <= now.gameType; ++stage)
        if (isBeatenIn(stage))
            return eliminated;
    const int64_t list = now.gameType == SilverElimination || !isBeatenIn(FirstElimination) ? 0 : 1;
    return text("Championship_UptoList", list) +
           text("Championship_OnPlayer", std::max<int64_t>(now.gameType, FirstRound));
}

std::string OwnRecord::betweenServers(const OwnStanding& now) const {
    for (const auto& [stage, losses] : losses_)
        if (isBeatenIn(stage))
            return text("Championship_HasedElimination");
    const int64_t phase = contest_.controller.getPhase();
    if (phase == ContestController::Elimin)
        return format(text("CrossServerCS_NowOning"), now.remainNum);
    if (names_.empty())
        return text("Championship_NoJoinGame");
    return text("CrossServerCS_HavePromotion") + text("Championship_GameRound", phase);
}
