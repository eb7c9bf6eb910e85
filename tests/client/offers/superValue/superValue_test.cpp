// The super-value offers and the ranking of recharges, played from the city's menu against the local server.
#include "base/common/playerInfo.h"
#include "client/offers/superValue/packetIds.h"
#include "client/offers/superValue/superValueWin.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::household, localserver::purse, localserver::Reply;

namespace {

class SuperValue : public testing::Test {
  protected:
    void enterOn(std::tm day) {
        day.tm_year -= 1900;
        day.tm_mon -= 1;
        engine::clock::setDeviceTime(static_cast<double>(timegm(&day)));
        enterCity(player);
        player.tap(picture("menuSuperValue_upSkin.png"));
        player.until("Bekalan Haiwan");
        player.wait(0.3);
    }
    void tell(const Reply& packet) {
        player.server.push(packet);
        player.wait(0.3);
    }

    Player player;
};

TEST_F(SuperValue, SellsEachOfferOnce) {
    enterOn({.tm_mday = 22, .tm_mon = 12, .tm_year = 2026});
    player.save("superValue-offers");
    const int64_t bells = household.count(6335);
    player.tap(Target("Beli").beside("Bekalan Haiwan"));
    player.tap("Sahkan");
    player.until("Pembelian berjaya");
    EXPECT_EQ(household.count(6335), bells + 20);
    EXPECT_EQ(purse.dragonCoins, 760);
    EXPECT_EQ(player.count("Sudah dibeli"), 2) << "the button and what stands under it";
    player.wait(3);
    player.tap(Target("Sudah dibeli").beside("Bekalan Haiwan"));

    playerInfo::setLongBi(100);
    player.tap(Target("Beli").beside("Peti Diraja"));
    player.until("Syiling Naga anda tidak mencukupi");
    EXPECT_EQ(player.sent(kSuperValueBuyID).size(), 1);
}

TEST_F(SuperValue, EndsAnOfferWhileThePlayerLooks) {
    enterOn({.tm_sec = 40, .tm_min = 58, .tm_hour = 23, .tm_mday = 31, .tm_mon = 12, .tm_year = 2020});
    EXPECT_FALSE(player.sees("Sudah tamat"));
    player.until("Sudah tamat", 30);
    player.tap(Target("Beli").beside("Bekalan Lama"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Sahkan"));
}

TEST_F(SuperValue, RewardsTheHolderOfAPlace) {
    enterOn({.tm_mday = 22, .tm_mon = 12, .tm_year = 2026});
    player.tap("Kedudukan");
    player.save("superValue-ranking");
    player.tap(Target("Tuntut").beside("Dewi")); // somebody else's
    EXPECT_TRUE(player.sent(kSuperValueRankPickID).empty());
    EXPECT_TRUE(superValueWin::getFlash());
    player.tap(Target("Tuntut").beside("Wira Malam"));
    player.until("Ganjaran kedudukan telah diterima");
    EXPECT_TRUE(player.sees("Dituntut"));
    EXPECT_FALSE(superValueWin::getFlash());
    EXPECT_EQ(purse.dragonCoins, 2960);
}

TEST_F(SuperValue, GivesThePartnerOfTheFirstPlaceOnlyToATeamWithRoom) {
    enterOn({.tm_mday = 22, .tm_mon = 12, .tm_year = 2026});
    player.tap("Kedudukan");
    tell(Reply(kSuperValueRankListID).u8(1).text("Wira Malam").u8(0));
    EXPECT_EQ(player.count("Tiada sesiapa"), 4) << "nobody keeps a place that he has lost";
    player.tap(picture("headIco/1548.png"));
    player.until("Raja Bara");
    player.save("superValue-partner");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.3);
    playerInfo::setMainTargetComplete(0); // who has not yet begun may have no partners
    player.tap(Target("Tuntut").beside("Wira Malam"));
    player.until("Pasukan anda penuh");
    EXPECT_TRUE(player.sent(kSuperValueRankPickID).empty());
}

} // namespace
