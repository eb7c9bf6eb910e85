// The new events, played from the city's menu against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/offers/eventNew/EventNewData.h"
#include "client/offers/eventNew/packetIds.h"
#include "localserver/answers/timedEvents.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target ENTRY = picture("menuAddEventNew_upSkin.png");
const Target WAITS = picture("eventNew/claim.png");
constexpr double NOTICE = 2.5; // until it has gone

class NewEvents : public InCity {
  protected:
    void open() {
        player.tap(ENTRY);
        player.until("Acara Baharu");
        player.wait(0.5);
    }
    void open(const std::string& event) {
        open();
        player.tap(event);
        player.wait(0.5);
    }
    size_t picks() { return player.sent(kEventNewPickID).size(); }
};

TEST_F(NewEvents, GiveEachRewardOnce) {
    open();
    player.save("newEvents");
    EXPECT_TRUE(player.sees("1/4"));
    tell(Reply(kEventNewListID).u32(1).u32(42).u8(0)); // says nothing of the others
    const int64_t gold = playerInfo::getCopperCoin();
    const Target first = Target("Tuntut").beside("640/100");
    player.tapQuickly(first);
    player.until(text("AWARD_RECEIVE_SUCCESS"));
    player.until("Dituntut");
    EXPECT_EQ(picks(), 1);
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 20'000);
    EXPECT_EQ(player.count(WAITS), 4) << "there is another reward";

    player.wait(NOTICE);
    player.tap(Target("Tuntut").beside("640/500"));
    player.until([&] { return player.count(WAITS) == 3; }); // and the event has no more
}

TEST_F(NewEvents, SellForTheRightMoneyAfterAQuestion) {
    open("Jualan Kilat");
    player.save("newEventsSale");
    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(Target("Beli").beside("15000 Emas"));
    player.until("15000 Syiling Emas?");
    player.tap("Batal");
    player.wait(0.5);
    EXPECT_EQ(picks(), 0);
    player.tap(Target("Beli").beside("15000 Emas"));
    player.tap("Sahkan");
    player.until("Dibeli");
    EXPECT_EQ(playerInfo::getCopperCoin(), gold - 15'000);

    player.wait(NOTICE);
    playerInfo::setLongBi(279);
    player.tap(Target("Beli").beside("280 Syiling"));
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(picks(), 1);
}

TEST_F(NewEvents, ShowWhatHasNoRoomBehindAnArrow) {
    open("Jualan Kilat");
    EXPECT_FALSE(player.sees("20k"));
    player.tap(picture("boultRight.png"));
    player.until("20k");
    EXPECT_TRUE(player.sees("1.5k"));
    player.tap("20k");
    player.until("Syiling Emas"); // its tip
    player.tap(picture("boultRight.png"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees("20k"));
}

TEST_F(NewEvents, RefundAShareOfWhatWasRecharged) {
    localserver::timedEvents.recharged = 985;
    open("Pulangan Isi Semula");
    player.save("newEventsRefund");
    EXPECT_TRUE(player.sees(Target("98").beside("985/100")));
    EXPECT_TRUE(player.sees(Target("100").beside("985/1000"))) << "not reached: as the table says";
    const int64_t coins = playerInfo::getLongBi();
    player.tap(Target("Tuntut").beside("985/100"));
    player.until("Dituntut");
    EXPECT_EQ(playerInfo::getLongBi(), coins + 98);
    EXPECT_TRUE(player.sees(Target("98").beside("985/100")));
}

TEST_F(NewEvents, StayToBePickedAfterARefusal) {
    player.server.answer(kEventNewPickID,
                         [](auto&) { return Reply(kEventNewPickID).u8(0).u32(41).u32(1); }); // the bag is full
    open();
    player.tap(Target("Tuntut").beside("640/100"));
    player.until(text("Signin_Acquire_Fail"));
    player.wait(NOTICE);
    player.tap(Target("Tuntut").beside("640/100"));
    player.wait(1);
    EXPECT_EQ(picks(), 2);
}

TEST_F(NewEvents, CallThePlayerUntilHeHasLookedAndWhileARewardWaits) {
    constexpr int64_t WINS = 42, LONG_OVER = 44, UNKNOWN = 999;
    auto list = [](int64_t event, int64_t state) {
        return Reply(kEventNewListID).u32(1).u32(event).u8(1).u32(1).u8(state).u32(0);
    };
    EXPECT_TRUE(EventNewData::getMenuOpen());
    EXPECT_TRUE(EventNewData::getMenuFlahing());
    EventNewData::setLoaded();
    EXPECT_TRUE(EventNewData::getMenuFlahing()) << "rewards wait";
    forgetPlayer();
    EventNewData::setLoaded();
    const struct {
        int64_t event, state;
        bool calls;
    } cases[] = {{WINS, 0, false}, {WINS, 1, true}, {WINS, 2, false}, {LONG_OVER, 1, false}, {UNKNOWN, 1, false}};
    for (const auto& [event, state, calls] : cases) {
        tell(list(event, state));
        EXPECT_EQ(EventNewData::getMenuFlahing(), calls) << event << " in state " << state;
    }
}

} // namespace
