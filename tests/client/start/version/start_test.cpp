// The road from the first picture to a connection, as a player sees it.
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "client/Main.h"
#include "client/start/version/advertisementScene.h"
#include "client/start/version/bqmLoadingScene.h"
#include "client/start/version/service.h"
#include "engine/audio.h"
#include "native/settings.h"
#include "support/zip.h"

#include <gmock/gmock.h>

namespace {

using StartTest = FreshInstall;

TEST_F(StartTest, WalksTheWholeRoadOnAFreshInstall) {
    configure({{"version", "3"}, {"storeid", "19"}, {"store", "LUP"}});
    std::string archive = zipOf({{"texts/ms/zz.txt", "IDS_SERVER_NOT_OPEN = Baharu\n"},
                                 {"settings.json", R"({"contactUrl": "https://baharu"})"},
                                 {"filler.bin", std::string(16 << 20, 'x')}});
    player.updates.serve(ARCHIVE, {.body = archive, .bytesEachPoll = archive.size() / 50});
    start();

    player.until(picture("Verticalwhite.png"));
    player.frames(1);
    player.save("start-1-splash");
    player.wait(1.1);
    EXPECT_TRUE(engine::audio::isMusicPlaying());
    player.save("start-2-film");
    player.tap(picture("butCD_upSkin.png"));
    EXPECT_FALSE(engine::audio::isMusicPlaying());

    player.until(text("VERSION_UPDATEMESSAGE"));
    player.save("start-3-update");
    player.tap(text("IDS_CONFIRM"));
    player.until("%, berbaki 0.0");
    player.save("start-4-loading");
    player.until(text("VERSION_UNZIP"));

    player.until(isConnected);
    EXPECT_EQ(text("IDS_SERVER_NOT_OPEN"), "Baharu");
    EXPECT_EQ(native::settings::text("contactUrl"), "https://baharu");
    EXPECT_EQ(STORE, "LUP");
    EXPECT_EQ(STOREID, 19);
    EXPECT_EQ(engine::files::read(player.folder() + "version_plumbrae.txt"), "svnVersion=3");
    EXPECT_EQ(Record::getString("ForTheFirstTimeLogin"), "1");

    start();
    EXPECT_EQ(text("IDS_SERVER_NOT_OPEN"), "Baharu");
    player.until(isConnected, 3);
    EXPECT_EQ(player.updates.received(ARCHIVE).size(), 1U);
}

TEST_F(StartTest, GivesTheFilmOneChanceWhereAnEditionHasOne) {
    configure({{"version", "1"}});
    struct {
        const char* settings;
        std::vector<const char*> splashes;
        bool hasFilm;
    } cases[] = {
        {R"({"platformName": "ks"})", {}, true},
        {R"({"platformName": "ks", "store": "DOV"})", {}, false},
        {R"({"platformName": "wexdun"})", {}, false},
        {R"({"platformName": "bqmgw1"})", {"bqmpz.png", "gwenti.png"}, true},
        {R"({"platformName": "bqmhva2"})", {"bqmhva.png"}, true},
    };
    for (const auto& [settings, splashes, hasFilm] : cases) {
        SCOPED_TRACE(settings);
        std::remove((player.folder() + "cg.data").c_str());
        start(settings);
        for (const char* splash : splashes) {
            EXPECT_TRUE(player.sees(picture(splash)));
            player.wait(1.02);
        }
        EXPECT_EQ(player.sees(picture("butCD_upSkin.png")), hasFilm);
        start(settings);
        player.wait(static_cast<double>(splashes.size()) * 1.02);
        EXPECT_FALSE(player.sees(picture("butCD_upSkin.png")));
    }
}

TEST_F(StartTest, CountsAnInstallOnceWhereThePublisherWantsIt) {
    hasSeenTheFilm();
    phone->platformIs = native::phone::Platform::Android;
    for (int run = 0; run < 2; ++run) {
        start(R"({"platformName": "ks", "store": "AMAZON_WEX"})");
        player.wait(0.5);
        EXPECT_THAT(phone->calls, testing::ElementsAre(testing::HasSubstr("installCountUrl")));
    }
}

TEST_F(StartTest, OtherFirstScenesLeadToTheLoadingSceneToo) {
    hasSeenTheFilm();
    start(R"({"platformName": "bqmgw1"})");
    player.until(picture("bqm_bg.jpg"), 3);
    engine::replaceScene(bqmLoadingScene::createScene());
    player.frames(1);
    EXPECT_FALSE(player.sees(picture("gwenti.png")));
    player.until(picture("gwenti.png"), 1);
    player.until(picture("bqm_bg.jpg"), 1);
    engine::replaceScene(advertisementScene::createScene());
    EXPECT_TRUE(player.sees(picture("logoimg.png")));
    player.frames(1);
    EXPECT_TRUE(player.sees(picture("bqm_bg.jpg")));
}

TEST_F(StartTest, ABuildThatUpdatesItselfLogsOnlyWhatWentWrong) {
    auto log = [&] { return engine::files::read(player.folder() + "log.txt").value_or(""); };
    for (bool updates : {true, false}) {
        start(updates ? "{}" : R"({"autoUpdate": false})");
        player.wait(21); // the memory is logged every 20 seconds
        EXPECT_EQ(log().find("memory: ") == std::string::npos, updates);
        G_TRACKBACK("something broke");
        EXPECT_NE(log().find(std::string(40, '-') + "\nERROR: something broke\n"), std::string::npos);
    }
}

TEST_F(StartTest, EndsTheFilmByItself) {
    start(R"({"platformName": "ks"})");
    player.until(text("VERSION_ERROR"), 120); // nobody serves a configuration
}

} // namespace
