// The gold touch, played from the city's menu and from the activities hub.
#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuBottom.h"
#include "localserver/answers/goldTouch.h"
#include "localserver/answers/purchases.h"
#include "support/city.h"

using namespace NetPacketID;
using GEnum::EFunctionId::GoldenTouchID_10;
using localserver::goldTouches, localserver::purse, localserver::Reply;

namespace {

const Target NEVER_AGAIN = picture("checkbox_upSkin.png");

class GoldTouchTest : public InCity {
  protected:
    void open(int64_t used = 0, int64_t vip = 3) {
        goldTouches = used;
        localserver::vip.level = vip;
        tell(localserver::goldTouchesToday());
        tell(localserver::vipToday());
        player.tap(*MenuBottom::getMenuItemByID(GoldenTouchID_10));
        player.until("Sentuhan Emas");
        player.wait(0.3);
    }
    size_t sent() const { return player.sent(kLuckyCardID).size(); }
    static std::string offer(int64_t price, int64_t gold) { return format(text("Gold2Money_tip"), price, gold); }
    static std::string gained(int64_t gold) { return format(text("Gold2Money_getMoneyTip"), gold); }
};

constexpr int64_t GOLD = 15000; // of one touch, on his level

TEST_F(GoldTouchTest, GetsDearerWithEachUseUpToACap) {
    open(7);
    for (int64_t price : {16, 18, 20, 20}) {
        player.tap("Guna");
        EXPECT_TRUE(player.sees(offer(price, GOLD))) << price;
        player.tap("Sahkan");
        player.until(gained(GOLD));
        player.wait(2.1);
    }
    EXPECT_EQ(purse.dragonCoins, localserver::Purse{}.dragonCoins - 74);
}

TEST_F(GoldTouchTest, ManyAtOnceCostTheirSumAndAreCountedAsTheServerGrantsThem) {
    open(5, 6);
    player.save("gold-touch");
    player.tap("Tukar banyak");
    player.until(offer(180, 10 * GOLD));
    player.save("gold-touch-question");
    player.tap("Sahkan");
    player.until(gained(10 * GOLD));
    EXPECT_EQ(sent(), 10);
    player.wait(2.1);

    player.tap("Tukar banyak");
    player.until(offer(140, 7 * GOLD));
    localserver::vip.level = 3; // with which one is left
    player.tap("Sahkan");
    player.until(gained(GOLD));
    EXPECT_FALSE(player.sees("Guna")) << "none is left";
    player.wait(2.1);
    tell(localserver::goldTouchesToday()); // as after a lost connection
    EXPECT_FALSE(player.sees(gained(GOLD)));
}

TEST_F(GoldTouchTest, ADoubleTapPaysOnceAndARefusalIsNoSuccess) {
    open(16, 6);
    player.tap("Guna");
    player.tap(NEVER_AGAIN);
    player.tap("Sahkan");
    player.until(gained(GOLD));
    player.wait(2.1);
    player.server.answer(kLuckyCardID, [](auto&) { return localserver::Replies(); });
    player.tap("Tukar banyak"); // he is asked before so many
    player.tap("Sahkan");
    player.tap("Tukar banyak");
    player.tap("Guna");
    player.wait(0.5);
    EXPECT_EQ(sent(), 1 + 5);
    EXPECT_FALSE(player.sees(gained(GOLD)));
    player.wait(5); // on a slow line the answer may still come
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(*MenuBottom::getMenuItemByID(GoldenTouchID_10));
    player.tap("Guna");
    EXPECT_EQ(sent(), 1 + 5);
    player.until(text("IDS_NO_ANSWER"), 30);
    player.wait(2.1);
    player.tap("Guna");
    player.wait(0.2);
    EXPECT_EQ(sent(), 1 + 5 + 1) << "he may try again";
}

// The server has heard of it, but the line breaks before its answer.
TEST_F(GoldTouchTest, IsNotPaidAgainBeforeThePlayersDataAreBack) {
    open();
    player.server.answer(kLuckyCardID, [](native::BuffPacket& request) {
        localserver::preparedAnswers().at(kLuckyCardID)(request);
        return localserver::Replies{};
    });
    player.tap("Guna");
    player.tap("Sahkan");
    player.until([&] { return sent() == 1; });
    player.server.answer(kResetConnectionID, [](auto&) { return Reply(kResetConnectionID).u8(1); });
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::Replies{}; }); // they take their time
    player.server.dropConnections();
    player.tap("Sahkan");
    player.until([&] { return !player.sent(kResetConnectionID).empty(); });
    player.wait(0.3);
    player.tap("Guna");
    EXPECT_FALSE(player.sees("Sahkan"));
    tell(localserver::goldTouchesToday());
    EXPECT_TRUE(player.sees(gained(GOLD)));
}

TEST_F(GoldTouchTest, CountsInTheActivitiesHubToo) {
    player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::SignPicsID_14));
    player.until("Aktiviti");
    player.tap("Harian");
    player.tap(Target("Guna").beside("Sentuhan emas: 16"));
    player.until("Sentuhan Emas");
    player.tap("Guna");
    player.tap("Sahkan");
    player.until(gained(GOLD));
    player.wait(2.1);
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Sentuhan emas: 15");
}

TEST_F(GoldTouchTest, NeedsTheCoins) {
    purse.dragonCoins = 5;
    tell(localserver::household.tell().front());
    open(2, 5);
    EXPECT_FALSE(player.sees("Tukar banyak"));
    player.tap("Guna");
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(sent(), 0);
}

TEST_F(GoldTouchTest, GuidesANewPlayerThroughHisFirstUse) {
    newhandGuide::setNewhandTab(GoldenTouchID_10, 1);
    open();
    player.save("gold-touch-guide");
    player.tap("Guna");
    player.wait(0.3);
    player.save("gold-touch-guide-question");
    player.tap("Batal");
    player.tap("Guna");
    player.tap("Sahkan");
    player.until(gained(GOLD));
    EXPECT_FALSE(newhandGuide::getNewhandValue(GoldenTouchID_10));
}

} // namespace
