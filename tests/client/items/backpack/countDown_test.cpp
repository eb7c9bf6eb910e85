#include "base/common/functionIds.h"
#include "base/net/NetPacketID.h"
#include "client/items/backpack/CountDown.h"

#include "base/globals.h"
#include "client/city/navigation/MenuBottom.h"
#include "engine/clock.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class CountDownTest : public InCity {
  protected:
    Node* entry() { return MenuBottom::getMenuItemByID(GEnum::EFunctionId::OnLineTiLiAward); }
    void promise(int64_t seconds) {
        tell(Reply(kOnlineStrengthRewordID).u32(engine::clock::deviceSeconds() + seconds).u8(25));
    }
    size_t claims() { return player.sent(kRecvOnlineStrengthRewordID).size(); }
};

TEST_F(CountDownTest, CountsToTheRewardAndClaimsIt) {
    constexpr const char* RECEIVED = "Anda menerima 25 stamina.";
    int64_t result = 1; // not yet
    player.server.answer(kRecvOnlineStrengthRewordID, [&](native::BuffPacket&) {
        localserver::Replies replies{Reply(kRecvOnlineStrengthRewordID).u32(result)};
        if (result == 0)
            replies.insert(replies.begin(), Reply(kUpdatePlayerStrengthID).u16(145));
        return replies;
    });
    player.until([&] { return entry() != nullptr; });
    promise(3);
    player.until("00:02");
    player.tap(*entry());
    player.until("25 stamina");
    EXPECT_EQ(claims(), 0);
    player.wait(2); // the notice goes by itself

    const std::string ready = text("AWARD_LI_JI_LING_QU");
    player.until(ready);
    player.tap(*entry());
    player.until(text("GM_AddPlayerGmOpLogFail"));
    player.wait(2);
    EXPECT_TRUE(player.sees(ready));
    tell(Reply(kUpdatePlayerStrengthID).u16(121)); // as it grows by itself
    EXPECT_FALSE(player.sees(RECEIVED));

    player.wait(2.5); // the refusal goes by itself
    result = 0;
    player.tapQuickly(*entry());
    player.until([&] { return claims() == 2; });
    player.until(RECEIVED);
    player.until([&] { return entry() == nullptr; });
    EXPECT_FALSE(player.sees(ready));
    promise(70); // the next one
    EXPECT_TRUE(player.sees("01:"));
}

TEST_F(CountDownTest, TellsWhatWasClaimedOnceTheNextIsPromised) {
    player.server.answer(kRecvOnlineStrengthRewordID, [](native::BuffPacket&) {
        const int64_t next = engine::clock::deviceSeconds() + 600;
        return localserver::Replies{Reply(kOnlineStrengthRewordID).u32(next).u8(40),
                                    Reply(kRecvOnlineStrengthRewordID).u32(0)};
    });
    promise(0);
    player.tap(*entry());
    player.until("Anda menerima 25 stamina.");
}

TEST_F(CountDownTest, GoesOnAfterTheClockWasAhead) {
    promise(600);
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 3600);
    player.until(text("AWARD_LI_JI_LING_QU"));
    engine::clock::setDeviceTime(engine::clock::deviceTime() - 3600);
    player.until("09:5");
}

TEST_F(CountDownTest, GoesOnAfterTheCityWasCovered) {
    promise(70);
    player.until("01:0");
    engine::pushScene(engine::Scene::create());
    player.wait(20);
    engine::popScene();
    player.until("00:4", 2);
    player.until("00:3", 12);
}

TEST_F(CountDownTest, ForgetsAnUnansweredClaimWithTheCity) {
    player.server.answer(kRecvOnlineStrengthRewordID, [](native::BuffPacket&) { return localserver::Replies{}; });
    promise(0);
    player.tap(*entry());
    player.until([&] { return claims() == 1; });
    engine::pushScene(engine::Scene::create());
    engine::popScene();
    tell(Reply(kUpdatePlayerStrengthID).u16(121));
    EXPECT_FALSE(player.sees("Anda menerima"));
}

} // namespace
