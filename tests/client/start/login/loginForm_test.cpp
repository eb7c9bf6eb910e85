// The login form of the local-test channel, from the first start to the city.
#include "base/common/newFunction.h"
#include "base/net/NetPacketID.h"
#include "client/items/rewards/recordData.h"
#include "client/start/login/atLogin.h"
#include "localserver/answers/player.h"

using namespace localserver;

namespace {

using LoginForm = AtLogin;

TEST_F(LoginForm, LeadsIntoTheCityAndRemembersThePlayer) {
    login("saya ", "rahsia"); // as keyboards write suggested words
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kLoginPacketID, "ss112"), "saya rahsia 1 0 0");
    EXPECT_TRUE(player.sent(kCreateCharacterID).empty());

    restart("{}");
    player.server.forgetReceived();
    EXPECT_TRUE(player.sees("saya"));
    pressLogin();
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kLoginPacketID, "ss"), "saya rahsia");
}

TEST_F(LoginForm, GivesItselfBackAfterARefusal) {
    struct {
        int64_t result;
        const char* why;
    } cases[] = {
        {0, "IDS_PASSWORD_ERROR"}, {3, "IDS_SERVER_ERROR"}, {4, "IDS_SERVER_ERROR"}, {5, "IDS_SERVER_NOT_OPEN"}};
    player.tap(text("IDS_ACCOUNT_NAME"));
    player.type("saya");
    player.tap(text("IDS_INPUT_PASSWORD"));
    player.type("salah");
    for (const auto& [result, why] : cases) {
        player.server.answer(kLoginPacketID, [result](BuffPacket&) { return loginReply(result); });
        pressLogin();
        EXPECT_FALSE(player.sees("saya")) << result; // behind the loading bar
        player.until(text(why));
        EXPECT_TRUE(player.sees("saya")) << result;
        player.tap(text(why));
        player.wait(0.5);
    }
    restart("{}"); // only who was let in is remembered
    EXPECT_FALSE(player.sees("saya"));
}

TEST_F(LoginForm, GivesItselfBackWhenTheServerIsSilent) {
    player.server.answer(kLoginPacketID, [](BuffPacket&) { return Replies{}; });
    login("saya", "rahsia");
    player.wait(29);
    EXPECT_FALSE(player.sees("saya"));
    player.until(text("IDS_NO_ANSWER"));
    EXPECT_TRUE(player.sees("saya"));
}

TEST_F(LoginForm, GivesItselfBackWhenTheConnectionIsLost) {
    loseTheConnectionOnTheWay([this] { login("saya", "rahsia"); }, [this] { pressLogin(); });
}

// Once he is let in he comes into the city by himself, or after another login.
TEST_F(LoginForm, GoesOnWhenTheConnectionIsLostBeforeTheCity) {
    for (int64_t isKnown : {1, 0}) {
        restart("{}");
        player.server.answer(kResetConnectionID, [=](auto&) { return Reply(kResetConnectionID).u8(isKnown); });
        player.server.answer(kPlayerDataID, [](auto&) { return Replies{}; });
        player.server.forgetReceived();
        player.sees("saya") ? pressLogin() : login("saya", "rahsia");
        player.until([this] { return !player.sent(kPlayerDataID).empty(); });
        player.server.answer(kPlayerDataID, preparedAnswers().at(kPlayerDataID));
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.until([this] { return !player.sent(kResetConnectionID).empty(); });
        player.wait(0.5);
        if (!isKnown)
            pressLogin();
        player.until([this] { return !player.sent(kEnterSceneID).empty(); });
        EXPECT_EQ(player.sent(kLoginPacketID).size(), isKnown ? 1 : 2);
    }
}

TEST_F(LoginForm, SendsATestPasswordOnlyWhereTheBuildHasOne) {
    login("saya", "");
    player.until(text("IDS_PASSWORD_ERROR"));
    EXPECT_TRUE(player.sent(kLoginPacketID).empty());
    restart(R"({"testPassword": "ujian"})");
    login("saya", "");
    player.until("Wira Malam");
    EXPECT_EQ(lastSent(kLoginPacketID, "ss"), "saya ujian");
}

TEST_F(LoginForm, TakesTwelveCharacters) {
    player.tap(text("IDS_ACCOUNT_NAME"));
    player.type("abcdefghijklm");
    EXPECT_TRUE(player.sees("abcdefghijkl"));
    EXPECT_FALSE(player.sees("abcdefghijklm"));
}

// The second one's server says little of him; what it does not say is nothing, not the first one's.
TEST_F(LoginForm, ShowsASecondAccountNothingOfTheFirst) {
    login("saya", "rahsia");
    player.until("Wira Malam");
    ASSERT_FALSE(recordData::getAwardData().empty());
    ASSERT_TRUE(newFunction::judgePlayerFunction(3));

    restart("{}"); // the modules keep what they had
    player.server.answer(kPlayerDataID, [](BuffPacket&) {
        return Replies{playerData({.nick = "Jebat"}), Reply(kPartnerListID).u8(0)};
    });
    player.tap("saya");
    player.erase(4);
    player.type("lain");
    pressLogin();
    player.until("Jebat");
    EXPECT_FALSE(player.sees("Wira Malam"));
    EXPECT_EQ(playerInfo::getVipInfo().vipLevel, 0);
    EXPECT_EQ(playerInfo::getMainRoleInfo(), nullptr);
    EXPECT_TRUE(playerInfo::getEmbattle().empty());
    EXPECT_TRUE(recordData::getAwardData().empty());
    EXPECT_FALSE(newFunction::judgePlayerFunction(3));
}

TEST_F(LoginForm, OpensTheRegistrationWhichKeepsNothing) {
    player.tap(picture("account_overSkin.png"));
    player.tap(text("IDS_AGAIN_INPUT_PASSWORD"));
    player.type("rahsia");
    EXPECT_FALSE(player.sees("rahsia"));
    player.server.forgetReceived();
    player.tap(picture("submitBg.png"));
    player.wait(1);
    EXPECT_TRUE(player.server.received().empty());
    player.tap(picture("backBg.png"));
    player.until(text("IDS_INPUT_PASSWORD"));
}

} // namespace
