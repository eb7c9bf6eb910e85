// The weekly ranking, opened as the events hub does.
#include "base/common/GameString.h"
#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/rankingData.h"
#include "client/contests/ranking/weeklyRankingWindow.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

class WeeklyRanking : public InCity {};

TEST_F(WeeklyRanking, ShowsTheFirstWeeklyOneThatRuns) {
    tell(Reply(PID_RANKING_QUERY_ACTIVE_RANKINGS_ID).u16(3).u16(1).u16(rankingData::Gold).u16(rankingData::Reputation));
    weeklyRankingWindow::showWeeklyRankingWindow();
    player.until("Tok Guru");
    player.save("weekly-ranking");
    EXPECT_TRUE(player.sees(picture("weeklyGoldRankingTitle.png")));
    EXPECT_EQ(player.sent(PID_RANKING_QUERY_RANKING_INFO_ID).back().ReadUInt16(), rankingData::Gold);
    player.tap("Tok Guru");
    player.until(text("MyClan_lookInfo"));

    tell(Reply(PID_RANKING_QUERY_ACTIVE_RANKINGS_ID).u16(1).u16(8));
    EXPECT_EQ(rankingData::getActiveWeeklyRankingID(), std::nullopt);
}

TEST_F(WeeklyRanking, RanksThePlayerByWhatHeHasWon) {
    localserver::purse.prestige = 9000;
    weeklyRankingWindow::showWeeklyRankingWindow();
    player.until("Tok Guru");
    EXPECT_EQ(player.count("9000"), 2) << "his own, and the second place";
}

TEST_F(WeeklyRanking, NamesInstancesAndEndsAfterFivePlaces) {
    player.server.answer(PID_RANKING_QUERY_RANKING_INFO_ID, [](auto&) {
        Reply reply(PID_RANKING_QUERY_RANKING_INFO_ID);
        reply.u16(rankingData::Stage).u32(1).u32(12).u32(1).u16(12);
        for (int64_t rank = 1; rank <= 12; ++rank)
            reply.u32(rank)
                .u64(7, rank == 1 ? localserver::OWN_PLAYER : rank)
                .text("Orang-" + std::to_string(rank))
                .u16(0)
                .u32(rank == 2 ? 54321 : 2);
        return reply;
    });
    weeklyRankingWindow::showWeeklyRankingWindow();
    player.until("Orang-5");
    EXPECT_FALSE(player.sees("Orang-6"));
    EXPECT_TRUE(player.sees("Sawah Terbiar")); // how far the player is
    EXPECT_TRUE(player.sees("54321"));         // an instance that nobody knows
    player.tap("Orang-1");                     // himself
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("MyClan_lookInfo")));
}

} // namespace
