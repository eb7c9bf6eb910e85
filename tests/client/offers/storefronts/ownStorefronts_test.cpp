// The storefronts of channels whose recharge button opens nothing unless the setting says so.
#include "base/lib/ControlHelper.h"
#include "client/offers/storefronts/atTheStore.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace {

using native::phone::Call, native::phone::Platform;
using testing::Contains, testing::HasSubstr, testing::Not;

class OwnStorefronts : public AtTheStore {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    void open(const char* store, Platform platform = Platform::Android) {
        STORE = store;
        PLATFORM = static_cast<int64_t>(platform);
        native::settings::set("ownStorefront", true);
        playerInfo::setServerName("Melaka");
        phone->calls.clear();
        pubInterface::rechargeBtn();
        player.until(picture("Recharge.png"));
        player.wait(0.2);
    }
    void phoneAnswers(const char* method, const std::string& text) {
        phone->answer(method,
                      [text](const Call& call) { std::get<native::phone::Reply>(call.arguments.back())(text); });
    }
};

TEST_F(OwnStorefronts, HandThePriceToThePhone) {
    const struct {
        const char *store, *call; // of the fourth tier
    } CASES[]{{"GW", "gw/GameAction.showPay(100, Melaka, <reply>)"},
              {"UQ", "Morvessa2.showPay(100, Melaka, <reply>)"},
              {"OBRIX", "Morvessa2.showPay(100, Melaka, <reply>)"},
              {"NQ", "Morvessa2.showPay(100, Melaka, <reply>)"},
              {"YB", "Morvessa2.showPay(100, Melaka, <reply>)"}};
    for (const auto& [store, call] : CASES) {
        SCOPED_TRACE(store);
        open(store);
        EXPECT_EQ(player.count(picture("leftGold/1.png")), 2) << "100 and 1000";
        player.tapQuickly(picture("gold/4.png"));
        EXPECT_THAT(phone->calls, Contains(HasSubstr(call)).Times(1));
        player.tap(picture("btnClose_upSkin.png"));
    }
}

TEST_F(OwnStorefronts, XcWaitsForTheServersVerdict) {
    constexpr const char *PAY = "com/kestrune/Morvessa2/Morvessa2.showGameCoin",
                         *PAID = R"({"status": "1", "params": {"order": "secret"}})",
                         *REFUSED = R"({"status": "0", "msg": "Dibatalkan"})";
    phone->answer(PAY, [](const Call& call) {
        for (const char* told : {PAID, REFUSED}) // more than it should say
            std::get<native::phone::Reply>(call.arguments.back())(told);
    });
    open("XC");
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    player.tap(picture("gold/4.png"));
    player.until([&] { return !receipts().empty(); });
    EXPECT_THAT(phone->calls, Contains(HasSubstr("showGameCoin(1000, " + std::to_string(playerInfo::getServerID()))));
    EXPECT_EQ(receipts()[0].receipt, R"({"order":"secret"})");
    EXPECT_EQ(receipts()[0].origin, "XC_PAY");
    EXPECT_TRUE(player.sees(picture("loading.png")));
    EXPECT_FALSE(player.sees("Dibatalkan"));
    acknowledge(receipts()[0].id);
    tell(localserver::Reply(NetPacketID::kRechargeServerVerify3).u8(1));
    player.until(text("BUY_SUCCESS_MSG"));
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_THAT(log(), Not(HasSubstr("secret")));

    player.wait(2.5);
    phoneAnswers(PAY, REFUSED);
    player.tap(picture("gold/1.png"));
    player.until("Dibatalkan");
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_EQ(receipts().size(), 1);

    native::phone::Reply answer;
    phone->answer(PAY, [&](const Call& call) { answer = std::get<native::phone::Reply>(call.arguments.back()); });
    player.wait(2.5);
    player.tap(picture("gold/1.png"));
    ControlHelper::execPopFunc(); // a battle begins, and nobody waits any more
    answer(R"({"params": {}})");
    player.until([&] { return receipts().size() == 2; });
    EXPECT_FALSE(player.sees(picture("loading.png")));
    acknowledge(receipts()[1].id);
    tell(localserver::Reply(NetPacketID::kRechargeServerVerify3).u8(0));
    EXPECT_TRUE(player.sees(text("Recharge_Refused")));
}

TEST_F(OwnStorefronts, RjExchangesTheBalanceOrTopsItUp) {
    const char* balance = "260";
    phone->answer("RJInterface.balanceRequest", [&](const Call& call) { call.reply({{"money", balance}}); });
    native::phone::FieldsReply answer;
    phone->answer("RJInterface.exchangeProduct", [&](const Call& call) { answer = call.reply; });
    open("RJ", Platform::IPad);
    player.until("260");
    player.save("storefront-rj");
    player.tap(picture("RJbi/3.png")); // 500
    player.tap(text("IDS_CONFIRM"));
    EXPECT_THAT(phone->calls, Contains(HasSubstr("RJInterface.enterRecharge")).Times(1));
    balance = "760"; // he has paid there, and comes back
    player.tap(picture("RJbi/3.png"));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("RJRecharge_CostExchange"), 500, 660));
    EXPECT_THAT(phone->calls, Contains(HasSubstr("RJInterface.enterRecharge")).Times(1));
    player.tap(text("IDS_CANCEL"));
    player.tap(picture("RJbi/2.png")); // 250
    player.until(format(text("RJRecharge_CostExchange"), 250, 320));
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(player.sees(picture("loading.png"))); // so that he doesn't pay again
    for (const char* told : {"1", "1", "-1"})
        answer({{"errcode", told}});
    player.until(format("%s %d", text("RJRecharge_SurplusRJCoin"), 510));
    EXPECT_FALSE(player.sees(text("RJRecharge_SelectedFail")));
    phone->calls.clear();
    player.tapQuickly(picture("recharge_upSkin.png"));
    EXPECT_THAT(phone->calls, Contains(HasSubstr("RJInterface.enterRecharge")).Times(1));
}

TEST_F(OwnStorefronts, RuvSellsWhatItsServiceLists) {
    phoneAnswers("com/ruv/morvessa/ruv/GameAction.showPaymentItems", R"({"status": "1", "items": [
        {"id": "3", "point": 300, "freePrice": 0, "price": "Rp 1", "memo": "", "priceType": 1},
        {"id": 10, "point": "1200", "freePrice": "120", "price": "Rp 9", "memo": "+10$", "priceType": 1},
        {"id": 7, "point": 600, "freePrice": 30, "price": "Rp 5", "memo": "+5$", "priceType": 1}]})");
    open("RUV");
    player.until("Rp 9");
    player.save("storefront-ruv");
    EXPECT_TRUE(player.sees("1320") && player.sees("+10%") && player.sees(picture("ruvlogin/new.png")));
    const auto x = [&](const char* price) { return player.find(price)->boxOnScreen().x; };
    EXPECT_LT(x("Rp 5"), x("Rp 1")) << "the dearest first, behind the two doors";

    player.tapQuickly("Rp 9");
    EXPECT_THAT(phone->calls, Contains(HasSubstr(", 10, <reply>)")).Times(1));
    phoneAnswers("com/ruv/morvessa/ruv/GameAction.showPay", R"({"status": "0", "msg": "Terima kasih"})");
    player.wait(1.1);
    player.tap("Rp 5");
    player.until("Terima kasih");
    player.until([&] { return !player.sent(NetPacketID::kUpdatePlayerDragonCoinID).empty(); });

    player.wait(2.5);
    player.tap(picture("ruvlogin/feedBack.png"));
    player.until(picture("rechargeFeedback_background.png"));
    EXPECT_FALSE(player.sees(picture("ruvlogin/feedBack.png")));
}

TEST_F(OwnStorefronts, RuvSaysWhenItsListIsMissing) {
    phoneAnswers("com/ruv/morvessa/ruv/GameAction.showPaymentItems", "no JSON");
    open("RUV");
    player.until(text("IDS_NO_ANSWER"));
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_TRUE(player.sees(picture("ruvlogin/firstBag.png")));
}

} // namespace
