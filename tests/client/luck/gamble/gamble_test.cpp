// The roulette, opened from the city's menu: one draw against the local server, the others as a test tells them.
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/luck/gamble/RouletteRing.h"
#include "client/luck/gamble/gambleData.h"
#include "client/luck/gamble/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/roulette.h"
#include "support/city.h"
#include "support/widgetStage.h"

#include <numeric>

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target DRAGON = Target("X35"), GREEN = picture("greenBtn_upSkin.png");
enum Phase : int64_t { None = 0, Bet = 1, Wait = 2, Lottery = 3, Result = 4 };

class Gamble : public InCity {
  protected:
    void open() {
        player.tap(picture("menuAddGamble_upSkin.png"));
        player.until("Masa bertaruh", 60);
    }
    // Opens it at the start of a draw whose phases the test tells.
    void openScripted() {
        player.server.answer(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS, [](auto&) { return localserver::Replies{}; });
        player.tap(picture("menuAddGamble_upSkin.png"));
        player.wait(0.5);
        tellPhase(Bet, 20);
    }
    void tellPhase(Phase phase, int64_t left) {
        Reply reply(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS);
        reply.u8(phase).u8(left);
        if (phase >= Lottery)
            reply.u8(8).u8(0);
        if (phase == Result)
            reply.i32(0).i32(-5);
        tell(reply);
    }
    size_t bets() const { return player.sent(PID_GAMBLE_BET).size(); }
};

TEST_F(Gamble, TakesPartInADrawOverASlowLine) {
    player.server.strictness.delay = 3;
    localserver::roulette.rounds = {{.time = "kelmarin"}};
    player.tap(picture("menuAddGamble_upSkin.png"));
    player.tap("Rekod saya");
    player.until("kelmarin");
    engine::pushScene(engine::Scene::create()); // as a battle does
    player.server.push(Reply(PID_GAMBLE_MY_BET_INFO).u8(0));
    player.wait(4);
    EXPECT_FALSE(engine::topWindow());
    engine::popScene();
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Masa bertaruh", 60);
    player.tap(GREEN);
    player.until(text("GAMBLE_BET_SUCCESS"), 60);
}

TEST_F(Gamble, ItsTimeRunsWhileThePhoneHangs) {
    openScripted();
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 10);
    player.wait(1);
    EXPECT_TRUE(player.sees("08") || player.sees("09"));
    player.server.forgetReceived();
    player.until([&] { return !player.sent(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS).empty(); });
    EXPECT_TRUE(player.sees("05")) << "it is compared with the server's at each fifth second";
}

TEST_F(Gamble, PaysOneDrawFromTheFirstChipToTheResult) {
    newFunction::insertGuideFunList(GEnum::EFunctionId::GambleGoldBetID_94);
    open();
    player.save("roulette");
    player.tap(picture("50DGChip_background.png"));
    player.tap(DRAGON);
    player.tap(GREEN);
    player.tap(picture("toggleChip_upSkin.png"));
    player.tap(picture("10KGoldChip_backgound.png"));
    player.tap(GREEN);
    player.save("roulette-bets");
    const int64_t coins = playerInfo::getLongBi(), gold = playerInfo::getCopperCoin();
    player.until("Taruhan anda diterima", 40);
    EXPECT_EQ(playerInfo::getLongBi(), coins - 100);
    EXPECT_EQ(playerInfo::getCopperCoin(), gold - 10'000);

    player.until("Cabutan berjalan", 20);
    player.wait(3);
    player.save("roulette-turns");
    EXPECT_TRUE(localserver::roulette.rounds.empty()) << "his purse would tell what is drawn";
    player.until("Keputusan cabutan", 20);
    player.save("roulette-result");
    ASSERT_EQ(localserver::roulette.rounds.size(), 1);
    const auto& round = localserver::roulette.rounds[0];
    EXPECT_EQ(playerInfo::getLongBi(), coins - 100 + round.longBi);
    EXPECT_EQ(playerInfo::getCopperCoin(), gold - 10'000 + round.gold);

    player.tap("Rekod saya");
    player.until("Menang");
    player.save("roulette-own-bets");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap("Pemain lain");
    player.until("bertaruh");
    player.save("roulette-others");
}

TEST_F(Gamble, PaysAlsoWhoHasLeftTheTable) {
    localserver::roulette.open = localserver::Roulette::Round{}; // of an earlier draw
    player.server.letThingsHappen();
    EXPECT_EQ(localserver::roulette.rounds.size(), 1);
}

TEST_F(Gamble, SendsTheStakesOfADrawOnce) {
    openScripted();
    player.tap(DRAGON);
    tellPhase(Bet, 15);
    EXPECT_EQ(bets(), 0);
    tellPhase(Wait, 5);
    tellPhase(Wait, 4);
    ASSERT_EQ(bets(), 1);
    auto bet = player.sent(PID_GAMBLE_BET)[0];
    for (int64_t field : {1, 1, 8}) // one, on a symbol, the dragon
        EXPECT_EQ(bet.ReadUInt8(), field);
    EXPECT_EQ(bet.ReadUInt32(), 5);
    EXPECT_EQ(bet.ReadUInt32(), 0);

    tellPhase(Bet, 20); // the next one; its predecessor's end got lost
    tellPhase(Wait, 5);
    EXPECT_EQ(bets(), 1);
}

TEST_F(Gamble, TakesChipsBackThatWereNeverPlaced) {
    openScripted();
    player.tap(DRAGON);
    tellPhase(Lottery, 8);
    EXPECT_TRUE(player.sees("tidak diterima"));
    EXPECT_EQ(player.count(picture("5DGChip_background.png")), 1) << "only the one to choose";
    EXPECT_EQ(bets(), 0);
}

TEST_F(Gamble, PlacesNoChipsInADrawThatTheyWereNotLaidFor) {
    openScripted();
    for (const Phase phase : {Bet, Wait}) {
        player.tap(DRAGON);
        engine::clock::setDeviceTime(engine::clock::deviceTime() + 600); // the phone has slept
        tellPhase(phase, 5);
        EXPECT_TRUE(player.sees("tidak diterima"));
        player.wait(3); // until the notice has gone
    }
    EXPECT_EQ(bets(), 0);
}

TEST_F(Gamble, ShowsNoChipsInADrawThatThePhoneHasSleptInto) {
    openScripted();
    player.tap(DRAGON);
    tellPhase(Wait, 5);
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 600);
    tellPhase(Wait, 5);
    EXPECT_EQ(player.count(picture("5DGChip_background.png")), 1) << "only the one to choose";
    EXPECT_EQ(bets(), 1);
}

TEST_F(Gamble, RefusesChipsBeyondThePurse) {
    localserver::purse.dragonCoins = 120;
    for (Reply& change : localserver::household.tell())
        tell(change);
    openScripted();
    player.tap(picture("100DGChip_background.png"));
    player.tap(DRAGON);
    player.tap(picture("20DGChip_background.png"));
    player.tap(DRAGON);
    EXPECT_TRUE(player.sees("120"));
    player.tap(picture("5DGChip_background.png"));
    player.tap("X15");
    player.until(text("Common_tipLongBiNoEnough"));
    tellPhase(Wait, 5);
    auto bet = player.sent(PID_GAMBLE_BET).at(0);
    EXPECT_EQ(bet.ReadUInt8(), 1);
}

TEST_F(Gamble, ShowsEachResultOnce) {
    openScripted();
    const size_t dragons = player.count(picture("gamble/dragon.png"));
    tellPhase(Result, 1);
    const size_t withResult = player.count(picture("gamble/dragon.png"));
    tellPhase(Result, 0);
    tellPhase(Result, 0);
    EXPECT_EQ(player.count(picture("gamble/dragon.png")), withResult);
    EXPECT_NE(withResult, dragons);
}

TEST_F(Gamble, LeavesAtOnceWhenItIsClosed) {
    player.server.answer(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS,
                         [](auto&) { return Reply(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS).u8(0).u8(0); });
    player.tap(picture("menuAddGamble_upSkin.png"));
    player.until(text("GAMBLE_FUNCTION_NOT_OPEN"));
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_FALSE(player.sees(picture("skull.png")));
    auto toggles = player.sent(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS);
    ASSERT_EQ(toggles.size(), 2);
    EXPECT_EQ(toggles[1].ReadUInt8(), 1);
}

TEST_F(Gamble, KeepsTheLatestBetsOfOthersUntilAnotherPlayerComes) {
    openScripted();
    const size_t guests = gambleData::getOtherPlayerBetInfo().size();
    for (int i = 1; i <= 60; ++i) {
        tell(Reply(PID_GAMBLE_OTHER_PLAYER_BET_INFO).u8(1).text(std::to_string(i)).u64(7, 201).u32(0).u32(5));
        EXPECT_EQ(gambleData::getOtherPlayerBetInfo().size(), std::min<size_t>(50, guests + static_cast<size_t>(i)));
    }
    EXPECT_EQ(gambleData::getOtherPlayerBetInfo().back().playerName, "60");
    forgetPlayer();
    EXPECT_TRUE(gambleData::getOtherPlayerBetInfo().empty());
}

TEST(LightRun, EndsOnTheTargetAsFastAsTheLotteryNeeds) {
    const struct {
        int64_t start, target, left;
        size_t moves;
        double seconds;
    } cases[] = {{4, 4, 10, 160, 8.0},  // five whole rounds
                 {4, 3, 10, 191, 9.03}, // and nearly one more
                 {0, 31, 6, 70, 5.0},   // joined late
                 {0, 31, 5, 19, 1.9},   // only the end of it
                 {9, 20, 1, 0, 0}};
    for (const auto& one : cases) {
        const auto run = roulette::lightRun(one.start, one.target, one.left);
        EXPECT_EQ(run.last() % 32, one.target);
        EXPECT_EQ(run.stays.size(), one.moves);
        EXPECT_NEAR(std::accumulate(run.stays.begin(), run.stays.end(), 0.0), one.seconds, 0.01) << one.left;
    }
}

TEST(LightRun, StaysOnTheRingInALongerLottery) {
    WidgetStage stage;
    RouletteRing ring;
    ring.startLottery(roulette::ringCells().front(), 12);
    EXPECT_GE(ring.children().back()->position().y, 0);
}

} // namespace
