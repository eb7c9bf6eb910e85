#include "engine/files.h"
#include "engine/keyValue.h"
#include "native/CIniFile.h"
#include "native/Utils.h"
#include "native/settings.h"
#include "support/ownFolder.h"

#include <gtest/gtest.h>

using namespace native;
namespace files = engine::files;

class Storage : public testing::Test {
  protected:
    Storage() { files::setWritableRoot(folder); }

    const OwnFolder own;
    const std::string& folder = own.path;
};

TEST_F(Storage, UpdatedResourcesGoBeforeShippedOnes) {
    files::setResourceFolders({folder + "shipped", folder + "made"});
    files::write(folder + "shipped/texts/a.json", "old");
    files::write(folder + "made/texts/b.json", "b");
    EXPECT_EQ(files::read(files::find("texts/a.json")), "old");

    files::write(files::updatedResources() + "texts/a.json", "new");
    files::forgetFound();
    EXPECT_EQ(files::read(files::find("texts/a.json")), "new");
    EXPECT_EQ(files::list("texts"),
              (std::vector{files::updatedResources() + "texts/a.json", folder + "made/texts/b.json"}));
    EXPECT_EQ(files::find("texts/c.json"), "texts/c.json");
    EXPECT_EQ(Utils::ReadFile("texts/a.json"), "new");
}

TEST_F(Storage, KeyValuesLastOnceFlushedAndSurviveABrokenFile) {
    namespace store = engine::keyValue;
    store::open(folder + "store");
    store::set("name", "Ayu \"x\"\n");
    store::setNumber("count", -7);
    ASSERT_TRUE(store::flush());
    store::set("name", "never written");

    store::open(folder + "store");
    EXPECT_EQ(store::get("name"), "Ayu \"x\"\n");
    EXPECT_EQ(store::getNumber("count"), -7);
    EXPECT_EQ(store::getNumber("name"), std::nullopt);

    for (const char* broken : {"", "{\"name\": \"Ay", "[1, 2]", "{\"name\": {}}"}) {
        files::write(folder + "store", broken);
        store::open(folder + "store");
        EXPECT_EQ(store::get("name"), std::nullopt) << broken;
    }
}

TEST_F(Storage, IniFilesKeepEveryText) {
    const std::vector<std::string> texts = {
        "",      "plain",   " edges ", "a=b==",       "[name]", "; no comment", "two\nlines\r",
        "\\x41", "C:\\new", "日本",    "\xEF\xBB\xBF"};
    CIniFile written;
    for (const std::string& section : texts)
        for (const std::string& key : texts)
            written.set(section, key, section + key);
    ASSERT_TRUE(written.save(folder + "sys/all.ini"));

    CIniFile read;
    ASSERT_TRUE(read.load(folder + "sys/all.ini"));
    EXPECT_EQ(read.sections(), texts);
    for (const std::string& section : texts)
        for (const std::string& key : texts)
            EXPECT_EQ(read.get(section, key), section + key);
}

TEST_F(Storage, IniFilesOfOthersAreRead) {
    files::write(folder + "old.ini", "\xEF\xBB\xBF; saved\r\n[Account]\r\nname = Ayu \r\nLOGOUT=\r\nnonsense\r\n"
                                     "[server]\r\nserverID=3\r\n[Account]\r\nQU=1");
    CIniFile ini;
    ASSERT_TRUE(ini.load(folder + "old.ini"));
    EXPECT_EQ(ini.get("Account", "name"), "Ayu");
    EXPECT_EQ(ini.get("Account", "LOGOUT"), "");
    EXPECT_EQ(ini.get("Account", "QU"), "1");
    EXPECT_EQ(ini.get("server", "name"), std::nullopt);
    ini.removeSection("Account");
    EXPECT_EQ(ini.sections(), std::vector<std::string>{"server"});
    EXPECT_FALSE(ini.load(folder + "none.ini"));
    EXPECT_TRUE(ini.sections().empty());
}

TEST_F(Storage, OwnSettingsGoBeforeTheBuilds) {
    files::setResourceFolders({folder + "shipped"});
    files::write(folder + "shipped/settings.json", R"({"serverIP": "10.0.0.1", /* of the build */ "serverPort": 80})");
    files::write(files::updatedResources() + "settings.json", R"({"serverPort": 81, "contactUrl": "x"})");
    files::write(folder + "settings.json", R"({"serverPort": 8800, "autoUpdate": false})");
    settings::load();
    EXPECT_EQ(settings::text("serverIP"), "10.0.0.1");
    EXPECT_EQ(settings::number("serverPort"), 8800);
    EXPECT_EQ(settings::flag("autoUpdate"), false);
    EXPECT_EQ(settings::text("contactUrl"), "x"); // an update's single value
    EXPECT_EQ(settings::text("serverPort"), std::nullopt);
    settings::set("serverIP", "localhost");
    EXPECT_EQ(settings::text("serverIP"), "localhost");
}

TEST(Utils, XmlIsWalkedByNames) {
    XmlElement root =
        Utils::parseXML("<?xml version='1.0'?><!-- of ours --><config>text<item name='a' value='1&amp;2'/>"
                        "<!-- x --><other/><item name='b'/></config>");
    ASSERT_TRUE(root);
    XmlElement item = root.FirstChildElement();
    EXPECT_EQ(item.Attribute("value"), "1&2");
    EXPECT_EQ(item.NextSiblingElement().Name(), "other");
    EXPECT_EQ(item.NextSiblingElement("item").Attribute("value"), std::nullopt);
    EXPECT_FALSE(item.NextSiblingElement("item").NextSiblingElement());
    for (const char* broken : {"", "no XML", "<config><item", "<a></b>"})
        EXPECT_FALSE(Utils::parseXML(broken)) << broken;
}

TEST(Utils, TextIsCutBetweenCharacters) {
    EXPECT_EQ(Utils::GetSubString("héllo", 2), "hé");
    EXPECT_EQ(Utils::GetSubString("战神", 1), "战");
    EXPECT_EQ(Utils::GetSubString("战神", 9), "战神");
    EXPECT_EQ(Utils::GetSubString("战神", 0), "");
}
