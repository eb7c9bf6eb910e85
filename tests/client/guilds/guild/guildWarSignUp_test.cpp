// Signing the guild up to both wars: on the player's server and between servers.
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/crossServerGVG/guildGVGWarSignUpWindow.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildWarSignUpWindow.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::guildWorld, localserver::Replies, localserver::Reply;

namespace {

struct War {
    const char* name;
    void (*open)();
    void (*close)();
    int64_t signUpId;
    int64_t fee;
    const char* participant; // of the list
};
const War WARS[] = {{"OnOneServer", guildWarSignUpWindow::showGuildWarSignUpWindow,
                     guildWarSignUpWindow::closeGuildWarSignUpWindow, PID_GUILD_2260, 100'000, "Naga Selatan"},
                    {"BetweenServers", guildGVGWarSignUpWindow::showGuildWarSignUpWindow,
                     guildGVGWarSignUpWindow::closeGuildWarSignUpWindow, kGVGSignUpID, 1'000'000,
                     "Gunung Ledang,Harimau Gunung"}};
constexpr int64_t SUNDAY_20_49 = 1'400'446'170; // UTC

class GuildWarSignUp : public InCity, public testing::WithParamInterface<War> {
  protected:
    const War& war = GetParam();
    const Target button{text("ClanActivity_butEnter6")};

    void have(int64_t gold) {
        localserver::purse.gold = gold;
        for (const Reply& change : localserver::household.tell())
            tell(change);
    }
    void open() {
        war.close();
        war.open();
        player.wait(0.3);
    }
    void learnAboutGuild() {
        playerGuildInfo::requestPlayerGuildInfo();
        player.wait(0.5);
    }
    size_t sent() const { return player.sent(war.signUpId).size(); }
};

TEST_P(GuildWarSignUp, TakesTheFeeOnce) {
    have(war.fee);
    open();
    player.save(std::string("sign-up-") + war.name);
    player.tap(button);
    player.tap(text("IDS_CONFIRM"));
    player.until(text("GUILD_WAR_SIGN_UP_SUCCESS"));
    EXPECT_EQ(localserver::purse.gold, 0);
    player.wait(2.5);
    player.tap({512, 130}); // the button, whatever it says now
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));

    learnAboutGuild();
    open();
    player.tap({512, 130});
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM"))) << "the guild is signed up";
    EXPECT_EQ(sent(), 1U);

    guildWorld.guilds.resize(3); // all of them are in view
    player.server.strictness.delay = player.cross.strictness.delay = 1;
    player.tap(text("ClanActivity_clanBatSeeScedule"));
    player.tap(text("Common_comfirm")); // he changes his mind, and again
    player.tap(text("ClanActivity_clanBatSeeScedule"));
    player.until(war.participant);
    player.wait(1);
    player.save(std::string("sign-up-list-") + war.name);
    EXPECT_EQ(player.count(war.participant), 1);
    EXPECT_TRUE(player.sees("Panji Hitam"));
    war.close();
    player.wait(0.2);
    EXPECT_FALSE(player.sees(war.participant));
}

TEST_P(GuildWarSignUp, SaysWhyNot) {
    have(war.fee);
    auto refuses = [&](const char* reason) {
        open();
        player.tap(button);
        EXPECT_TRUE(player.sees(text(reason))) << reason;
        EXPECT_FALSE(player.sees(text("IDS_CONFIRM"))) << reason;
        player.wait(2.5);
    };
    guildWorld.ownGuild()->level = 1;
    learnAboutGuild();
    refuses("GUILD_WAR_SIGN_UP_LEVEL_2_MSG");
    guildWorld.ownGuild()->level = 2;
    learnAboutGuild();

    engine::clock::setDeviceTime(SUNDAY_20_49);
    open();
    player.tap(button);
    player.tap(text("IDS_CANCEL"));
    engine::clock::setDeviceTime(SUNDAY_20_49 + 60);
    refuses("GUILD_WAR_SIGN_UP_BEYOND_TIME_MSG");

    guildWorld.own = 0;
    learnAboutGuild();
    refuses("GUILD_WAR_SIGN_UP_NEED_JOIN_GUILD_MSG");
    EXPECT_EQ(sent(), 0U);
}

TEST_P(GuildWarSignUp, GivesTheButtonBackAfterARefusal) {
    player.server.answer(war.signUpId, [&](auto&) { return Reply(war.signUpId).u8(2); });
    have(war.fee - 1);
    open();
    player.tap(button);
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Common_tipJinBiNoEnough"));
    EXPECT_EQ(sent(), 0U);
    player.wait(2.5);

    have(war.fee);
    open();
    for (size_t time = 1; time <= 2; ++time) {
        player.tap(button);
        player.tap(text("IDS_CONFIRM"));
        player.until(text("GUILD_WAR_SIGN_UP_REFUSED"));
        EXPECT_EQ(sent(), time);
        player.wait(2.5);
    }
}

TEST_P(GuildWarSignUp, IsSignedUpOnceAgreedHoweverLate) {
    player.server.answer(war.signUpId, [](auto&) { return Replies{}; });
    have(war.fee);
    open();
    player.tap(button);
    player.tap(text("IDS_CONFIRM"));
    player.until(text("IDS_NO_ANSWER"), 35);
    player.wait(2.5);
    player.tap(button); // it may be tried again
    player.tap(text("IDS_CANCEL"));
    tell(Reply(war.signUpId).u8(0));
    player.until(text("GUILD_WAR_SIGN_UP_SUCCESS"));
    player.wait(2.5);
    player.tap({512, 130}); // the button, whatever it says now
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
}

TEST_P(GuildWarSignUp, IsSignedUpAlsoWhenTheAnswerWasLostWithTheConnection) {
    player.server.answer(war.signUpId, [&](BuffPacket& request) {
        localserver::preparedAnswers().at(war.signUpId)(request);
        return Replies{};
    });
    have(war.fee);
    open();
    player.tap(button);
    player.tap(text("IDS_CONFIRM"));
    player.until([] { return localserver::purse.gold == 0; });
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.wait(3);
    player.tap({512, 130}); // the button, whatever it says now
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
}

INSTANTIATE_TEST_SUITE_P(, GuildWarSignUp, testing::ValuesIn(WARS), [](const auto& war) { return war.param.name; });

} // namespace
