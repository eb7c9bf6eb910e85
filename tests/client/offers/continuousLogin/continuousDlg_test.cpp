#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/MainScene.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "localserver/answers/household.h"
#include "support/city.h"

using localserver::Reply;

namespace {

class ContinuousDlgTest : public InCity {
  protected:
    static Reply notice(int64_t days) { return Reply(NetPacketID::kIssueRewardNotice).u16(days); }
    size_t ticks() { return player.count(picture("ui/continuousLogin/tick.png")); }
};

TEST_F(ContinuousDlgTest, TicksTheDaysOfTheWeekAndNamesTheReward) {
    struct {
        int64_t days;
        size_t ticks;
        const char* reward;
    } cases[] = {{3, 3, "20 stamina"}, {9, 2, "20 syiling naga"}, {14, 7, "100 jiwa tempur"}};
    for (auto& expected : cases) {
        tell(notice(expected.days));
        EXPECT_EQ(ticks(), expected.ticks);
        EXPECT_FALSE(player.sees("berturut-turut! Ganjaran"));
        player.until(format("Hari ke-%d berturut-turut! Ganjaran anda: %s", expected.days, expected.reward), 1.5);
        player.tap("Sahkan");
    }
}

TEST_F(ContinuousDlgTest, ComesOnceWithEachLogin) {
    const int64_t gold = localserver::purse.gold;
    player.server.letThingsHappen();
    player.wait(0.2);
    EXPECT_EQ(ticks(), 1);
    EXPECT_EQ(localserver::purse.gold, gold + 5000);
    player.tap(picture("smallClose_downSkip.png"));
    player.server.letThingsHappen();
    player.wait(0.2);
    EXPECT_EQ(ticks(), 0);
}

TEST_F(ContinuousDlgTest, SaysNothingMoreOnceItIsClosed) {
    tell(notice(2));
    tell(notice(4)); // in place of the first
    EXPECT_EQ(ticks(), 4);
    player.tap(picture("smallClose_downSkip.png"));
    EXPECT_EQ(ticks(), 0);
    player.wait(2);
    EXPECT_FALSE(player.sees("Ganjaran anda"));
}

TEST_F(ContinuousDlgTest, WaitsForTheNextCity) {
    engine::pushScene(engine::Scene::create());
    tell(notice(5));
    player.wait(2);
    EXPECT_EQ(ticks(), 0);
    engine::popScene();
    MainScene::replaceScene();
    player.wait(0.2);
    EXPECT_EQ(ticks(), 5);
}

TEST_F(ContinuousDlgTest, LeavesANewPlayerToTheStory) {
    FightDemoPlayer::setState(1);
    tell(notice(1));
    EXPECT_EQ(ticks(), 0);
    FightDemoPlayer::setState(0);
    MainScene::replaceScene();
    player.until([this] { return ticks() == 1; });
}

} // namespace
