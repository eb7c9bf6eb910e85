// Catching gifts, played with the arrows.
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/luck/grabGame/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/giftCatching.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::giftCatching, localserver::Reply;

namespace {

const Target START = picture("button_christmasStart_upSkin.png"), LEFT = picture("leftBtn.png"),
             RIGHT = picture("christmasactivitywindows/rightBtn.png"), CLOSE = picture("btnClose_upSkin.png"),
             ENTRY = picture("menuAddGrabGame_upSkin.png");

class GrabGame : public InCity {
  protected:
    void open() {
        player.tap(ENTRY);
        player.until(START);
    }
    void start() {
        player.tap(START);
        player.until(LEFT);
    }
    void leave() {
        player.tap(CLOSE);
        player.until(text("grab_Lable004"));
        player.tap("Sahkan");
        player.until(ENTRY);
    }
    size_t scores() const { return player.sent(kGrabGameScoreID).size(); }
};

TEST_F(GrabGame, CountsCaughtGiftsForTwoMinutesAndRanksTheScore) {
    open();
    player.save("gifts");
    start();
    EXPECT_TRUE(player.sees("Baki permainan: 2"));
    for (int i = 0; i < 10; ++i) {
        player.hold(i % 2 == 0 ? LEFT : RIGHT, 0.8);
        player.wait(1);
    }
    player.save("gifts-fall");
    player.until(START, 120);
    ASSERT_EQ(scores(), 1);
    const int64_t score = player.sent(kGrabGameScoreID)[0].ReadUInt32();
    EXPECT_GT(score, 0);
    EXPECT_EQ(score % 10, 0);
    EXPECT_TRUE(player.sees("Mata: " + std::to_string(score)));
    player.tap(CLOSE);
    open();
    EXPECT_TRUE(player.sees("Mata: 0"));
    player.tap("Kedudukan");
    player.until("Puspa"); // who is nowhere else
    EXPECT_TRUE(player.sees(std::to_string(score)));
    player.save("gifts-ranking");
    player.tap("Seri Ayu");
    player.until(text("Common_seeOther"));
}

TEST_F(GrabGame, GoesOnAfterAPauseWithTheTimeThatWasLeft) {
    open();
    start();
    player.wait(30);
    leave();
    player.wait(600);
    open();
    EXPECT_TRUE(player.sees("01:3") || player.sees("01:29"));
    start();
    EXPECT_EQ(player.sent(kGrabGameBeginID).size(), 1);
    player.wait(85);
    EXPECT_EQ(scores(), 0);
    player.until(START, 10);
    EXPECT_EQ(scores(), 1);
}

TEST_F(GrabGame, EndsWhileThePlayerIsAskedWhetherToLeave) {
    open();
    start();
    player.wait(118);
    player.tap(CLOSE);
    player.wait(5);
    EXPECT_EQ(scores(), 1);
    player.tap("Sahkan");
    open();
    player.tap(START);
    player.until(LEFT);
    EXPECT_EQ(player.sent(kGrabGameBeginID).size(), 2) << "a new run";
}

TEST_F(GrabGame, KeepsAScoreThatEndsOfflineUntilTheServerHasIt) {
    open();
    start();
    player.wait(118);
    player.server.dropConnections();
    player.wait(5);
    EXPECT_EQ(scores(), 0);
    for (int cuts = 0; cuts < 2; ++cuts) { // the second one finds it confirmed
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return scores() == 1; });
        player.wait(0.5);
        player.server.dropConnections();
    }
}

TEST_F(GrabGame, DoesNotCountWithAClockThatWasSetBack) {
    open();
    start();
    player.wait(5);
    engine::clock::setDeviceTime(engine::clock::deviceTime() - 3);
    player.until(text("grab_Lable011"));
    player.wait(3);
    EXPECT_FALSE(player.sees(picture("christmasscore_background.png")));
    EXPECT_EQ(scores(), 0);
}

TEST_F(GrabGame, BeginsOnlyWithTheServersLeave) {
    player.server.answer(kGrabGameBeginID, [](auto&) { return Reply(kGrabGameBeginID).u8(0); });
    open();
    player.tap(START);
    player.until(text("grab_Lable012"));
    EXPECT_FALSE(player.sees(LEFT));
    for (int64_t left : {0, 4}) {
        tell(Reply(kPlayerAbilityID).u8(1).u8(41).u16(left).u16(3).u32(0).u8(0));
        player.wait(2.1);
        player.tap(START);
        player.until(text("grab_Lable003"));
    }
    EXPECT_EQ(player.sent(kGrabGameBeginID).size(), 1);
}

TEST_F(GrabGame, TellsItsRules) {
    open();
    player.tap("Peraturan");
    player.until("Acara berlangsung");
    player.save("gifts-rules");
}

} // namespace
