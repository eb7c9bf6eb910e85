// What the phones' own leaderboards and achievements hear of a player.
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/gameAccess/gameCircle.h"
#include "client/channels/noInterface/iosRankInterface.h"
#include "native/settings.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>

namespace {

using native::phone::Platform;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not;

class Leaderboards : public InCity {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    void play(const char* store, Platform platform) {
        STORE = store;
        PLATFORM = static_cast<int64_t>(platform);
        phone->calls.clear();
    }
    static void receive(void (*reader)(BuffPacket&), localserver::Reply reply) {
        BuffPacket packet = reply.packet();
        reader(packet);
    }
    static std::string stored() { return Record::getString("unPassChengJiu"); }
};

TEST_F(Leaderboards, HearEachChangeInOneStoreOnly) {
    native::settings::set("leaderboards", "gold prestige power level");
    play("WEX", Platform::IPad);
    native::phone::Fields told;
    phone->answer("GameCenterInterface.saveScore", [&](const native::phone::Call& call) { told = call.fields; });
    playerInfo::setExpLevel(27);
    EXPECT_EQ(told, (native::phone::Fields{{"sort", "1"}, {"key", "grp.Leaderboard_004"}, {"value", "27"}}));
    play("WEX", Platform::Android);
    playerInfo::setExpLevel(28);
    EXPECT_THAT(phone->calls, ElementsAre(HasSubstr("setWinData(level, 28)")));
    play("KL", Platform::Android);
    playerInfo::setExpLevel(29);
    iosRankInterface::openRankWindows();
    EXPECT_TRUE(phone->calls.empty());

    play("WEX", Platform::Android);
    iosRankInterface::openRankWindows();
    player.until(text("Reputation_Rank"));
    player.save("leaderboards");
    player.tap(text("Reputation_Rank"));
    EXPECT_THAT(phone->calls, ElementsAre(HasSubstr("OpenLeaderboard(prestige)")));
}

TEST_F(Leaderboards, OfTheAmazonEditionHearTheLatestValueInTurn) {
    play("AMAZON_WEX", Platform::Android);
    for (int64_t gold : {10, 20, 30})
        gameCircle::addCircleRank(1, gold);
    player.wait(21);
    EXPECT_THAT(phone->calls, ElementsAre(HasSubstr("submitScore(Leaderboard_001, 30")));
}

TEST_F(Leaderboards, AchievementsKeepTheirNewestPercentage) {
    play("KL", Platform::Android);
    receive(gameCircle::receiveAchievementReached, localserver::Reply(0).u16(7));
    EXPECT_EQ(stored(), "");
    play("AMAZON_WEX", Platform::Android);
    Record::setString("unPassChengJiu", R"([{"chengJiuId":"level_10","chengJiuVal":10},
                                            {"chengJiuId":"level_10","chengJiuVal":20}])"); // by an older client
    receive(gameCircle::receiveAchievementReached, localserver::Reply(0).u16(7));
    EXPECT_THAT(stored(), HasSubstr(R"("level_10","chengJiuVal":20)"));
    receive(gameCircle::receiveAchievementReached, localserver::Reply(0).u16(123));
    const struct {
        int64_t value;
        const char* kept;
    } CASES[]{{5, R"({"chengJiuId":"level_10","chengJiuVal":50})"},
              {10, R"({"chengJiuId":"level_30","chengJiuVal":33})"},
              {30, R"({"chengJiuId":"level_50","chengJiuVal":60})"},
              {99, R"({"chengJiuId":"level_50","chengJiuVal":100})"}};
    for (const auto& [value, kept] : CASES) {
        receive(gameCircle::receiveAchievementValChange, localserver::Reply(0).u16(1).u32(value));
        EXPECT_THAT(stored(), HasSubstr(kept));
    }
    EXPECT_THAT(stored(), HasSubstr("Achievement_007"));
    EXPECT_THAT(stored(), HasSubstr("Achievement_0123"));
    EXPECT_THAT(stored(), Not(HasSubstr(R"("chengJiuVal":60)")));
}

} // namespace
