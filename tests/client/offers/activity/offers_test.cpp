// The discount offer, the privilege pack, the rebate and the flower offering, played against the local server.
#include "base/net/NetPacketID.h"
#include "client/offers/activity/ChristmasActivity.h"
#include "client/offers/activity/PrivilegeActivity.h"
#include "client/offers/activity/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::household, localserver::purse, localserver::Reply;

namespace {

const Target DISCOUNT = picture("Preferentia_upSkin.png"), PACK = picture("Privilege_upSkin.png"),
             CLOSE = picture("btnClose_upSkin.png");

class Offers : public InCity {
  protected:
    void open(const Target& entry, const char* title) {
        player.tap(entry);
        player.until(title);
        player.wait(0.3);
    }
    void confirm() {
        player.tap("Sahkan");
        player.wait(0.3);
    }
};

// --- The discount offer

TEST_F(Offers, TheDiscountIsTakenOnce) {
    open(DISCOUNT, "Tawaran Istimewa");
    player.save("discount");
    size_t weapons = 0;
    for (const char* weapon : {"goodIco/5021.png", "goodIco/5022.png", "goodIco/5023.png"})
        weapons += player.count(picture(weapon));
    EXPECT_EQ(weapons, 1) << "that of the hero's career";
    player.tap("Beli sekarang");
    confirm();
    EXPECT_TRUE(player.sees("Tawaran berjaya dibeli"));
    EXPECT_FALSE(player.sees(DISCOUNT));
    EXPECT_EQ(household.count(4380), 1);
    EXPECT_EQ(purse.dragonCoins, 660);
}

TEST_F(Offers, TheDiscountEndsAtItsTimeAlsoOnceItIsPaid) {
    constexpr int64_t STONE = 3;
    tell(Reply(Preferentia_AllInfoID).u8(STONE).u32(engine::clock::deviceSeconds() + 12));
    player.server.answer(Preferentia_JoinID, [](auto&) { return localserver::Replies{}; });
    open(DISCOUNT, "Masa tinggal");
    player.save("discount-time");
    player.tap("Beli sekarang");
    confirm();
    player.until("Tawaran ini sudah tamat", 15);
    EXPECT_FALSE(player.sees(DISCOUNT));
    player.server.push(Reply(Preferentia_JoinID).u8(0)); // the window is gone
    player.until("Tawaran berjaya dibeli");
}

TEST_F(Offers, TheDiscountEndsAtTheLevelThatItNames) {
    open(DISCOUNT, "Tawaran tamat apabila anda mencapai tahap 30");
    household.heroes[1502].level = 30;
    player.server.letThingsHappen();
    player.wait(0.2);
    EXPECT_FALSE(player.sees("Beli sekarang"));
    EXPECT_FALSE(player.sees(DISCOUNT));
}

TEST_F(Offers, ANewDiscountIsNotSoldAtThePriceOfTheOldOne) {
    constexpr int64_t VETERANS = 3;
    open(DISCOUNT, "Tawaran Istimewa");
    player.server.answer(Preferentia_JoinID, [](auto&) { return localserver::Replies{}; });
    player.tap("Beli sekarang");
    confirm();
    tell(Reply(Preferentia_AllInfoID).u8(VETERANS).u32(engine::clock::deviceSeconds() + 60));
    EXPECT_FALSE(player.sees("Tawaran Istimewa"));
    tell(Reply(Preferentia_JoinID).u8(0)); // of the old one
    player.wait(3);
    open(DISCOUNT, "Masa tinggal");
}

// --- The privilege pack

TEST_F(Offers, ThePackPaysBackDayByDay) {
    open(PACK, "Pulangan: 200%");
    player.save("privilege");
    EXPECT_FALSE(PrivilegeActivity::getFlash());
    player.tap("Beli");
    confirm();
    EXPECT_EQ(purse.dragonCoins, 660);
    player.wait(3); // until the notice has gone
    player.tap(Target("Tuntut").beside("Hari pertama"));
    player.wait(0.3);
    EXPECT_EQ(purse.dragonCoins, 720);
    player.save("privilege-claimed");

    player.wait(3);
    tell(Reply(Privilege_AllInfoID).u8(1).u8(1).u8(2).u8(2).u8(1));
    EXPECT_TRUE(PrivilegeActivity::getFlash());
    player.server.answer(Privilege_PickID, [](auto&) { return Reply(Privilege_PickID).u8(0); });
    player.tap(Target("Tuntut").beside("Hari kedua"));
    player.wait(3);
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees(PACK)) << "all of it is claimed";
}

TEST_F(Offers, ThePackIsForVips) {
    tell(Reply(kLookPlayerVIPInfoID).u8(0).u32(0).u32(100));
    open(PACK, "Pulangan: 200%");
    player.tap("Beli");
    player.until("Hanya pemain VIP 1 ke atas");
    EXPECT_FALSE(player.sees("Sahkan"));
}

// --- The rebate, whose entry the menu hides

void openRebateOn(Player& player, std::tm day) {
    day.tm_year -= 1900;
    day.tm_mon -= 1;
    engine::clock::setDeviceTime(static_cast<double>(timegm(&day)));
    ChristmasActivity::createWindow();
    player.wait(0.3);
}

TEST_F(Offers, TheRebateOfEachDayIsClaimedOnce) {
    openRebateOn(player, {.tm_hour = 9, .tm_mday = 24, .tm_mon = 12, .tm_year = 2026});
    const Target gift = picture("gift_0_background.png"), claimed = picture("eventNew/claimed.png");
    player.tap(gift.beside("24/12")); // today
    player.until("Perbelanjaan hari ini: 50000 Emas");
    player.wait(3);
    player.tap(gift.beside("25/12"));
    EXPECT_EQ(player.sent(kRequestCurrdayUseID).size(), 1);
    player.tap(gift.beside("21/12"));
    player.until("25000 Emas dan 80 Syiling Naga");
    confirm();
    EXPECT_TRUE(player.sees("Rebat diterima: 2500 Emas dan 8 Syiling Naga"));
    EXPECT_EQ(player.count(claimed), 2);
    player.save("rebate");
}

TEST_F(Offers, TheRebateWaitsForAWeekAlsoInTheNewYear) {
    openRebateOn(player, {.tm_hour = 9, .tm_mday = 3, .tm_mon = 1, .tm_year = 2027});
    player.tap(picture("btnHelp_upSkin.png"));
    player.until("Dari 2026/12/20 00:00 hingga 2026/12/31 23:59");
    EXPECT_TRUE(player.sees("2027/01/07 23:59"));
}

// --- Flowers

TEST_F(Offers, FlowersAreOfferedForGoldAndForDragonCoins) {
    constexpr int64_t ROSE = 6402;
    open(picture("menuAddValentinesDay.png"), "1000 Emas");
    player.save("offering");
    player.tap(Target("Serahkan").beside("1000 Emas"));
    player.until("Anda menerima 3 kuntum bunga");
    EXPECT_TRUE(player.sees("1.5k Emas"));
    EXPECT_TRUE(player.sees("15 Syiling Naga"));
    player.save("offering-flowers");
    player.wait(4);
    player.tap(Target("Serahkan").beside("15 Syiling Naga"));
    player.wait(0.3);
    EXPECT_EQ(household.count(ROSE), 12);

    player.wait(4);
    player.server.answer(KSacrificeID, [](auto&) { return Reply(KSacrificeID).u8(9); });
    player.tap(Target("Serahkan").beside("2k Emas"));
    player.until("Ruang beg tidak mencukupi");
    player.wait(3);
    player.tap(CLOSE);
    player.wait(0.3);
    EXPECT_FALSE(player.sees("2k Emas"));
}

} // namespace
