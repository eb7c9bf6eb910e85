// One purchase, from the recharge button to the coins, and what may come between.
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/net/homeServer.h"
#include "client/offers/storefronts/atTheStore.h"
#include "engine/scene.h"

#include <filesystem>

using localserver::Reply;

namespace {

class BuyingTest : public AtTheStore {};

TEST_F(BuyingTest, BringsTheCoinsOnceTheServerHasTheReceipt) {
    const int64_t before = playerInfo::getLongBi();
    player.tap(picture("rechargeBg_upSkin.png"));
    player.tap(picture("recharge_upSkin.png"));
    player.until("TEST 10");
    EXPECT_FALSE(player.sees("6/12")); // the VIP window has closed
    player.save("storefront");
    player.server.push(Reply(NetPacketID::kUpdatePlayerDragonCoinID).u32(before + 60)); // those of a payment before
    player.until(format(text("Recharge_DG"), before + 60));
    player.tap("TEST 10");
    player.until(format(text("Recharge_Spend"), "TEST", "10", 350));
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Recharge_Success"));
    EXPECT_EQ(playerInfo::getLongBi(), before + 350);
    EXPECT_FALSE(player.sees("TEST 10"));
    ASSERT_EQ(receipts().size(), 1);
    EXPECT_THAT(receipts()[0].order, testing::HasSubstr(R"("productid":"mv2ru_10003")"));
    EXPECT_EQ(stored(), "");
    EXPECT_THAT(log(), testing::Not(testing::HasSubstr(receipts()[0].receipt)));
}

TEST_F(BuyingTest, BringsWhatIsPromisedForItAlsoAfterANewLogin) {
    const auto touches = [] { return FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou); };
    const int64_t before = touches();
    choose("TEST 20");                                     // 630 coins
    player.until([&] { return touches() == before + 2; }); // of VIP 4
    player.restart();
    enterCity(player);
    EXPECT_EQ(playerInfo::getVipInfo().vipLevel, 4);
    EXPECT_EQ(touches(), before + 2);
    player.tap(picture("menuAddEventNew_upSkin.png"));
    player.until("1270/1000"); // of an event for recharges
}

// Whatever the server had heard of it by then.
TEST_F(BuyingTest, OutlastsAClientThatIsKilled) {
    int64_t coins = playerInfo::getLongBi();
    auto isBooked = [&] { return playerInfo::getLongBi() == coins && stored().empty(); };
    auto die = [&] {
        player.restart();
        player.server.setRefusing(false);
        enterCity(player);
        player.until(isBooked, 20);
        player.wait(25);
        EXPECT_TRUE(isBooked()) << playerInfo::getLongBi();
        coins += 100;
    };
    coins += 100;
    for (int framesLater : {1, 2, 3, 10}) {
        SCOPED_TRACE(framesLater);
        choose("TEST 3");
        player.frames(framesLater);
        die();
    }
    choose("TEST 3", [&] { // the server is gone
        player.server.setRefusing(true);
        player.server.dropConnections();
    });
    EXPECT_NE(stored(), "");
    die();
}

TEST_F(BuyingTest, SendsAReceiptUntilItIsAcknowledged) {
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    choose("TEST 3");
    player.wait(21);
    EXPECT_EQ(receipts().size(), 3);
    acknowledge(1);
    player.wait(21);
    EXPECT_EQ(receipts().size(), 3);

    choose("TEST 10"); // two answers to the first one are still under way
    acknowledge(1);
    acknowledge(1);
    EXPECT_EQ(rechargeOrderVerify::getTimerTaskNum(), 1);
    EXPECT_EQ(receipts().back().id, 2);
    acknowledge(2);
    choose("TEST 1");
    EXPECT_EQ(receipts().back().id, 1);
}

TEST_F(BuyingTest, KeepsAReceiptForItsBuyer) {
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    choose("TEST 3");
    player.restart();
    enterCity(player);
    native::BuffPacket another;
    another.WriteUInt32(7);
    another.WriteUInt32(78);
    playerInfo::setPlayerID(native::BuffPacket(0, another.fields()).ReadUInt64());
    player.server.forgetReceived();
    player.wait(21);
    EXPECT_EQ(receipts().size(), 0);
    player.restart();
    enterCity(player);
    player.until([&] { return receipts().size() == 1; }, 20);
}

TEST_F(BuyingTest, KeepsAReceiptFromAServerWhereAnotherPlayerLogsIn) {
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    choose("TEST 3");
    choose("TEST 10", [&] { homeServer::visit("127.0.0.1", player.cross.port()); });
    player.wait(12);
    EXPECT_TRUE(player.cross.received(NetPacketID::kRechargeServerVerify1).empty());
    homeServer::comeBack();
    player.server.forgetReceived();
    player.until([&] { return !receipts().empty(); }, 12);
}

TEST_F(BuyingTest, KeepsANewReceiptFromAnswersToAnEarlierRun) {
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    Record::setSecret("RechargeOrder", R"([{"way":"google","orderJson":"{}"}])");
    rechargeOrderVerify::judgeOrderNeedVerify();
    acknowledge(1);
    choose("TEST 3");
    acknowledge(1); // the second copy that had left
    EXPECT_EQ(rechargeOrderVerify::getTimerTaskNum(), 1);
}

TEST_F(BuyingTest, KeepsAReceiptThatTheDiskHadNoRoomFor) {
    constexpr const char* NO_KEY = R"({"savedLoginKey": ""})"; // the device makes its own, if it can write it
    player.server.answer(NetPacketID::kRechargeServerVerify1, [](auto&) { return localserver::Replies{}; });
    player.restart(NO_KEY);
    enterCity(player);
    std::filesystem::remove(player.folder() + "sys/savedLogin.key");
    const std::string inTheWay[] = {player.folder() + "sys/savedLogin.key.new", player.folder() + "record.json.new"};
    for (const std::string& path : inTheWay)
        std::filesystem::create_directories(path);
    choose("TEST 3");
    player.wait(11);
    EXPECT_EQ(receipts().size(), 2);
    for (const std::string& path : inTheWay)
        std::filesystem::remove(path);
    player.wait(10);
    player.restart(NO_KEY);
    enterCity(player);
    player.server.forgetReceived();
    player.until([&] { return receipts().size() == 1; }, 20);
}

// What older clients have left.
TEST_F(BuyingTest, ReadsBothFormsOfStoredReceipts) {
    constexpr const char* ENTRY =
        R"({"way":"google","orderSign":"","orderJson":"{}","payFlag":"DOV_PAY","timerTaskId":0})";
    struct {
        std::string stored;
        std::vector<int64_t> ids;
    } cases[] = {{format("[%s,null,%s]", ENTRY, ENTRY), {1, 3}},
                 {format(R"({"12":%s})", ENTRY), {12}},
                 {"[7, {}", {}},
                 {"", {}}};
    for (const auto& [text, ids] : cases) {
        SCOPED_TRACE(text);
        player.server.forgetReceived();
        Record::setSecret("RechargeOrder", text);
        rechargeOrderVerify::judgeOrderNeedVerify();
        player.wait(10.5);
        std::vector<int64_t> sent;
        for (const Receipt& receipt : receipts())
            sent.push_back(receipt.id);
        EXPECT_EQ(sent, ids);
    }
}

// --- What a phone may answer

TEST_F(BuyingTest, ShowsThePricesThatThereAre) {
    auto* phone = takePhone();
    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) {
        call.reply({{"mv2ru_10001", "MYR|4.90"}, {"mv2ru_10002", ""}, {"mv2ru_10006", "MYR|499"}});
    });
    open();
    player.until("MYR 4.90");
    EXPECT_TRUE(player.sees("MYR 499"));
    EXPECT_EQ(player.count(picture("wex/buttom_upSkin.png")), 2);
    player.tap(picture("btnClose_upSkin.png"));

    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) { call.reply({}); });
    open();
    player.until(text("IDS_NO_ANSWER"));
    EXPECT_FALSE(player.sees(picture("loading.png")));

    player.wait(3);
    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call&) {});
    open();
    EXPECT_TRUE(player.sees(picture("loading.png")));
    player.until(text("IDS_NO_ANSWER"), 40);
    EXPECT_FALSE(player.sees(picture("loading.png")));
}

// The server would acknowledge what is left of a receipt that its packet has cut.
TEST_F(BuyingTest, KeepsAReceiptThatFitsInNoPacket) {
    auto* phone = takePhone();
    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) {
        call.reply({{"mv2ru_10001", "MYR|5"}});
    });
    for (size_t size : {65'535, 65'536}) {
        phone->answer("Payment.buy", [size](const native::phone::Call& call) {
            call.reply({{"errorcode", "0"}, {"receipt", std::string(size, 'r')}});
        });
        choose("MYR 5");
        player.wait(11);
    }
    EXPECT_EQ(receipts().size(), 1);
    EXPECT_EQ(rechargeOrderVerify::getTimerTaskNum(), 1);
    EXPECT_TRUE(player.sees(text("Recharge_Unsendable")));
    player.save("storefront-unsendable");
}

TEST_F(BuyingTest, BooksAPaymentHoweverLateThePhoneAnswers) {
    auto* phone = takePhone();
    native::phone::FieldsReply answer;
    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) {
        call.reply({{"mv2ru_10001", "MYR|5"}});
    });
    phone->answer("Payment.buy", [&](const native::phone::Call& call) { answer = call.reply; });
    choose("MYR 5");
    player.until(text("Recharge_UnderWay"), 40); // and nothing that lets him pay again
    engine::pushScene(engine::Scene::create());
    answer({{"errorcode", "0"}, {"receipt", "paid"}});
    answer({{"errorcode", "2"}}); // of a phone that says more than it should
    player.until(text("Recharge_Success"));
    player.wait(1.5);
    EXPECT_FALSE(player.sees(text("BUY_FAILED_MSG")));
    EXPECT_EQ(receipts().size(), 1);
}

TEST_F(BuyingTest, TellsOfAFailedPaymentAndOfNoCoinsAfterIt) {
    auto* phone = takePhone();
    phone->answer("ProductInfo.getProductInfo", [](const native::phone::Call& call) {
        call.reply({{"mv2ru_10001", "MYR|5"}});
    });
    phone->answer("Payment.buy", [](const native::phone::Call& call) { call.reply({{"errorcode", "2"}}); });
    choose("MYR 5");
    player.until(text("BUY_FAILED_MSG"));
    player.wait(3);
    tell(Reply(NetPacketID::kUpdatePlayerDragonCoinID).u32(5000));
    EXPECT_FALSE(player.sees(text("Recharge_Success")));

    phone->answer("Payment.buy", [](const native::phone::Call&) {}); // left without a word
    choose("MYR 5");
    for (int64_t coins : {4900, 4950}) // spent, then won
        tell(Reply(NetPacketID::kUpdatePlayerDragonCoinID).u32(coins));
    EXPECT_FALSE(player.sees(text("Recharge_Success")));
    EXPECT_EQ(receipts().size(), 0);

    phone->answer("Payment.buy", [](const native::phone::Call& call) {
        call.reply({{"errorcode", "2"}});
        call.reply({{"errorcode", "0"}, {"receipt", "paid"}}); // after all
    });
    choose("MYR 5");
    player.wait(1.5);
    EXPECT_FALSE(player.sees(text("BUY_FAILED_MSG")));
    EXPECT_EQ(receipts().size(), 1);
}

} // namespace
