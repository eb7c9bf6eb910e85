// What the recharge button opens in the build of each store, and how each channel is asked to take the money.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/pubInterface.h"
#include "native/settings.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>

namespace {

class RechargeButtonTest : public InCity {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    RechargeButtonTest() {
        PLATFORM = static_cast<int64_t>(native::phone::Platform::Android);
        playerInfo::setLoginUID("4711");
    }
};

TEST_F(RechargeButtonTest, OpensTheStorefrontOfTheStore) {
    struct {
        const char *store, *parent, *price; // of one of its tiers; "": nothing opens
    } cases[] = {{"NO", "", "RUB 490"},
                 {"KL", "", "RUB 490"},
                 {"BQMPZ", "", "RUB 490"},
                 {"DOV", "DOV", "RUB 490"},
                 {"tindrel", "tindrel", "RUB 490"},
                 {"pvesk", "P-Vesk", "$ 3.99"},
                 {"WEX", "WEX", "$ 19.99"},
                 {"AMAZON_WEX", "WEX", "$ 34.99"},
                 {"RJ", "", ""},
                 {"QN", "", ""},
                 {"LUP", "", ""},
                 {"FE", "", ""},
                 {"VELT", "", ""},
                 {"JT", "", ""},
                 {"RUV", "", ""},
                 {"PZ", "", ""},
                 {"GW", "", ""},
                 {"YB", "", ""},
                 {"NQ", "", ""},
                 {"XC", "", ""},
                 {"OBRIX", "", ""},
                 {"UQ", "", ""}};
    for (const auto& [store, parent, price] : cases) {
        SCOPED_TRACE(store);
        STORE = store;
        GLOBAL_CONFIG.set("PARENTSTORE", parent);
        pubInterface::rechargeBtn();
        player.wait(0.1);
        EXPECT_EQ(player.sees(picture("Recharge.png")), *price != '\0');
        if (!*price)
            continue;
        EXPECT_TRUE(player.sees(price));
        player.tap(picture("btnClose_upSkin.png"));
    }
    STORE = "pvesk";
    GLOBAL_CONFIG.set("PARENTSTORE", "P-Vesk");
    playerInfo::setoneKeyregisterUserID(5); // a guest binds his account first
    pubInterface::rechargeBtn();
    player.wait(0.1);
    EXPECT_FALSE(player.sees("$ 3.99"));
}

TEST_F(RechargeButtonTest, AsksTheChannelsOwnPayScreen) {
    using namespace pubInterface;
    playerInfo::setServerName("Melaka");
    struct {
        std::function<void()> pay;
        const char* call;
    } cases[] = {
        {[] { GWChangeItems(10); }, "gw/GameAction.showPay(10, Melaka, <reply>)"},
        {[] { NQExchangeItem(20); }, "Morvessa2.showPay(20, Melaka, <reply>)"},
        {[] { OXChangeItems(30); }, "Morvessa2.showPay(30, Melaka, <reply>)"},
        {[] { UQChangeItems(40); }, "Morvessa2.showPay(40, Melaka, <reply>)"},
        {[] { QNChangeItems("5"); }, "qnm/MainFragment.recharge(Melaka, 5, <reply>)"},
        {[] { LUPChangeItems("6"); }, "lupex/GameAction.showPay(Melaka, 6, <reply>)"},
        {[] { FEChangeItems(); }, "fe/GameAction.showPay(Melaka, <reply>)"},
        {[] { VELTChangeItems("7", "8"); }, "velt/GameAction.showPay(Melaka, 7, 8, <reply>)"},
        {[] { JTEnterRecharge(); }, "jentel/GameAction.showPay(Melaka, 100, <reply>)"},
        {[] { PZChangeItems(9); }, "pz/GameAction.pzSdkPay(9, Melaka, 4711)"},
    };
    for (const auto& [pay, call] : cases) {
        pay();
        player.wait(0.2);
        EXPECT_THAT(phone->calls.back(), testing::EndsWith(call));
    }
    STORE = "VX";
    phone->answer("com/kestrune/Morvessa2/platorb/PlatOrbSdk.recharge", [](const native::phone::Call& call) {
        EXPECT_EQ(call.signature, "(Ljava/lang/String;Ljava/lang/String;I)V");
        EXPECT_THAT(std::get<std::string>(call.arguments[0]), testing::MatchesRegex("1267[0-9A-F]+"));
    });
    rechargeBtn();
    EXPECT_THAT(phone->calls.back(), testing::EndsWith("s=Melaka, <reply>)"));
}

TEST_F(RechargeButtonTest, ExchangesCoinsOfAChannelsOwn) {
    PLATFORM = static_cast<int64_t>(native::phone::Platform::IPhone);
    int exchanged = 0;
    auto exchange = [&](const char* result) {
        phone->answer("RJInterface.exchangeProduct", [=](const native::phone::Call& call) {
            call.reply({{"errcode", result}});
        });
        pubInterface::RJChangeItems(50, 4, [&] { ++exchanged; });
        player.wait(0.1);
    };
    exchange("1");
    EXPECT_EQ(exchanged, 1);
    exchange("0");
    EXPECT_TRUE(player.sees(text("RJRecharge_RJBiShortage")));
    exchange("-1");
    EXPECT_TRUE(player.sees(text("RJRecharge_SelectedFail")));
    EXPECT_EQ(exchanged, 1);
}

} // namespace
