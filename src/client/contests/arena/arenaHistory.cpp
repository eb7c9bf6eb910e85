#include "client/contests/arena/arenaHistory.h"

#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/kit/timeAgo.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/arena/arenaData.h"

using arenaData::ChallengeHistory;

namespace {

constexpr float ROW_GAP = 10;

bool isByPlayer(const ChallengeHistory& history) { return history.challengePID == playerInfo::getPlayerID(); }

std::string whoOf(const ChallengeHistory& history) {
    return timeAgo(ServerTime::getServerTime() - history.time, text("Arena_RightNow")) + ": " +
           (isByPlayer(history) ? text("Arena_YouChallenge") + plain(history.beChallengedPName)
                                : plain(history.challengePName) + text("Arena_ChallengeYou"));
}

struct Outcome {
    std::string words;
    const char* icon;
};
Outcome outcomeOf(const ChallengeHistory& history) {
    const bool isWon = history.isWonByChallenger() == isByPlayer(history);
    const std::string& result = isWon ? text("Arena_GetWin") : text("Arena_YouLost");
    if (!history.isWonByChallenger())
        return {result + text("Arena_RankStay"), "ui/arena/iconRemainBG_background.png"};
    const std::string rank = std::to_string(history.rankChange);
    return isWon ? Outcome{result + text("Arena_RankUpTo") + rank, "ui/arena/iconUpBG_background.png"}
                 : Outcome{result + text("Arena_RankDownTo") + rank, "ui/arena/iconDownBG_background.png"};
}

// In one line, or in two where it is long.
Ref<Node> rowOf(const ChallengeHistory& history, float width) {
    constexpr float ONE_LINE = 520, GAP = 12, INDENT = 24, ICON = 24;
    auto who = HyperLable::create(whoOf(history));
    const Outcome outcome = outcomeOf(history);
    auto words = HyperLable::create(outcome.words);
    const bool isOneLine = who->width() + words->width() <= ONE_LINE;
    const float second = isOneLine ? 0 : words->height();
    const float x = isOneLine ? who->width() + GAP : INDENT;

    auto row = native::ZQDataListItem::create();
    row->setContentSize(width, who->height() + second + ROW_GAP);
    row->put(who, {0, second + ROW_GAP / 2});
    row->put(words, {x, ROW_GAP / 2});
    auto icon = engine::Sprite::create(outcome.icon);
    icon->setScale(ICON / icon->height());
    row->put(icon, {x + words->width() + GAP / 2, (ROW_GAP + words->height()) / 2}, {.anchor = {{0, 0.5F}}});
    return row;
}

} // namespace

namespace arenaHistory {

Ref<native::ZQDataList> createList(Size view) {
    auto list = native::ZQDataList::create(view, {view.width, 30}, false);
    list->setVerticalFillOrder(true);
    return list;
}

void show(native::ZQDataList& list) {
    const auto& histories = arenaData::getPersonArenaInfo().challengeHistories;
    list.removeAll();
    for (auto history = histories.rbegin(); history != histories.rend(); ++history)
        list.addDataItem(rowOf(*history, list.width()));
    list.reloadData();
}

} // namespace arenaHistory
