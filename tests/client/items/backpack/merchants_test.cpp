// The merchants' screen and the mysterious shop, played against the local server.
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/items/backpack/equipTraderLayer.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/backpack/traderData.h"
#include "localserver/answers/player.h"

#include <gmock/gmock.h>

using localserver::household;
using localserver::purse;
using localserver::Reply;
using namespace NetPacketID;

namespace {

constexpr int64_t PROPS = 1103, SMITH = 1104, BADGES = 1107, MYSTERIOUS = 1101;

class Merchants : public WithItems {
  protected:
    void visit(int64_t npcId) {
        equipTraderLayer::requestScene(npcId);
        player.until(text("BusinessmanWindow_tbBusiness"));
        player.wait(0.3);
    }
    void buy(const std::string& name, const char* button = "advance_upSkin.png") {
        player.tap(picture(button).beside(name));
        player.wait(0.5);
    }
    void move(const Node& from, const Target& to) {
        player.lift(from);
        player.drop(to);
        player.wait(0.5);
    }
};

TEST_F(Merchants, WhatWasSoldCanBeBoughtBack) {
    visit(SMITH);
    player.swipe("Pedang Besi", {0, 250}); // to the second page of his offers
    player.wait(0.6);
    int64_t gold = purse.gold;
    for (int64_t pos = 7; pos <= 12; ++pos)
        twoTaps(pack(pos));
    EXPECT_EQ(player.sent(kSellGoodID).size(), 6);
    EXPECT_GT(purse.gold, gold);
    player.wait(0.5);
    EXPECT_TRUE(player.sees(picture("ui/trader/up.png")));
    EXPECT_FALSE(player.sees(picture("ui/trader/down.png")));
    EXPECT_EQ(player.count("Emas "), 1); // the sixth, alone on its page

    player.tapQuickly(picture("advance_upSkin.png"));
    player.until(text("BusinessmanWindow_tipBackBuySuccess"));
    player.wait(0.5);
    EXPECT_EQ(player.sent(kBackBuyGoodID).size(), 1);
    EXPECT_EQ(player.count("Emas "), 5);
    EXPECT_FALSE(player.sees(picture("ui/trader/up.png")));
    EXPECT_TRUE(pack(7).getHasItem()); // the first free slot

    player.wait(3); // the notice goes
    player.tap(picture("equipmentTrader06.png"));
    player.wait(0.3);
    EXPECT_TRUE(player.sees(picture("ui/trader/up.png"))) << "he has turned that page before";
}

TEST_F(Merchants, ADropOnTheOffersSellsUnlessNobodyWantsIt) {
    visit(SMITH);
    move(pack(6), "Pedang Besi");
    EXPECT_EQ(player.sent(kSellGoodID).size(), 1);
    EXPECT_FALSE(pack(6).getHasItem());
    move(pack(0), Target(200, 300)); // a hammer
    EXPECT_TRUE(player.sees(text("Error_GoodsNoSell")));
    EXPECT_TRUE(pack(0).getHasItem());
    EXPECT_EQ(player.sent(kSellGoodID).size(), 1);
}

TEST_F(Merchants, NameACardThatIsNotActivated) {
    visit(SMITH);
    player.tap(pack(posOf(6201)));
    player.until("Kad Serigala");
    EXPECT_THAT(player.texts(), testing::Contains("Emas 30")) << "what he pays for it";
}

TEST_F(Merchants, OneWhoAnswersTooLateStaysInHisShop) {
    player.server.answer(kBackBuyListID, [](auto&) { return localserver::Replies{}; });
    equipTraderLayer::requestScene(PROPS);
    player.until("Pelayan tidak menjawab", 31);
    tell(Reply(kBackBuyListID).u8(0)); // perhaps in the middle of a battle
    EXPECT_FALSE(player.sees(text("BusinessmanWindow_tbBusiness")));
}

TEST_F(Merchants, BuyingTakesWhatItCosts) {
    visit(PROPS);
    player.tapQuickly(picture("advance_upSkin.png").beside("Pil Kemahiran I")); // one, all the same
    player.wait(0.5);
    EXPECT_TRUE(player.sees(text("BusinessmanWindow_tipBuySuccess")));
    EXPECT_EQ(household.count(4101), 1);
    EXPECT_EQ(purse.gold, 128450 - 400);

    player.wait(2); // the notice goes
    tell(Reply(kUpdatePlayerDragonCoinID).u32(9));
    buy("Azimat Latihan");
    EXPECT_TRUE(player.sees(text("Common_tipLongBiNoEnough")));
    EXPECT_EQ(player.sent(kBuyGoodID).size(), 1);

    player.wait(2.5);
    player.swipe("Pil Kemahiran I", {0, 250});
    player.wait(0.6);
    for (const char* key : {"Kunci Gangsa", "Kunci Perak", "Kunci Emas"})
        EXPECT_TRUE(player.sees(key)) << "the chests send him here";
}

TEST_F(Merchants, BadgesAreMoneyToo) {
    household.move(household.bag, posOf(2000), household.warehouse, household.freeSlot(household.warehouse));
    for (auto& change : household.tell())
        tell(change);
    visit(BADGES);
    buy("Resipi Pil Kekuatan III");
    EXPECT_EQ(household.countAll(2000), 20) << "also those in the warehouse";
    player.wait(2);
    buy("Skrol Pedang Perak");
    EXPECT_TRUE(player.sees(text("Common_moneyTypeNoEnough", 2001)));
}

TEST_F(Merchants, ARefusedPurchaseIsOver) {
    visit(PROPS);
    player.server.answer(kBuyGoodID, [](BuffPacket&) { return Reply(kBuyGoodID).u8(4); });
    buy("Pil Kemahiran I");
    player.until(textList("Error_TIP", 4));
    household.give(4101);
    for (auto& change : household.tell())
        tell(change);
    EXPECT_FALSE(player.sees(text("BusinessmanWindow_tipBuySuccess")));
}

TEST_F(Merchants, APurchaseMayBeAcknowledgedBeforeItComes) {
    visit(PROPS);
    player.server.answer(kBuyGoodID, [](BuffPacket& request) {
        localserver::Replies all{Reply(kBuyGoodID).u8(1)};
        all.add(localserver::preparedAnswers().at(kBuyGoodID)(request));
        return all;
    });
    buy("Pil Kemahiran I");
    EXPECT_TRUE(player.sees(text("BusinessmanWindow_tipBuySuccess")));
    showMessageRemove();
    player.server.answer(kBuyGoodID, [](BuffPacket&) { return localserver::Replies{}; });
    buy("Pil Kemahiran I"); // another one, which is still on its way
    EXPECT_EQ(player.sent(kBuyGoodID).size(), 2);
    player.wait(2);
    EXPECT_FALSE(player.sees(textList("Error_TIP", 1)));
}

TEST_F(Merchants, TheMysteriousShopSellsEachStackOnce) {
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labLuckRanking"));
    EXPECT_TRUE(player.sees("Seri Ayu"));
    buy("Herba Embun", "smallBtn_upSkin.png");
    player.until(text("MysteriousShopWindow_labBuyInfo"));
    EXPECT_EQ(household.count(4205), 8 + 99);
    EXPECT_EQ(player.count(text("MysteriousShopWindow_butBuy")), 5);

    player.tap(picture(DEFAULT_WINDOW_Close));
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labBuyInfo")); // still
    EXPECT_EQ(player.sent(kMysticalTraderID).size(), 1);
    EXPECT_EQ(player.sent(kMysticalBuyRecordID).size(), 2);
}

TEST_F(Merchants, TheMysteriousShopKnowsWhatWasBoughtAsItClosed) {
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labLuckRanking"));
    player.server.strictness.delay = 1;
    player.tap(text("MysteriousShopWindow_butBuy"));
    player.tap(picture(DEFAULT_WINDOW_Close));
    player.wait(3);
    player.server.strictness.delay = 0;

    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labBuyInfo"));
}

TEST_F(Merchants, TheMysteriousShopAsksAgainForOffersThatWereLost) {
    player.server.answer(kMysticalTraderID, [](BuffPacket&) { return localserver::Replies{}; });
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(100));
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labLuckRanking"));
    player.server.answer(kMysticalTraderID, localserver::preparedAnswers().at(kMysticalTraderID));
    const int64_t coins = purse.dragonCoins;
    player.tap(text("MysteriousShopWindow_butRefresh"));
    player.until("Herba Embun");
    EXPECT_EQ(purse.dragonCoins, coins);
    player.wait(0.5);
    for (int tap = 0; tap < 2; ++tap) {
        player.tap(text("MysteriousShopWindow_butRefresh"));
        player.frames(3);
    }
    player.wait(1);
    EXPECT_EQ(purse.dragonCoins, coins - 50) << "a double tap wants new offers once";
}

TEST_F(Merchants, ATapAgainAsNewOffersComePaysForNoOthers) {
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(100));
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until("Herba Embun");
    const int64_t coins = purse.dragonCoins;
    player.server.strictness.delay = 1;
    player.tapQuickly(text("MysteriousShopWindow_butRefresh"), 1);
    player.until([&] { return !player.sees("Herba Embun"); });
    player.tapQuickly(text("MysteriousShopWindow_butRefresh"), 1);
    player.wait(2);
    EXPECT_EQ(purse.dragonCoins, coins - 50);
}

TEST_F(Merchants, TheMysteriousShopTakesNoCoinsForOffersThatAreDue) {
    const auto asked = [this] {
        player.wait(0.5);
        const size_t count = player.sent(kMysticalTraderID).size();
        player.server.forgetReceived();
        return count;
    };
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(100));
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until("Herba Embun");
    player.server.answer(kMysticalTraderID, [](BuffPacket&) { return localserver::Replies{}; });
    asked();
    tell(localserver::dailyLimit(GEnum::EFunctionConfig::RefeshBlackMarket, 1, 0));
    player.tap(text("MysteriousShopWindow_butRefresh"));
    EXPECT_EQ(asked(), 1) << "they come by themselves";
    player.wait(12); // they don't
    asked();
    player.tap(text("MysteriousShopWindow_butRefresh"));
    EXPECT_EQ(asked(), 1) << "others, for coins";
    player.tap(picture(DEFAULT_WINDOW_Close));
    traderData::pushMysticalLayer(MYSTERIOUS);
    EXPECT_EQ(asked(), 1) << "what has become of them?";
}

// They change by themselves, too, when their time is over.
TEST_F(Merchants, ATapJustAsNewOffersComeBuysNoneOfThem) {
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(100));
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until("Herba Embun");
    player.wait(0.5);
    player.server.forgetReceived();
    const Target buy = Target(text("MysteriousShopWindow_butBuy")).beside("Herba Embun");
    const engine::Vec2 second = player.find(buy)->toScreen().apply({5, 5});
    player.server.push(Reply(kMysticalTraderID).u16(MYSTERIOUS).u8(2).u16(4201).u8(0).u16(4202).u8(0));
    player.until("Kulit Serigala");
    player.tapQuickly(second, 1);
    player.tapQuickly(text("MysteriousShopWindow_butRefresh"), 1);
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kBuyGoodID).empty());
    EXPECT_TRUE(player.sent(kMysticalTraderID).empty()) << "nor pays for others";
    player.tap(second);
    EXPECT_EQ(player.sent(kBuyGoodID).size(), 1);
}

TEST_F(Merchants, TheMysteriousShopAsksForNewOffersWithPauses) {
    traderData::pushMysticalLayer(MYSTERIOUS);
    player.until(text("MysteriousShopWindow_labLuckRanking"));
    player.server.forgetReceived();
    // The server says again and again that it is time.
    player.server.answer(kMysticalTraderID, [](BuffPacket&) {
        return localserver::dailyLimit(GEnum::EFunctionConfig::RefeshBlackMarket, 1, 0);
    });
    tell(localserver::dailyLimit(GEnum::EFunctionConfig::RefeshBlackMarket, 1, 0));
    player.wait(12);
    EXPECT_GE(player.sent(kMysticalTraderID).size(), 2);
    EXPECT_LE(player.sent(kMysticalTraderID).size(), 3);
}

} // namespace
