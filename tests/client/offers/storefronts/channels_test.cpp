// What the storefronts of the other publishers do in their own way.
#include "base/common/VerConfig.h"
#include "base/lib/ControlHelper.h"
#include "client/channels/noInterface/accountService.h"
#include "client/offers/storefronts/atTheStore.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "native/crypto.h"
#include "native/settings.h"

using native::phone::Call;
using native::phone::Platform;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

class ChannelStorefrontsTest : public AtTheStore {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    void playOn(Platform platform, const char* store, const char* parent) {
        PLATFORM = static_cast<int64_t>(platform);
        STORE = store;
        GLOBAL_CONFIG.set("PARENTSTORE", parent);
        playerInfo::setServiceProvidersID("88");
        playerInfo::setLoginUID("x@@4711");
    }
    // The last argument of the call is how the phone answers.
    void answerPayment(const std::string& classAndMethod, const std::string& text) {
        phone->answer(classAndMethod,
                      [text](const Call& call) { std::get<native::phone::Reply>(call.arguments.back())(text); });
    }
    void namePrices(const native::phone::Fields& prices) {
        phone->answer("ProductInfo.getProductInfo", [prices](const Call& call) { call.reply(prices); });
        phone->answer("Payment.buy", [](const Call& call) {
            call.reply({{"errorcode", "0"}, {"productid", call.fields.at("productid")}, {"receipt", "paid"}});
        });
    }
    void untilReceipts(size_t count) {
        player.until(text("Recharge_Success"));
        EXPECT_EQ(receipts().size(), count);
    }
    std::string callOf(const std::string& method) const {
        for (const std::string& call : phone->calls)
            if (call.find("." + method + "(") != call.npos)
                return call;
        return "";
    }
};

constexpr const char* SHOW_GAME_COIN = "com/kestrune/Morvessa2/Morvessa2.showGameCoin";
constexpr const char* PAID = R"({"status": "true", "params": {"z": 1, "a": "2"}})";

// --- All of them

TEST_F(ChannelStorefrontsTest, CloseWithTheButtonAndBeforeABattle) {
    native::settings::set("ownStorefront", true);
    struct {
        const char *store, *parent;
    } builds[] = {{"DOV", "DOV"}, {"pvesk", "P-Vesk"}, {"WEX", "WEX"}, {"AMAZON_WEX", "WEX"}, {"tindrel", "tindrel"}};
    auto isOpen = [&] { return player.sees(picture("vip/Recharge.png")) || player.sees(picture("mol/play1.png")); };
    for (const auto& [store, parent] : builds) {
        SCOPED_TRACE(store);
        playOn(Platform::Android, store, parent);
        open();
        EXPECT_TRUE(isOpen());
        player.tap(picture(parent == std::string("tindrel") ? "mol/close.png" : "btnClose_upSkin.png"));
        EXPECT_FALSE(isOpen());
        open();
        ControlHelper::execPopFunc();
        EXPECT_FALSE(isOpen());
    }
}

// Whatever has got lost, and whatever the server had booked by then.
TEST_F(ChannelStorefrontsTest, ShowTheCoinsAsSoonAsALostConnectionIsBack) {
    using localserver::Replies;
    const auto verify = localserver::preparedAnswers().at(NetPacketID::kRechargeServerVerify1);
    const std::pair<const char*, localserver::Answer> moments[] = {
        {"before the receipt came", [](auto&) { return Replies{}; }},
        {"with the answer",
         [=](auto& request) {
             verify(request);
             return Replies{};
         }},
        {"with the coins", [=](auto& request) { return Replies{verify(request)[0]}; }},
    };
    const struct {
        Platform platform;
        const char *store, *parent, *price;
    } builds[] = {{Platform::Android, "DOV", "DOV", "RUB 150"},
                  {Platform::Android, "pvesk", "P-Vesk", "$ 3.99"},
                  {Platform::IPhone, "pveskios", "P-Vesk", "RM 149"},
                  {Platform::Android, "WEX", "WEX", "$ 9.99"}};
    native::phone::Reply paid;
    for (const char* method : {SHOW_GAME_COIN, "com/kestrune/Morvessa2/googlebilling/GoogleBilling.onPayClick"})
        phone->answer(method, [&](const Call& call) { paid = std::get<native::phone::Reply>(call.arguments.back()); });
    namePrices({{"pvk_iap_3199", "RM|149"}});
    phone->answer("Payment.buy", [&](const Call& call) {
        paid = [call](const std::string& receipt) { call.reply({{"errorcode", "0"}, {"receipt", receipt}}); };
    });
    localserver::purse.dragonCoins = 0; // he has none so far
    tell(localserver::Reply(NetPacketID::kUpdatePlayerDragonCoinID).u32(0));
    int64_t purchases = 0;
    for (const auto& [platform, store, parent, price] : builds)
        for (const auto& [moment, answer] : moments) {
            SCOPED_TRACE(std::string(store) + " " + moment);
            playOn(platform, store, parent);
            player.server.answer(NetPacketID::kRechargeServerVerify1, answer);
            const int64_t before = playerInfo::getLongBi();
            choose(price);
            paid(format(R"({"status": "true", "params": {"order": %d}})", ++purchases));
            player.until([&] { return !receipts().empty(); });
            player.server.dropConnections();
            player.until(text("IDS_SERVER_EXCEPTION"));
            player.server.forgetReceived();
            player.server.answer(NetPacketID::kRechargeServerVerify1, verify);
            player.tap(text("IDS_CONFIRM"));
            player.until([&] { return !player.sent(NetPacketID::kResetConnectionID).empty(); });
            const double back = engine::clock::frameTime();
            player.until([&] { return !receipts().empty() || player.sees(text("Recharge_Success")); });
            EXPECT_LT(engine::clock::frameTime(), back + 5) << "before the receipts go out again anyway";
            player.until(text("Recharge_Success"));
            EXPECT_GT(playerInfo::getLongBi(), before);
            player.until([] { return stored().empty(); });
            player.server.forgetReceived();
        }
}

// --- P-Vesk

TEST_F(ChannelStorefrontsTest, PveskMarksReceiptsOfGooglesStore) {
    playOn(Platform::Android, "pvesk", "P-Vesk");
    const std::string game = accountService::appsId();
    answerPayment(SHOW_GAME_COIN, R"({"status": "false", "type": 1})"); // leaves no mark
    choose("$ 3.99");
    answerPayment(SHOW_GAME_COIN, PAID);
    choose("$ 3.99");
    untilReceipts(1);
    EXPECT_THAT(callOf("showGameCoin"), EndsWith("(x@@4711, 4, Wira Malam, pvk_iap_1397, 3.99, <reply>)"));
    EXPECT_EQ(receipts()[0].receipt, R"({"z":1,"a":"2"})");
    EXPECT_EQ(receipts()[0].origin, "pvesk_pay");
    answerPayment(SHOW_GAME_COIN, R"({"type": 1, "params": {}})");
    choose("$ 0.99");
    untilReceipts(2);
    EXPECT_EQ(receipts()[1].origin, "pveskgm_pay");
    EXPECT_EQ(accountService::appsId(), game);
    answerPayment(SHOW_GAME_COIN, R"({"params": {"z": 2}})");
    choose("$ 0.99");
    untilReceipts(3);
    EXPECT_EQ(receipts()[2].origin, "pvesk_pay");
    for (const char* failed : {R"({"status": "false", "params": {}})", "no answer"}) {
        answerPayment(SHOW_GAME_COIN, failed);
        choose("$ 0.99");
        player.wait(1);
    }
    EXPECT_EQ(receipts().size(), 3);
}

TEST_F(ChannelStorefrontsTest, PveskPostsReceiptsOfTheAppStore) {
    constexpr const char* SERVICE = "/account";
    playOn(Platform::IPhone, "pveskios", "P-Vesk");
    native::settings::set("accountServiceUrl", player.updates.url(SERVICE));
    namePrices({{"pvk_iap_3199", "RM|149"}});
    choose("RM 149");
    player.until([&] { return !player.updates.received(SERVICE).empty(); });
    const auto told = player.updates.received(SERVICE)[0].fields;
    EXPECT_EQ(told.at("op") + " " + told.at("user_id"), "iosReceiptData 4711");
    EXPECT_EQ(told.at("checksum"),
              native::crypto::md5("$_POST['4711'].$_POST['" + told.at("guid") + "'].$_POST['paid']"));
    EXPECT_EQ(receipts()[0].order,
              R"({"productid":"pvk_iap_3199","uid":"pveskios@@88","sid":4,"rolename":"Wira Malam"})");
}

// --- TINDREL

TEST_F(ChannelStorefrontsTest, TindrelIsPaidInTwoWays) {
    playOn(Platform::Android, "tindrel", "tindrel");
    native::settings::set("ownStorefront", true);
    answerPayment(SHOW_GAME_COIN, PAID);
    open();
    player.until(picture("mol/play1.png"));
    player.save("storefront-tindrel-ways");
    player.tap(picture("mol/play1.png"));
    player.until("$ 10");
    player.save("storefront-tindrel");
    player.tap("$ 10");
    player.tap(text("IDS_CONFIRM"));
    untilReceipts(1);
    EXPECT_THAT(callOf("showGameCoin"), HasSubstr("365longbi, 10"));
    EXPECT_THAT(phone->calls.back(), EndsWith("appsFlyerPay(GGUSD10, 10)"));

    for (const char* result : {"0", "1"}) {
        answerPayment("com/kestrune/Morvessa2/Morvessa2.showMolPay", result);
        open();
        player.tap(picture("mol/play2.png"));
        player.tap("$ 30");
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.5);
        EXPECT_THAT(phone->calls.back(),
                    EndsWith(*result == '1' ? "appsFlyerPay(MOLUSD30, 30)"
                                            : "showMolPay(x@@4711, 30, 1130, Kota Melaka, <reply>)"));
    }
    EXPECT_EQ(receipts().size(), 1);
}

TEST_F(ChannelStorefrontsTest, TindrelSellsWhatTheAppStoreHasPriced) {
    playOn(Platform::IPhone, "tindrel", "tindrel");
    native::settings::set("ownStorefront", true);
    namePrices({{"iosbf_001", "USD|4.99"}, {"iosbf_003", "USD|19.99"}});
    open();
    player.tap(picture("mol/play2.png"));
    player.until("USD 19.99");
    EXPECT_TRUE(player.sees("452 "));
    EXPECT_TRUE(player.sees("$ 20")); // the second one stays as it was
    EXPECT_TRUE(player.sees(picture("wex/365longbi.png")));
    player.tap("USD 19.99");
    player.tap(text("IDS_CONFIRM"));
    untilReceipts(1);
    EXPECT_THAT(callOf("buy"), EndsWith("productid=iosbf_003)"));
}

// --- WEX

TEST_F(ChannelStorefrontsTest, WexSellsTheProductsOfEachEdition) {
    playOn(Platform::Android, "WEX", "WEX");
    const std::string hdRegister = "https://hd/register";
    native::settings::set("wexHdOneKeyRegisterUrl", hdRegister);
    struct {
        const char* edition;
        std::string oneKeyRegister;
        const char *price, *product;
    } cases[] = {{"wexopa", "", "$ 4.99", "quorelrpg_001"},
                 {"wexdun", "", "$ 9.99", "dunmarch_recharge_02"},
                 {"wexmip", hdRegister, "$ 19.99", "farrowgate_recharge_3"},
                 {"", hdRegister, "$ 99.99", "bfhd_005"},
                 {"another", "", "$ 149.99", "bf_006"}};
    for (const auto& [edition, oneKeyRegister, price, product] : cases) {
        VerConfig::Platform_Id = edition;
        VerConfig::wexOneKeyRegister_URL = oneKeyRegister;
        choose(price);
        EXPECT_THAT(phone->calls.back(), HasSubstr(std::string("onPayClick(") + product));
    }
    EXPECT_THAT(callOf("googleLogin"), EndsWith("(WEX@@88, 88, 4, Wira Malam, Kota Melaka, 0, <reply>)"));
}

TEST_F(ChannelStorefrontsTest, WexCountsWhoIsAboutToPay) {
    playOn(Platform::Android, "AMAZON_WEX", "WEX");
    native::settings::set("wexWebUrl", player.updates.url(""));
    native::settings::set("publisherSalt", "salt");
    playerInfo::setNick("Naga & Co");
    constexpr const char *PAY = "com/kestrune/Morvessa2/amazon/AmazonPay.pay",
                         *REFUSED = R"({"status": "false", "msg": "Kad ditolak"})";
    phone->answer(PAY, [](const Call& call) {
        for (const char* told : {PAID, REFUSED}) // more than it should say
            std::get<native::phone::Reply>(call.arguments.back())(told);
    });
    open();
    player.until("$ 34.99");
    player.save("storefront-amazon");
    EXPECT_TRUE(player.sees(format(text("Recharge_Free"), 13.5)));
    player.tapQuickly("$ 34.99"); // no question goes before the phone's own
    untilReceipts(1);
    EXPECT_EQ(receipts()[0].receipt, R"({"z":1,"a":"2","uid":"4711","sid":"4","rolename":"Naga & Co"})");
    EXPECT_EQ(receipts()[0].origin, "AMAZON_PAY");
    constexpr const char* PAGE = "/brackenfold_amazon/click_pay.php";
    player.until([&] { return !player.updates.received(PAGE).empty(); });
    EXPECT_EQ(player.updates.received(PAGE).size(), 1);
    const auto told = player.updates.received(PAGE)[0].fields;
    EXPECT_EQ(told.size(), 6);
    EXPECT_EQ(told.at("uid") + told.at("rolename") + told.at("item_price"), "4711Naga & Co34.99");
    EXPECT_EQ(told.at("token"), native::crypto::md5(told.at("time") + "salt"));
    EXPECT_FALSE(player.sees("Kad ditolak"));

    answerPayment(PAY, REFUSED);
    open();
    player.tap("$ 4.99");
    player.until("Kad ditolak");
}

} // namespace
