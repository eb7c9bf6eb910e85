// The prize wheel, opened from the bag and from the city's menu.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/luck/sweepstake/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/household.h"
#include "localserver/answers/prizeWheel.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::household, localserver::prizeWheel, localserver::Reply;

namespace {

constexpr int64_t TICKET = 6376;
const Target START = picture("sweepStakeRoundmin.png"), POINTER = picture("sweepStake/23.png"),
             ENTRY = picture("Sweepstake_upSkin.png");

class PrizeWheel : public InCity {
  protected:
    void open() {
        player.tap(ENTRY);
        player.until(START);
        player.wait(0.3);
    }
    void untilItStands() { player.wait(4.5); }
    size_t turns() const { return player.sent(kSweepstakeBeginID).size(); }
    static Reply wheelOf(int64_t gold) { // ten times as much, twenty times …
        Reply reply(kSweepstakeEnterID);
        reply.u8(0).u16(1).u32(10).u16(10);
        for (int64_t row = 1; row <= 10; ++row)
            reply.u16(1).u16(0).u16(0).u32(gold * row);
        return reply;
    }
};

TEST_F(PrizeWheel, TurnsForFreeThenForATicketThenForDragonCoins) {
    constexpr int64_t SLOT_TICKET = 6180;
    for (int64_t id : {SLOT_TICKET, TICKET})
        household.take(id, household.count(id));
    household.give(TICKET); // on the first page
    for (Reply& change : household.tell())
        tell(change);
    player.tap(Target(68, 690)); // the own head, for the bag
    player.tap(picture("goodIco/6376.png"));
    player.tap("Guna");
    player.until(START);
    player.save("wheel");
    player.tap(START);
    player.wait(1);
    EXPECT_EQ(turns(), 1);
    player.save("wheel-turns");
    player.tap(START); // too early
    untilItStands();
    EXPECT_EQ(turns(), 1);
    EXPECT_TRUE(player.sees("Putaran percuma: 0"));

    const int64_t had = household.count(TICKET);
    player.tap(START);
    player.until(text("sweepstake03"));
    player.tap("Sahkan");
    untilItStands();
    EXPECT_EQ(turns(), 2);
    EXPECT_GE(had, 1);

    household.take(TICKET, household.count(TICKET));
    for (Reply& change : household.tell())
        tell(change);
    player.tap(START);
    player.until(format(text("sweepstake12"), 20));
    player.save("wheel-pay");
    player.tap("Sahkan");
    untilItStands();
    EXPECT_EQ(turns(), 3);
}

TEST_F(PrizeWheel, PointsAtThePrizeAlsoWhenNewOnesCome) {
    player.server.answer(kSweepstakeEnterID, [](auto&) { return wheelOf(100); });
    player.server.answer(kSweepstakeBeginID, [](auto&) {
        return localserver::Replies{Reply(kSweepstakeBeginID).u8(0).u16(1).u16(0).u32(300), wheelOf(7)};
    });
    open();
    player.tap(START);
    player.wait(1);
    EXPECT_TRUE(player.sees("300"));
    untilItStands();
    EXPECT_FLOAT_EQ(player.find(POINTER)->rotation(), 1998); // five rounds, to the right, and three prizes on
    EXPECT_FALSE(player.sees("300"));
    EXPECT_TRUE(player.sees("21"));
}

TEST_F(PrizeWheel, NamesAPrizeThatNoLongerHangsThere) {
    player.server.answer(kSweepstakeEnterID, [](auto&) { return wheelOf(100); });
    player.server.answer(kSweepstakeBeginID,
                         [](auto&) { return Reply(kSweepstakeBeginID).u8(0).u16(11).u16(6150).u32(2); });
    open();
    player.tap(START);
    player.until(format(text("sweepstake04"), "Tukul"));
    EXPECT_FLOAT_EQ(player.find(POINTER)->rotation(), 0);
}

TEST_F(PrizeWheel, CanBeTurnedAgainAfterARefusal) {
    player.server.answer(kSweepstakeBeginID, [](auto&) { return Reply(kSweepstakeBeginID).u8(1); });
    open();
    player.tap(START);
    player.until(text("sweepstake08"));
    player.wait(2.1);
    player.tap(START);
    player.wait(0.5);
    EXPECT_EQ(turns(), 2);
}

TEST_F(PrizeWheel, GetsOtherPrizesForDragonCoins) {
    open();
    prizeWheel.prizes.front() = {1, 0, 123'456};
    const int64_t coins = playerInfo::getLongBi();
    player.tap("Tukar: 10");
    player.until(text("sweepstake09"));
    EXPECT_EQ(playerInfo::getLongBi(), coins - 10);
    EXPECT_FALSE(player.sees("123456"));
    player.wait(2.1);
    player.tap(picture("sweepStake/detailsBtn.png"));
    player.until("Roda Tuah dibuka");
    player.save("wheel-rules");
}

TEST_F(PrizeWheel, GetsOtherPrizesWhenTheirTimeIsOver) {
    prizeWheel = {.prizes = {{1, 0, 123'456}}, .hung = engine::clock::deviceSeconds() / 21600};
    open();
    EXPECT_TRUE(player.sees("123456"));
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 21600);
    player.server.letThingsHappen();
    player.wait(0.2);
    EXPECT_FALSE(player.sees("123456"));
}

TEST_F(PrizeWheel, StaysShutWhileTheServerSaysSo) {
    player.server.answer(kSweepstakeEnterID, [](auto&) { return Reply(kSweepstakeEnterID).u8(1); });
    player.tap(ENTRY);
    player.until(text("sweepstake05"));
    EXPECT_FALSE(player.sees(START));
}

} // namespace
