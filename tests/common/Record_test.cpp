#include "client/common/Record.h"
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

TEST_F(RecordTest, KeepsPasswordsEncipheredOrNotAtAll) {
    Record::setString("LastLogin_Password", "rahsia123"); // by an older client
    native::settings::set("savedLoginKey", "0123456789abcdef");
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia123");
    EXPECT_EQ(onDisk().find("rahsia123"), std::string::npos);
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "rahsia123");

    native::settings::set("savedLoginKey", "fedcba9876543210");
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "");

    native::settings::set("savedLoginKey", "");
    Record::setSecret("LastLogin_Password", "rahsia456");
    Record::flush();
    EXPECT_EQ(Record::getSecret("LastLogin_Password"), "");
    EXPECT_EQ(onDisk().find("rahsia456"), std::string::npos);
}

} // namespace
