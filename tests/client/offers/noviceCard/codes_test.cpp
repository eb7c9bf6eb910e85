// The dialog for gift codes and promo codes, opened from the reminders.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/offers/noviceCard/noviceCardDlg.h"
#include "localserver/answers/household.h"
#include "localserver/answers/publishers.h"
#include "support/city.h"

using namespace NetPacketID;

namespace {

class Codes : public InCity {
  protected:
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
    void enter(const std::string& code) {
        untilNoticesPass();
        player.tap(Target(512, 398));
        player.erase(20);
        player.type(code);
        player.tap(text("IDS_CONFIRM"));
    }
};

TEST_F(Codes, BringAGift) {
    noviceCardDlg::openNoviceScene(noviceCardDlg::GIFT_CODE);
    player.save("gift-code");
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Error_NOT_NULL"));
    EXPECT_TRUE(player.sent(kUseNewhandCardID).empty());
    for (auto [code, answer] : {std::pair("salah", "Error_WuXiaoXuLieHao"), {"NAGA2025", "Error_BuZaiShiXiaoNei"}}) {
        enter(code);
        player.until(text(answer));
    }
    enter("NAGA2026 "); // keyboards add the blank
    player.until(text("Gift_OK"));
    EXPECT_FALSE(player.sees(text("Gift_Example")));
    EXPECT_EQ(playerInfo::getLongBi(), localserver::purse.dragonCoins);

    noviceCardDlg::openNoviceScene(noviceCardDlg::GIFT_CODE);
    enter("NAGA2026");
    player.until(text("Error_error27"));
}

TEST_F(Codes, OfFriendsGoToTheAccountService) {
    player.restart(R"({"accountServiceUrl": ")" + player.updates.url("/account") + "\"}");
    enterCity(player);
    playerInfo::setGcmtoken("push");
    noviceCardDlg::openNoviceScene();
    player.save("promo-code");
    EXPECT_FALSE(player.sees(text("Gift_Example")));

    localserver::Page page;
    player.updates.serve("/account", [&](auto&) { return page; });
    const struct {
        const char* reply;
        const char* answer;
    } refusals[] = {{R"({"response_code": 0})", "Gift_TITLE6"},
                    {R"({"response_code": 103})", "Gift_TITLE4"},
                    {R"({"response_code": 201})", "Gift_TITLE5"},
                    {R"({"response_code": {}})", "IDS_NO_ANSWER"},
                    {"[1]", "IDS_NO_ANSWER"},
                    {"", "IDS_NO_ANSWER"}};
    for (auto [reply, answer] : refusals) {
        SCOPED_TRACE(reply);
        page.body = reply;
        enter("NAGA2026");
        player.until(text(answer));
    }
    player.updates.serve("/account", localserver::accountService);
    untilNoticesPass();
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Gift_OK"));
    EXPECT_FALSE(player.sees(text("Gift_TITLE3")));

    auto fields = player.updates.received("/account").back().fields;
    EXPECT_EQ(
        fields,
        (std::map<std::string, std::string>{
            {"op", "referral"}, {"user_id", "saya"}, {"token", "push"}, {"apps_id", "9"}, {"promo_code", "NAGA2026"}}));
}

} // namespace
