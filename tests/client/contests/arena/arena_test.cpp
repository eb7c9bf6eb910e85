// The arena, played from the city's reminders against the local server.
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/contests/arena/packetIds.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/captives.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using GEnum::EFunctionConfig::ArenaChallenge;
using localserver::arena, localserver::dailyLimit, localserver::OWN_PLAYER, localserver::Reply;

namespace {

const Target HEAD = picture("emptyAvatar_background.png"), CLOSE = picture("btnClose_upSkin.png");
const Target WON = picture("battle/win.png"), LOST = picture("you-lose_background.png");
constexpr int64_t HOUR = 3600, STRONG = 250;

class ArenaTest : public InCity {
  protected:
    void open() {
        player.tap(picture("leftList_upSkin.png"));
        player.tap(text("DailyActivity_Arena").substr(0, 10));
        player.until(HEAD);
    }
    std::string nameAt(size_t rank) const { return arena.ladder[rank].name; }
    Target headOf(const std::string& name) const { return Target(HEAD).beside(name); }
    void fightUntil(const Target& result) {
        player.tap(picture("skipFight.png"));
        player.until(result);
        player.save("arena-result");
        player.tap({30, 400});
        player.until(text("Arena_FightTip"));
        player.wait(1);
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
};

TEST_F(ArenaTest, WhoWinsTakesHisRivalsPlaceAndMeetsNewOnes) {
    open();
    player.save("arena");
    EXPECT_EQ(player.count(HEAD), 5);
    EXPECT_TRUE(player.sees(format(text("Arena_RewardRank"), 42)));
    const int64_t beaten = arena.ladder[37].id;
    player.tap(headOf(nameAt(37)));
    fightUntil(WON);
    player.save("arena-won");
    EXPECT_TRUE(localserver::jail.find(beaten)) << "whom he may take captive now";
    EXPECT_TRUE(player.sees(format(text("Arena_RewardRank"), 38)));
    EXPECT_TRUE(player.sees(format(text("Helper_taskChanllange"), 9)));
    EXPECT_TRUE(player.sees(text("Arena_RankUpTo") + "38"));
    EXPECT_EQ(player.count(HEAD), 5);
    EXPECT_TRUE(player.sees(nameAt(17)));

    // They may be slow to come.
    const auto rivals = localserver::preparedAnswers().at(kRefreshArenaListID);
    player.server.answer(kRefreshArenaListID, [](auto&) { return localserver::Replies{}; });
    player.tap(headOf(nameAt(29)));
    fightUntil(WON);
    native::BuffPacket request;
    tell(rivals(request).front());
    player.wait(1);
    EXPECT_EQ(player.count(HEAD), 5);
    EXPECT_TRUE(player.sees(nameAt(26)));
    EXPECT_EQ(arena.ownRank(), 29);
    EXPECT_EQ(player.sent(kArenaChallengeID).size(), 2);
}

// Somebody has taken the player's place, and with the place he has other rivals.
TEST_F(ArenaTest, ATapJustAsTheRivalsChangeFightsNobody) {
    open();
    const engine::Vec2 first = player.find(headOf(nameAt(37)))->toScreen().apply({20, 20});
    std::swap(arena.ladder[arena.ownRank()], arena.ladder[arena.ownRank() + 1]);
    tell(Reply(kArenaNotifyID).text("A").u32(42));
    player.until(nameAt(38));
    player.tapQuickly(first, 1);
    player.wait(1);
    EXPECT_TRUE(player.sent(kArenaChallengeID).empty());
    player.tap(first);
    EXPECT_EQ(player.sent(kArenaChallengeID).size(), 1);
}

// They glide in, and the finger that comes down on them meanwhile doesn't hold them up.
TEST_F(ArenaTest, ATapDuringTheirEntryLeavesNoRivalOutside) {
    open();
    const Vec2 strip = player.find(headOf(nameAt(37)))->toScreen().apply({20, 20});
    player.tap(headOf(nameAt(37)));
    player.tap(picture("skipFight.png"));
    player.until(WON);
    player.tap({30, 400});
    player.until(text("Arena_FightTip"));
    player.tapQuickly(strip, 1);
    player.wait(1);
    EXPECT_EQ(player.count(HEAD), 5);
}

TEST_F(ArenaTest, TheNextChallengeIsPossibleAfterEveryEnd) {
    arena.ladder[37].level = STRONG;
    open();
    const std::string rival = nameAt(37);
    player.tap(headOf(rival));
    fightUntil(LOST);
    player.save("arena-resting");
    EXPECT_TRUE(player.sees(text("Arena_RankStay")));
    player.tap(headOf(rival));
    player.until(text("Common_cdColdDown"));
    untilNoticesPass();
    player.tap(picture("butCD_upSkin.png"));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Helper_taskChanllange"), 9));

    const auto played = localserver::preparedAnswers().at(kArenaChallengeID);
    player.server.answer(kArenaChallengeID, [](auto&) { return Reply(kArenaChallengeID).u8(1); }); // refused
    const size_t lists = player.sent(kRefreshArenaListID).size();
    player.tap(headOf(rival));
    player.until(text("Fight_Refused"), 8);
    EXPECT_EQ(player.sent(kRefreshArenaListID).size(), lists + 1) << "he may stand elsewhere by now";
    untilNoticesPass();
    player.server.answer(kArenaChallengeID, played);
    player.tap(headOf(rival));
    fightUntil(LOST);
    EXPECT_EQ(player.sent(kArenaChallengeID).size(), 3);
}

TEST_F(ArenaTest, ChallengesRunOutAndAreBought) {
    open();
    arena.challenges = 0;
    tell(dailyLimit(ArenaChallenge, 0, 10, 600));
    EXPECT_FALSE(player.sees(picture("butCD_upSkin.png"))); // nobody pays to end that rest
    EXPECT_TRUE(player.sees(format(text("Helper_taskChanllange"), 0)));
    player.tap(headOf(nameAt(37)));
    player.until(text("Arena_AllChallengeDone"));
    untilNoticesPass();

    player.tap(text("Arena_AddTimes1"));
    player.until(format(text("Arena_addCD"), 10));
    EXPECT_TRUE(player.sees(text("Arena_RecentCTimes"))) << "which it has to wait for";
    tell(dailyLimit(ArenaChallenge, 0, 10));
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Helper_taskChanllange"), 1));
    player.wait(0.4);
    player.tap(text("Arena_AddTimes1")); // it doesn't ask again
    player.until(format(text("Helper_taskChanllange"), 2));

    playerInfo::setLongBi(29); // the third costs 30
    player.tap(text("Arena_AddTimes1"));
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(player.sent(kPlusArenaChallengeTimesID).size(), 2);
    EXPECT_TRUE(player.sent(kArenaChallengeID).empty());
}

TEST_F(ArenaTest, TheHeroesAreListedByTens) {
    std::swap(arena.ladder[0], arena.ladder[arena.ownRank()]);
    localserver::household.teach(1'000'000);
    open();
    player.tap(text("Arena_arenaHeroList"));
    player.until(nameAt(0));
    player.save("arena-heroes");
    EXPECT_TRUE(player.sees(std::to_string(localserver::playerLevel())));
    EXPECT_TRUE(player.sees(nameAt(9)));
    EXPECT_FALSE(player.sees(nameAt(10)));
    player.swipe({600, 400}, {-300, 0});
    player.until(nameAt(19));
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees(nameAt(19)));
    player.tap(text("formationwindowtitle"));
    player.wait(0.5);
    player.save("arena-formation");
}

Reply list(int64_t rank, int64_t nextAward) {
    return Reply(kRefreshArenaListID).u32(rank).u8(0).u8(0).u32(rank).u32(nextAward);
}

TEST_F(ArenaTest, SaysWhatARankEarnsAndWhen) {
    open();
    const struct {
        int64_t hours;
        std::string day;
    } cases[] = {{-1, text("Arean_Today")},    {19, text("Arean_Today")},    {21, text("Arean_Tomorrow")},
                 {45, text("Arean_Acquired")}, {69, text("Arean_ThreeDay")}, {73, ""}};
    for (const auto& [hours, day] : cases) {
        tell(list(14, ServerTime::getServerTime() + hours * HOUR));
        // The fifth place of a row that begins with 500 prestige and 40000 gold.
        EXPECT_TRUE(player.sees("38800 emas dan 480 prestij"));
        for (const auto& other : cases)
            EXPECT_EQ(!other.day.empty() && player.sees(other.day), !day.empty() && other.day == day)
                << other.day << ", in " << hours << " hours";
    }
    EXPECT_EQ(playerInfo::getArenaRanking(), 15);
    EXPECT_EQ(player.count(HEAD), 0);
    tell(list(99999999, 0));
    EXPECT_TRUE(player.sees(format(text("Arena_RewardRank"), "-"))) << "he has no place yet";
}

TEST_F(ArenaTest, TheAwardOfThePlaceWaitsInTheCity) {
    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::ReceiveReward));
    player.tap(picture("butAward4_upSkin.png"));
    player.until("30700 emas dan 345 prestij");
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 30700);
}

TEST_F(ArenaTest, TheHistorySaysWhoHasWonAndWhereThatLed) {
    const struct {
        int64_t by, result;
        std::string words, icon;
    } cases[] = {{OWN_PLAYER, 0, text("Arena_GetWin") + text("Arena_RankUpTo") + "7", "iconUpBG_background.png"},
                 {500, 0, text("Arena_YouLost") + text("Arena_RankDownTo") + "7", "iconDownBG_background.png"},
                 {OWN_PLAYER, 1, text("Arena_YouLost") + text("Arena_RankStay"), "iconRemainBG_background.png"},
                 {500, 1, text("Arena_GetWin") + text("Arena_RankStay"), "iconRemainBG_background.png"}};
    open();
    const size_t asked = player.sent(kRefreshArenaListID).size();
    for (const auto& [by, result, words, icon] : cases) {
        const int64_t of = by == OWN_PLAYER ? 500 : OWN_PLAYER;
        tell(Reply(kArenaPersonalInfoID)
                 .u16(1)
                 .u8(1)
                 .u32(ServerTime::getServerTime() - 125)
                 .u64(7, by)
                 .text("<u>A</u>")
                 .u64(7, of)
                 .text("<u>A</u>")
                 .u8(result)
                 .u32(7)
                 .text("")
                 .u32(0));
        EXPECT_TRUE(player.sees(words)) << words;
        EXPECT_TRUE(player.sees(picture(icon))) << icon;
        EXPECT_TRUE(player.sees("<u>A</u>"));
        EXPECT_TRUE(player.sees("2 minit lalu"));
    }
    EXPECT_EQ(player.sent(kRefreshArenaListID).size(), asked); // none of them follows a challenge from here
    tell(Reply(kArenaNotifyID).text("A").u32(7));
    EXPECT_EQ(player.sent(kRefreshArenaListID).size(), asked + 1);
}

} // namespace
