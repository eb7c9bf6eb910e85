// What each role may do with the guild, played from the window of the player's own.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/guilds/guild/atGuildButton.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "engine/clock.h"
#include "engine/label.h"
#include "localserver/answers/guild.h"

#include <gmock/gmock.h>

#include <ranges>

using namespace NetPacketID;
using localserver::guildWorld;
using testing::ElementsAre;

namespace {

constexpr int64_t OWN = 77, SERI_AYU = 201, TOK_GURU = 202;
constexpr int64_t HOUR = 3600, DAY = 24 * HOUR;

class GuildSetting : public AtGuildButton {
  protected:
    void openSettings() {
        open();
        player.tap(text("MyClan_option"));
        player.wait(0.3);
    }
    void close() {
        player.tap(picture("btnClose_upSkin.png")); // the topmost one
        player.wait(0.2);
    }
    // The tabs in their order, and the button that carries out what the one shown is about.
    Target tab(const char* key) { return picture("tongyong_1020.png").beside(text(key)); }
    Target action() { return picture("invite_upSkin.png"); }
    void confirm() {
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.3);
    }
    std::vector<std::string> tabs() {
        std::vector<std::string> found;
        for (const char* key : {"MyClan_quit", "MyClan_setClan", "MyClan_impeach", "MyClan_zrClan", "MyClan_jsClan"})
            if (player.sees(text(key)))
                found.emplace_back(key);
        return found;
    }
    void answerAfter(int64_t packetId, const std::function<void()>& act) { // the server takes its time
        const auto answer = localserver::preparedAnswers().at(packetId);
        player.server.answer(packetId, [](auto&) { return localserver::Replies{}; });
        act();
        native::BuffPacket request;
        for (const localserver::Reply& reply : answer(request))
            tell(reply);
    }
    void beDeputyOf(int64_t chairman) {
        guildWorld.ownGuild()->lead(chairman);
        guildWorld.ownGuild()->deputies = {OWN};
    }
};

TEST_F(GuildSetting, HasThePagesOfTheRole) {
    openSettings();
    EXPECT_THAT(tabs(), ElementsAre("MyClan_setClan", "MyClan_zrClan", "MyClan_jsClan"));
    close();
    close();
    beDeputyOf(TOK_GURU);
    openSettings();
    EXPECT_THAT(tabs(), ElementsAre("MyClan_quit", "MyClan_setClan", "MyClan_impeach"));
    close();
    close();
    guildWorld.ownGuild()->deputies = {};
    openSettings();
    EXPECT_THAT(tabs(), ElementsAre("MyClan_quit", "MyClan_impeach"));
}

TEST_F(GuildSetting, ChangesTheBulletinAndKeepsTheIntroduction) {
    const std::string introduction = guildWorld.ownGuild()->introduction;
    openSettings();
    player.tap(tab("MyClan_setClan"));
    player.tap("Bos persatuan malam ini");
    player.erase(50);
    player.type("Latihan esok");
    player.tap(action());
    player.until(text("MyClan_setSuc"));
    untilNoticesPass();
    EXPECT_EQ(guildWorld.ownGuild()->bulletin, "Latihan esok");
    EXPECT_EQ(guildWorld.ownGuild()->introduction, introduction);
    close();
    EXPECT_TRUE(player.sees("Latihan esok"));
}

TEST_F(GuildSetting, TextsOfManyLinesStayAboveTheButtons) {
    std::string lines = "Giliran";
    for (char name = 'a'; name < 'q'; ++name)
        lines += std::string("\n") + name;
    guildWorld.ownGuild()->bulletin = guildWorld.ownGuild()->introduction = lines;
    const auto endsAbove = [&](const std::string& button) {
        player.until(button);
        player.wait(0.3);
        const auto& words = dynamic_cast<const engine::Label&>(*player.find("Giliran"));
        const engine::Rect caption = player.find(button)->boxOnScreen();
        return words.toScreen().apply(words.end()).y > caption.y + caption.height;
    };
    open();
    EXPECT_TRUE(endsAbove(text("Myclan_ZhaoMu")));
    player.tap(text("GuildTab_others"));
    player.tap(Target("Lihat").beside("Panji Hitam"));
    EXPECT_TRUE(endsAbove(text("Common_close")));
}

TEST_F(GuildSetting, HandsTheGuildToTheChosenDeputy) {
    guildWorld.ownGuild()->deputies = {TOK_GURU, SERI_AYU}; // the members come the other way round
    openSettings();
    player.tap(tab("MyClan_zrClan"));
    player.tap(picture("button7_nornal.png").beside("Tok Guru"));
    player.tap(action());
    player.until(format(text("MyClan_ConfirmTransfer"), "Tok Guru"));
    confirm();
    EXPECT_EQ(guildWorld.ownGuild()->chairman, TOK_GURU);
    EXPECT_FALSE(player.sees(text("MyClan_jsClan"))) << "the settings are closed";
    EXPECT_FALSE(playerGuildInfo::isPlayerChairman());
    EXPECT_FALSE(player.sees(text("Myclan_ZhaoMu"))) << "which is the chairman's button";
}

TEST_F(GuildSetting, ImpeachesAChairmanWhoIsAwayForMoreThanAWeek) {
    beDeputyOf(TOK_GURU);
    auto* chairman = guildWorld.ownGuild()->find(TOK_GURU);
    chairman->seen = 8 * DAY - HOUR;
    openSettings();
    player.tap(tab("MyClan_impeach"));
    player.wait(0.2);
    EXPECT_FALSE(player.sees(action()));
    close();
    close();

    chairman->seen = 8 * DAY;
    openSettings();
    player.tap(tab("MyClan_impeach"));
    answerAfter(PID_GUILD_2211, [&] {
        player.tap(action());
        confirm();
        close();
        close();
    });
    EXPECT_TRUE(player.sees(text("MyClan_impeachsucess")));
    EXPECT_TRUE(playerGuildInfo::isPlayerChairman());
    EXPECT_EQ(playerInfo::getLongBi(), 760);
}

TEST_F(GuildSetting, LeavesTheGuildForTheListOfAll) {
    beDeputyOf(TOK_GURU);
    openSettings();
    player.tap(action());
    player.server.strictness.delay = 1;
    player.tap(text("IDS_CONFIRM"));
    player.frames(9);
    EXPECT_TRUE(engine::topWindow()) << "or he opens another one, which the list would cover";
    player.until(text("GuildTab_create"));
    EXPECT_FALSE(playerGuildInfo::hasGuild());
}

TEST_F(GuildSetting, CloseWhenThePlayerIsExpelledOrTheSceneChanges) {
    openSettings();
    guildWorld.own = 0;
    tell(localserver::guildRecord());
    player.until(text("GuildTab_create"));
    EXPECT_FALSE(player.sees(text("MyClan_jsClan")));
    close();

    guildWorld.own = 1;
    openSettings();
    engine::replaceScene(engine::Scene::create());
    EXPECT_FALSE(guildScene::enterSceneState());
}

TEST_F(GuildSetting, DismissesOnlyASmallGuild) {
    guildWorld.ownGuild()->level = 3;
    openSettings();
    player.tap(tab("MyClan_jsClan"));
    player.wait(0.2);
    EXPECT_FALSE(player.sees(action()));
    close();
    close();

    guildWorld.ownGuild()->level = 2;
    openSettings();
    player.tap(tab("MyClan_jsClan"));
    answerAfter(PID_GUILD_2202, [&] {
        player.tap(action());
        confirm();
        close();
        EXPECT_FALSE(guildScene::enterSceneState());
    });
    EXPECT_TRUE(player.sees(text("MyClan_disClanSuc")));
    EXPECT_FALSE(guildScene::enterSceneState());
    EXPECT_FALSE(playerGuildInfo::hasGuild());
}

// --- The days of the boss

class GuildBossDays : public GuildSetting {
  protected:
    void openDays() {
        player.tap(Target(text("MyClan_setClan")).beside(text("MyClan_guildBoss")));
        player.wait(0.3);
    }
    void tapDay(int day) { player.tap(text("ClanBoss_bossTTime", day)); }
    int64_t open() { // the orange ones
        return std::ranges::count_if(std::views::iota(1, 8), [&](int day) {
            return player.find(text("ClanBoss_bossTTime", day))->color() == engine::Color3{218, 144, 0};
        });
    }
    size_t ticked() { return player.count(picture("checkbox_selectedSkin.png")); }
};

TEST_F(GuildBossDays, CanBeChosenUntilShortlyBeforeTheBossComes) {
    constexpr int64_t MONDAY = 1767571200; // midnight
    struct Moment {
        int day, hour, minute;
        int64_t left;
    };
    openSettings();
    for (const Moment& one : {Moment{0, 0, 0, 7},
                              {2, 20, 39, 5},
                              {2, 20, 40, 4},
                              {5, 23, 0, 2},
                              {6, 15, 39, 2},
                              {6, 15, 40, 1},
                              {6, 21, 39, 1},
                              {6, 21, 40, 0}}) {
        engine::clock::setDeviceTime(static_cast<double>(MONDAY + one.day * DAY + one.hour * HOUR + one.minute * 60));
        openDays();
        EXPECT_EQ(open(), one.left) << one.day << " " << one.hour << ":" << one.minute;
        close();
    }
}

TEST_F(GuildBossDays, AreTwoAndStay) {
    openSettings();
    openDays();
    EXPECT_EQ(ticked(), 2) << "Wednesday and Sunday hold until others are chosen";
    tapDay(6);
    player.tap(text("TrainingWindow_butSave"));
    EXPECT_TRUE(player.sees(format(text("GUILD_BOSS_TIME_REMAIN_MSG"), 1)));
    untilNoticesPass();
    tapDay(5);
    tapDay(2); // in place of the last one
    player.tap(text("TrainingWindow_butSave"));
    player.until(text("consumptionpromp_SaveSucceed"));
    untilNoticesPass();
    EXPECT_THAT(guildWorld.bossDays, ElementsAre(1, 2));
    EXPECT_EQ(open(), 0);
    player.tap(text("TrainingWindow_butSave"));
    EXPECT_TRUE(player.sees(text("ClanBoss_selectsOver")));
    EXPECT_EQ(player.sent(PID_GUILD_2272).size(), 1);
}

} // namespace
