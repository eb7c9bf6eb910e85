// What the player is asked and told on the way to a new version.
#include "client/channels/platform/Twopackage.h"
#include "client/start/version/service.h"
#include "engine/app.h"
#include "support/zip.h"

#include <gmock/gmock.h>

namespace {

class UpdateTest : public FreshInstall {
  protected:
    UpdateTest() { hasSeenTheFilm(); }

    void haveVersion(const std::string& content) {
        engine::files::write(player.folder() + "version_plumbrae.txt", content);
    }

    // The question may come in the middle of a frame: it takes taps once it has been drawn.
    void agree() {
        player.until(text("IDS_CONFIRM"));
        player.wait(0.2);
        player.tap(text("IDS_CONFIRM"));
    }
};

TEST_F(UpdateTest, SaysWhatFailedAndKeepsTheOldVersion) {
    std::string sound = zipOf({{"texts/ms/zz.txt", "IDS_SERVER_NOT_OPEN = Baharu\n"}});
    localserver::Page good{.body = R"(<c><i name="version" value="3"/></c>)"}, update{.body = sound};
    struct {
        const char* name;
        localserver::Page config, archive;
        const char* code;
    } cases[] = {
        {"no configuration", {.status = 404}, update, "c4_404"},
        {"no XML", {.body = "<html><p>Selamat datang"}, update, "c3_1"},
        {"no version", {.body = "<c/>"}, update, "c3_2"},
        {"a version that is a path", {.body = R"(<c><i name="version" value="../3"/></c>)"}, update, "c3_2"},
        {"half a version", {.body = R"(<c><i name="version" value="2.5"/></c>)"}, update, "c3_2"},
        {"no archive", good, {.status = 404}, "u4_404"},
        {"cut off at once", good, {.body = sound, .cutAt = 0}, "u4_"},
        {"cut off in the middle", good, {.body = sound, .cutAt = sound.size() / 2}, "u4_"},
        {"cut off at the end", good, {.body = sound, .cutAt = sound.size() - 1}, "u4_"},
        {"climbs out", good, {.body = zipOf({{"../climbed.txt", "x"}, {"texts/ms/zz.txt", "A = b"}})}, "u4_"},
    };
    for (const auto& [name, config, archive, code] : cases) {
        SCOPED_TRACE(name);
        player.updates.serve(CONFIG, config);
        player.updates.serve(ARCHIVE, archive);
        start();
        player.until([&] { return player.sees(text("VERSION_UPDATEMESSAGE")) || player.sees(text("VERSION_ERROR")); });
        if (player.sees(text("VERSION_UPDATEMESSAGE")))
            agree();
        player.until(text("VERSION_ERROR") + code);
        EXPECT_FALSE(engine::files::exists(player.folder() + "version_plumbrae.txt"));
        EXPECT_FALSE(engine::files::exists(player.folder() + "climbed.txt"));
        EXPECT_FALSE(engine::files::exists(engine::files::updatedResources() + "texts/ms/zz.txt"));
    }
    player.save("update-failed");
    configure({{"version", "1"}});
    start();
    player.until(isConnected);
}

TEST_F(UpdateTest, LoadsTheArchiveFromTheLocalVersionToTheNewOne) {
    std::string archive = zipOf({{"news.txt", "x"}});
    const std::string before = engine::files::updatedResources() + "before.txt";
    struct {
        const char* local;
        std::map<std::string, std::string> items;
        const char* loaded; // "": nothing
    } cases[] = {
        {"svnVersion=3", {{"version", "5"}}, "/v25/data_pvesk1_ios/3-5.zip"},
        {"svnVersion=7", {{"version", "5"}}, "/v25/data_pvesk1_ios/1-5.zip"},
        {"svnVersion=12\r\n", {{"version", "12"}}, ""},
        {"no number", {{"version", "5"}}, ""},
        {"svnVersion=3", {{"version", "5"}, {"resurl", "RESOURCES"}, {"isnew", "1"}}, "/fast/3-5.zip"},
    };
    for (auto [local, items, loaded] : cases) {
        SCOPED_TRACE(loaded);
        haveVersion(local);
        engine::files::write(before, "x");
        if (items.contains("resurl"))
            items["resurl"] = player.updates.url("/fast/");
        configure(items);
        player.updates.serve(loaded, {.body = archive});
        start();
        if (*loaded)
            agree();
        player.until(isConnected);
        EXPECT_EQ(player.updates.received(loaded).size(), *loaded ? 1U : 0U);
        EXPECT_EQ(engine::files::exists(before), local != std::string("svnVersion=7")) << "which is taken back";
    }
}

TEST_F(UpdateTest, ChecksSizeAndDigestWhereTheServiceTellsThem) {
    std::string archive = zipOf({{"news.txt", "x"}});
    configure({{"version", "3"}, {"1-3.zip.sha256", std::string(64, '0')}});
    player.updates.serve(ARCHIVE, {.body = archive});
    start();
    agree();
    player.until(text("VERSION_ERROR") + "u4");
}

TEST_F(UpdateTest, OffersTheStoreAndGoesOnWithoutIt) {
    configure({{"version", "1"}, {"forcedUpdate", "1"}, {"storeurl", "itms-apps://store/game"}});
    start();
    player.until(text("DownLoadUpdateNewVersion"));
    player.wait(2);
    EXPECT_FALSE(isConnected());
    player.tap(text("IDS_CANCEL"));
    player.until(isConnected);
    EXPECT_TRUE(phone->calls.empty());

    start();
    agree();
    EXPECT_THAT(phone->calls, testing::ElementsAre(testing::HasSubstr("itms-apps://store/game")));
    player.wait(2);
    EXPECT_FALSE(isConnected());
    player.tap(text("IDS_CANCEL")); // back from the store with the old build
    player.until(isConnected);

    phone->calls.clear();
    configure(
        {{"version", "1"}, {"forcedUpdate", "1"}, {"storeurl", "file:///bin/sh"}, {"forcedupdatenote", "Baharu!"}});
    start();
    player.until("Baharu!");
    agree();
    EXPECT_TRUE(phone->calls.empty());
    EXPECT_TRUE(engine::isQuitting());
}

TEST_F(UpdateTest, AsksBeforeItUsesMobileData) {
    phone->networkIs = native::phone::Network::Mobile;
    configure({{"version", "3"}});
    player.updates.serve(ARCHIVE, {.body = zipOf({{"news.txt", "x"}})});
    start();
    agree();
    player.until(text("DownloadGift_ContinueHandle"));
    player.wait(1);
    EXPECT_TRUE(player.updates.received(ARCHIVE).empty());
    agree();
    player.until(isConnected);
}

TEST_F(UpdateTest, BeginsAgainOnceALostNetworkIsBack) {
    const std::string archive = zipOf({{"news.txt", std::string(1 << 20, 'x')}});
    configure({{"version", "3"}});
    player.updates.serve(ARCHIVE, {.body = archive, .cutAt = archive.size() / 2});
    start();
    agree();
    phone->networkIs = native::phone::Network::None;
    player.until(text("VERSION_ERROR") + "u4");
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.wait(3);
    EXPECT_EQ(player.updates.received(ARCHIVE).size(), 1U); // there is no network yet

    player.updates.serve(ARCHIVE, {.body = archive});
    phone->networkIs = native::phone::Network::Wifi;
    agree();
    player.until(isConnected);
}

TEST_F(UpdateTest, ASlowDownloadIsLeftAlone) {
    configure({{"version", "3"}});
    player.updates.serve(ARCHIVE, {.body = std::string(1 << 20, 'x'), .bytesEachPoll = 1});
    start();
    agree();
    player.wait(40);
    EXPECT_FALSE(player.sees(text("IDS_NO_ANSWER")));
    EXPECT_TRUE(player.sees(picture("ui/common/loading.png")));
}

TEST_F(UpdateTest, LoadsTheSecondPackOnceItIsWanted) {
    configure({{"version", "1"}});
    const std::string brokenOff = player.folder() + "pack2.zip.7.part";
    engine::files::write(brokenOff, "x");
    start();
    player.until(isConnected);
    EXPECT_FALSE(engine::files::exists(brokenOff));
    player.updates.serve("/pack2.zip", {.body = "no archive"});
    Twopackage::isRemindDownload(Twopackage::ConfirmOrCancel);
    agree();
    EXPECT_TRUE(Twopackage::isDownloading);
    Twopackage::isRemindDownload(Twopackage::ConfirmOrCancel);
    EXPECT_FALSE(player.sees(text("DownloadGift_Prompting")));
    player.until(text("DownLoadFile_Failed"));
    EXPECT_FALSE(Twopackage::isDownloading);
    EXPECT_FALSE(Twopackage::isDownloaded);

    engine::files::write(engine::files::updatedResources() + "mapdata/1099.wmd", "of an update");
    player.updates.serve("/pack2.zip", {.body = zipOf({{"mapdata/1098.wmd", "x"}, {"mapdata/1099.wmd", "older"}})});
    Twopackage::downloadPakcage();
    player.until(text("DownLoadFile_Label2"));
    EXPECT_TRUE(Twopackage::isDownloaded);
    EXPECT_TRUE(engine::files::exists(engine::files::find("mapdata/1098.wmd")));
    EXPECT_EQ(engine::files::read(engine::files::find("mapdata/1099.wmd")), "of an update");
}

} // namespace
