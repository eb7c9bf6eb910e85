// The guild war between servers after its sign-up: its dates, the weed-out and the star challenge, played against the
// local cross-server.
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/crossServerGVG/guildGVGWarHelpWin.h"
#include "client/guilds/crossServerGVG/guildGVGWarScene.h"
#include "client/guilds/crossServerGVG/guildGVGWarSignUpWindow.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildActivities.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildWars.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply, localserver::season;

namespace {

TEST(GuildWarDates, AreThoseOfTheCrossServerOnThePlayersClock) {
    struct {
        int crossServer, server;
        const char *signUp, *weedOut;
    } const cases[] = {{0, 0, "20 00:00 23 23:59", "10:00 24"},
                       {8, 7, "19 23:00 23 22:59", "09:00 24"},
                       {0, 2, "20 02:00 24 01:59", "12:00 24"}};
    GameString::read("GuildGVG_WeedOutTip_Label = %s %s");
    for (const auto& zones : cases) {
        GLOBAL_CONFIG.set("CrossServerTimeZone", zones.crossServer);
        GLOBAL_CONFIG.set("TimeZone", zones.server);
        EXPECT_EQ(guildGVGWarData::getActivityReportTime("%s %s %s %s"), zones.signUp);
        EXPECT_EQ(guildGVGWarData::getWeedOutStartTime(), zones.weedOut);
        EXPECT_EQ(guildGVGWarData::getCrossServerTime() - ServerTime::getZoneTime(),
                  (zones.crossServer - zones.server) * 3600);
    }
}

class GuildWarBetweenServers : public InCity {
  protected:
    void hear(const localserver::Replies& news) {
        for (const Reply& packet : news)
            player.cross.push(packet);
        player.wait(0.2);
    }
    void untilFightsAreOpen() {
        constexpr double ROUND_WAITS = 21;
        season.status = guildGVGWarData::BRACKET;
        localserver::starEnemy(); // the bracket begins
        player.wait(ROUND_WAITS);
        EXPECT_NE(localserver::starEnemy().guild, 0);
    }
    void openChallenge() {
        untilFightsAreOpen();
        guildGVGWarHandler::sendChallengeListPack();
        player.until(text("GuildGVG_All_MemberCount_Label"));
        player.wait(0.5);
    }
    void openMember(const char* name) {
        const engine::Rect label = player.find(name)->boxOnScreen();
        player.tap({label.x + label.width / 2, label.y + 70}); // his head
        player.until(text("Helper_chanllange"));
    }
};

TEST_F(GuildWarBetweenServers, TakesNobodyBetweenItsSeasons) {
    hear({Reply(kGVGactivityNoticeID).u8(0)});
    guildGVGWarSignUpWindow::showGuildWarSignUpWindow();
    player.wait(0.3);
    player.tap(text("ClanActivity_butEnter6"));
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
}

// Whatever runs for guilds opens the activities with their list, which he would find empty.
TEST_F(GuildWarBetweenServers, WaitsForWhoHasNoGuild) {
    localserver::guildWorld.own = 0;
    for (int moment = 0; moment < 100; ++moment)
        player.server.letThingsHappen();
    EXPECT_EQ(season.status, guildGVGWarData::SIGN_UP);
}

TEST_F(GuildWarBetweenServers, LetsWhoHasChangedGuildsSignUpTheNewOne) {
    player.until(playerGuildInfo::hasGuild);
    hear({Reply(kGVGReportNoticeID).u8(1)});
    localserver::guildWorld.own = localserver::guildWorld.guilds.back().id;
    player.server.push(localserver::guildRecord());
    player.wait(0.2);
    guildGVGWarSignUpWindow::showGuildWarSignUpWindow();
    player.tap(text("ClanActivity_butEnter6"));
}

TEST_F(GuildWarBetweenServers, TellsOfEachStageByAnEnvelope) {
    const Target envelope = picture("common/mail.png");
    auto goOnTo = [&](int64_t stage) {
        while (season.status != stage)
            hear(localserver::nextStep());
        EXPECT_EQ(guildGVGWarData::getActivityNoticeStatus(), stage);
    };
    goOnTo(guildGVGWarData::WEED_OUT);
    EXPECT_TRUE(guildGVGWarData::getReportStatus());
    goOnTo(guildGVGWarData::BRACKET);
    for (const std::string& stage : {text("GuildGVG_Strong_Label1"), text("Championship_GameRoundEli")}) {
        player.tap(envelope);
        player.until(format(text("GuildGVG_PushTip2"), stage));
        player.wait(2);
    }
}

TEST_F(GuildWarBetweenServers, ShowsTheSessionsOfTheWeedOutAndTheirRecords) {
    season.status = guildGVGWarData::WEED_OUT;
    season.sessions = 12;
    guildGVGWarHandler::sendWeedOutListPack();
    player.until(picture("weedoutTitle.png"));
    player.wait(0.3);
    player.save("weed-out");
    EXPECT_TRUE(player.sees("Pusingan 10"));
    EXPECT_FALSE(player.sees("Pusingan 11"));
    EXPECT_EQ(player.count(text("GuildGVG_bye_Label")), 1U);
    EXPECT_EQ(player.count(text("Championship_Lost")), 2U);
    EXPECT_EQ(player.count(text("Championship_Win")), 8U);

    player.swipe({400, 300}, {0, 200});
    player.wait(1);
    player.tap("Harimau Malaya"); // of the twelfth session
    player.save("weed-out-menu");
    player.tap(text("GuildGVG_CheckGuildInfo_Label"));
    player.until([&] { return player.cross.received(kGVGWeedOutCheckID).size() == 1; });
    BuffPacket request = player.cross.received(kGVGWeedOutCheckID)[0];
    EXPECT_EQ(request.ReadString(), std::to_string(playerInfo::getServerID()));
    request.ReadUInt32();
    EXPECT_EQ(request.ReadUInt32(), 12);
    player.until(text("battlehistorywindowtitle"));
    player.wait(0.5);
    player.save("weed-out-session");
    EXPECT_TRUE(player.sees("Kasturi"));
}

TEST_F(GuildWarBetweenServers, AsksWhetherTheGuildHasSignedUpBeforeItTurnsAMemberAway) {
    guildGVGWarData::setActivityNoticeStatus(season.status = guildGVGWarData::WEED_OUT);
    guildActivities::enterGuildWarBetweenServers();
    player.until(text("GuildGVG_NotReport_WeedOut"));
    season.isSignedUp = true;
    guildActivities::enterGuildWarBetweenServers();
    player.until(picture("weedoutTitle.png"));
}

TEST_F(GuildWarBetweenServers, OpensNothingThatNobodyAwaits) {
    untilFightsAreOpen();
    for (int64_t list : {kGVGWeedOutListID, kGVGChallengeListID}) {
        BuffPacket request;
        hear(localserver::preparedAnswers().at(list)(request));
    }
    EXPECT_FALSE(player.sees(picture("weedoutTitle.png")));
    EXPECT_FALSE(guildGVGWarScene::getInScene());
}

TEST_F(GuildWarBetweenServers, IsWonByTheStarsOfTheEnemysMembers) {
    const Target fight = text("GuildGVG_EnterFight_Label");
    guildGVGWarData::setActivityNoticeStatus(season.status = guildGVGWarData::BRACKET);
    guildGVGWarAgainstFigureWindow::showGuildWarAgainstFigureWindow();
    player.wait(1);
    player.tap(text("ClanActivity_noEnter1"));
    player.until(text("GuildGVG_NotStart"));
    player.until(fight, 70); // the bracket asks every minute
    player.wait(1);
    player.tap(fight);
    player.until(text("GuildGVG_All_MemberCount_Label"));
    player.wait(0.5);
    player.save("star-challenge");
    EXPECT_TRUE(player.sees("Bukit Bendera,Awang Hitam"));
    EXPECT_FALSE(player.sees("Bukit Bendera,Intan")) << "the thirteenth is on the next page";
    player.tap(picture("crossServerGVG/rightBtn.png"));
    player.wait(1);
    openMember("Bukit Bendera,Si Kecil");
    player.save("star-challenge-member");
    player.tap(text("Helper_chanllange"));
    player.until(picture("skipFight.png"));
    player.until(
        [&] {
            if (player.sees(picture("skipFight.png")))
                player.tap(picture("skipFight.png"));
            return player.sees(picture("fightSuccess_background.png"));
        },
        120);
    player.save("star-challenge-won");
    EXPECT_EQ(player.count(picture("crossServerGVG/star.png")), 3U);
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("GuildGVG_PersonageCount_Label"), 4));
    player.until(format(text("GuildGVG_CurrentStar"), "21/53"));
    EXPECT_TRUE(player.sees("Bukit Bendera,Si Kecil")) << "the list goes on where it was";
    player.tap(picture("stunt/btnBack_upSkin.png"));
    player.until(fight);
    EXPECT_FALSE(guildGVGWarScene::getInScene());
}

TEST_F(GuildWarBetweenServers, AsksAnewWhenSomebodyElseWasFaster) {
    openChallenge();
    openMember("Bukit Bendera,Tuah");
    season.enemyStars[0] = 0;
    const size_t asked = player.cross.received(kGVGChallengeListID).size();
    player.tap(text("Helper_chanllange"));
    player.until(text("GuildGVG_NoStar"));
    player.until([&] { return player.cross.received(kGVGChallengeListID).size() == asked + 1; });
    player.wait(3);
    openMember("Bukit Bendera,Tuah");
    player.tap(text("Helper_chanllange"));
    player.wait(0.5);
    EXPECT_TRUE(guildGVGWarScene::getInScene());
    EXPECT_EQ(player.cross.received(kGVGChallengeID).size(), 1U) << "he has no star left";

    season.challengesLeft = 0;
    guildGVGWarHandler::sendChallengeListPack();
    player.until(format(text("GuildGVG_PersonageCount_Label"), 0));
    openMember("Bukit Bendera,Melor");
    player.tap(text("Helper_chanllange"));
    EXPECT_TRUE(player.sees(text("GuildGVG_Insufficient_RemainCount")));
}

TEST_F(GuildWarBetweenServers, CountsTheChallengesAnewOnceALostConnectionIsBack) {
    openChallenge();
    season.challengesLeft = 4; // an answer is lost
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("GuildGVG_PersonageCount_Label"), 4));
}

TEST_F(GuildWarBetweenServers, TellsAVictoryWithoutStarsAtOnce) {
    player.cross.answer(kGVGChallengeID, [](auto&) -> localserver::Replies {
        const auto data = localserver::fought(localserver::ownParty(), {.fighters = {3001}, .level = 1});
        return {Reply(kGVGChallengeID).u8(0).u32(0), localserver::battleRecord(data), localserver::battleRewards({})};
    });
    openChallenge();
    openMember("Bukit Bendera,Tuah");
    player.tap(text("Helper_chanllange"));
    player.tap(picture("skipFight.png"));
    player.wait(1);
    EXPECT_TRUE(player.sees(text("GuildGVG_EnoughStar_Label")));
}

TEST_F(GuildWarBetweenServers, ShowsWhatItsMembersCanStillDo) {
    openChallenge();
    player.tap(text("GuildGVG_ElseMember_Label"));
    player.until("Kota Melaka,Seri Ayu");
    player.save("star-challenge-counts");
    guildGVGWarHelpWin::createScene();
    player.wait(0.3);
    player.save("guild-war-help");
}

} // namespace
