// Publisher KL's products, and his receipt service.
#include "client/offers/storefronts/atTheStore.h"
#include "native/crypto.h"
#include "native/settings.h"

namespace {

class KlStorefrontTest : public AtTheStore {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    KlStorefrontTest() {
        STORE = "KL";
        native::settings::set("ownStorefront", true);
        native::settings::set("klReceiptKey", "key");
        native::settings::set("klReceiptUrl", player.updates.url(SERVICE));
        phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) {
            call.reply({{"com.kolmvar.morvessa.1", "USD|4.990"},
                        {"com.kolmvar.morvessa.2", "USD|30"},
                        {"com.kolmvar.morvessa.3", "TWD|50"},
                        {"com.kolmvar.morvessa.4", "HKD|100"},
                        {"com.kolmvar.morvessa.6", "EUR|499.90"}});
        });
        phone->answer("Payment.buy", [](const native::phone::Call& call) {
            call.reply({{"errorcode", "0"}, {"productid", call.fields.at("productid")}, {"receipt", "paid"}});
        });
    }
    void buyTheFirst() {
        open();
        player.tap(picture("gold/1.png"));
    }
    size_t reports() const { return player.updates.received(SERVICE).size(); }

    static constexpr const char* SERVICE = "/plat/rechIOS";
};

TEST_F(KlStorefrontTest, ShowsWhatHasAPrice) {
    open();
    player.until(picture("goldBullion.png"));
    player.save("storefront-kl");
    EXPECT_EQ(player.count(picture("goldBullion.png")), 5);
    EXPECT_EQ(player.count(picture("rightGold/dot.png")), 2);
    EXPECT_EQ(player.count(picture("vip/dollar.png")), 2);
    EXPECT_TRUE(player.sees("EUR"));
    EXPECT_EQ(player.count(picture("rechargeLabel.png")), 3);
    EXPECT_TRUE(player.sees(picture("rebate/6.png")));
}

TEST_F(KlStorefrontTest, ReportsAReceiptUntilTheServiceAnswers) {
    player.updates.serve(SERVICE, {.status = 500});
    buyTheFirst();
    player.until(text("Recharge_UnderWay"));
    player.updates.serve(SERVICE, {.body = R"({"resultCode": null})"});
    player.until([&] { return reports() == 3; }, 30);
    player.restart(format(R"({"klReceiptKey": "key", "klReceiptUrl": "%s"})", player.updates.url(SERVICE)));
    player.updates.serve(SERVICE, {.body = R"({"resultCode": "1"})"});
    player.until(text("BUY_SUCCESS_MSG"), 30);
    const auto told = player.updates.received(SERVICE).back().fields;
    EXPECT_EQ(told.at("price"), "4.99");
    EXPECT_EQ(told.at("sign"),
              native::crypto::md5("paid" + told.at("account") + "4.99" + told.at("serverCode") + "key"));
    const size_t sent = reports();
    player.wait(25);
    EXPECT_EQ(reports(), sent);
}

TEST_F(KlStorefrontTest, TellsWhatTheServiceRefuses) {
    player.updates.serve(SERVICE, {.body = R"({"resultCode": 0, "resultMsg": "unknown"})"});
    phone->answer("Payment.buy", [](const native::phone::Call& call) {
        for (const char* receipt : {"paid before", "paid"}) // one had been left over
            call.reply({{"errorcode", "0"}, {"receipt", receipt}});
    });
    buyTheFirst();
    player.until(text("BUY_FAILED_MSG"));
    player.wait(1); // until the App Store's page is gone
    EXPECT_FALSE(player.sees(picture("loading.png")));
    EXPECT_THAT(log(), testing::Not(testing::HasSubstr("paid")));
}

// It may have booked a copy whose answer was lost. Nobody else will look after it.
TEST_F(KlStorefrontTest, SendsThePlayerToSupportWhenItRefusesALaterCopy) {
    player.updates.serve(SERVICE, {.status = 500});
    buyTheFirst();
    player.until(text("Recharge_UnderWay"));
    player.updates.serve(SERVICE, {.body = R"({"resultCode": 0})"});
    player.until(text("Recharge_Refused"), 30);
    player.save("storefront-refused");
    player.tap(text("IDS_CONFIRM"));
}

} // namespace
