// The road from the first picture to a connection, as a player sees it.
#include "client/Main.h"
#include "client/common/GameString.h"
#include "client/common/Record.h"
#include "client/version/Version.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "native/ClientManager.h"
#include "support/player.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

namespace {

constexpr const char* CONFIG = "/v25/config_pvesk1_ios.xml";
constexpr const char* ARCHIVE = "/v25/data_pvesk1_ios/1-3.zip";
constexpr const char* UPDATES = R"({"autoUpdate": true})";

std::string configuration(const std::string& items) { return "<?xml version=\"1.0\"?><config>" + items + "</config>"; }
std::string item(const std::string& name, const std::string& value) {
    return "<item name=\"" + name + "\" value=\"" + value + "\"/>";
}

bool isConnected() {
    auto* client = native::ClientManager::shared().getClient();
    return client && client->IsConnected();
}

class StartTest : public testing::Test {
  protected:
    Player player{[] {}};

    // An archive made by the ordinary tool, of files by name; names that climb out go in as they are.
    std::string archive(const std::map<std::string, std::string>& files) {
        std::string file = player.folder() + "made.zip",
                    script = "import sys,zipfile\nz=zipfile.ZipFile(sys.argv[1],'w')\n";
        for (const auto& [name, content] : files)
            script += "z.writestr('" + name + "','''" + content + "''')\n";
        engine::files::write(player.folder() + "made.py", script + "z.close()\n");
        EXPECT_EQ(std::system(("python3 " + player.folder() + "made.py " + file).c_str()), 0);
        return engine::files::read(file).value_or("");
    }
};

TEST_F(StartTest, WalksTheWholeRoadOnAFreshInstall) {
    std::string content =
        archive({{"texts/ms/zz.txt", "IDS_SERVER_NOT_OPEN = Baharu\n"}, {"filler.bin", std::string(3 << 20, 'x')}});
    player.updates.serve(CONFIG,
                         {.body = configuration(item("version", "3") + item("storeid", "19") + item("store", "NO"))});
    player.updates.serve(ARCHIVE, {.body = content, .bytesEachPoll = 64 << 10});
    engine::files::write(engine::files::updatedResources() + "pvr/music/music.aac", "tune");
    player.restart(UPDATES);

    player.until(picture("Verticalwhite.png"));
    player.frames(1);
    player.save("start-1-splash");
    player.wait(1.1);
    EXPECT_FALSE(engine::audio::musicFile().empty());
    player.save("start-2-cutscene");
    player.tap(picture("butCD_upSkin.png"));
    EXPECT_TRUE(engine::audio::musicFile().empty());

    player.until(text("VERSION_UPDATEMESSAGE"));
    player.save("start-3-update");
    player.tap(text("IDS_CONFIRM"));
    player.until("%, berbaki 1.");
    player.save("start-4-loading");

    player.until(isConnected);
    EXPECT_EQ(text("IDS_SERVER_NOT_OPEN"), "Baharu");
    EXPECT_EQ(STOREID, 19);
    EXPECT_EQ(engine::files::read(player.folder() + "version_plumbrae.txt"), "svnVersion=3");
    EXPECT_EQ(Record::getString("ForTheFirstTimeLogin"), "1");

    player.restart(UPDATES);
    EXPECT_EQ(text("IDS_SERVER_NOT_OPEN"), "Baharu");
    player.until(isConnected, 3);
    EXPECT_EQ(player.updates.received(ARCHIVE).size(), 1U);
}

} // namespace
