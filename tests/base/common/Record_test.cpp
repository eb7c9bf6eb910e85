#include "base/common/Record.h"
#include "engine/files.h"
#include "native/settings.h"
#include "support/ownFolder.h"

#include <gtest/gtest.h>

namespace {

class RecordTest : public testing::Test {
  protected:
    const OwnFolder folder;

    RecordTest() {
        engine::files::setWritableRoot(folder.path);
        Record::Init();
    }

    std::string onDisk() const { return engine::files::read(folder.path + "record.json").value_or(""); }
};

TEST_F(RecordTest, AsksUntilTheQuestionIsSwitchedOff) {
    EXPECT_TRUE(Record::getBool("PetPeiYang"));
    EXPECT_FALSE(Record::getBoolOnKey("Mute"));
    Record::setBool("PetPeiYang", false);
    Record::setBool("Mute", true);
    Record::flush();
    Record::Init();
    EXPECT_FALSE(Record::getBool("PetPeiYang"));
    EXPECT_TRUE(Record::getBoolOnKey("Mute"));
}

TEST_F(RecordTest, KeepsPasswordsEnciphered) {
    Record::setString("LastLogin_Password", "rahsia123"); // by an older client
    native::settings::set("savedLoginKey", "0123456789abcdef");
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia123");
    EXPECT_EQ(onDisk().find("rahsia123"), std::string::npos);
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia123");

    native::settings::set("savedLoginKey", "fedcba9876543210");
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "");
}

TEST_F(RecordTest, MakesAKeyOfItsOwnWhereTheBuildHasNone) {
    native::settings::set("savedLoginKey", "");
    Record::setSecret("LastLogin_Password", "rahsia456");
    Record::flush();
    Record::Init(); // the next start
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia456");
    EXPECT_EQ(onDisk().find("rahsia456"), std::string::npos);

    native::settings::set("savedLoginKey", "0123456789abcdef"); // an update brings one
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia456");

    namespace fs = std::filesystem;
    fs::path key = folder.path + "sys/savedLogin.key";
    EXPECT_EQ(fs::status(key).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    fs::remove(key); // a copy of the records alone opens nothing
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "");
}

} // namespace
