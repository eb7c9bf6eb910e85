// The accounts that a device remembers.
#include "base/lib/AccountHelper.h"
#include "engine/files.h"
#include "support/ownFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

class AccountHelperTest : public testing::Test {
  protected:
    const OwnFolder folder;

    AccountHelperTest() {
        engine::files::setWritableRoot(folder.path);
        AccountHelper::initAccountInfo();
    }

    void write(const std::string& name, const std::string& content) {
        engine::files::write(folder.path + "sys/" + name, content);
    }
    std::string onDisk() const { return engine::files::read(folder.path + "sys/accountInfos.ini").value_or("none"); }
    static std::vector<std::string> names() {
        std::vector<std::string> names;
        for (const auto& account : AccountHelper::getAllAccountInfo())
            names.push_back(account.account + "@" + account.serverID);
        return names;
    }
};

TEST_F(AccountHelperTest, KeepsTheTenLatest) {
    for (int i = 0; i < 11; ++i)
        AccountHelper::addAccount({.account = std::to_string(i)});
    EXPECT_EQ(AccountHelper::getAllAccountInfo().size(), 10U);
    EXPECT_EQ(AccountHelper::getLastLoginAccount()->account, "10");
    EXPECT_EQ(AccountHelper::getAllAccountInfo().back().account, "1");
}

TEST_F(AccountHelperTest, ReadsBackWhatItHasWritten) {
    std::string odd = "a]\n[info1]\nbLogout=0";
    AccountHelper::addAccount({.account = "lela", .pw = "rahsia", .pwLength = 6});
    AccountHelper::addAccount({.serverID = "2", .account = "lela", .nickName = odd});
    AccountHelper::addAccount({.account = "awang"});
    AccountHelper::addAccount({.account = "lela", .pw = "rahsia", .pwLength = 6}); // moves to the front
    EXPECT_THAT(names(), ElementsAre("lela@1", "awang@1", "lela@2"));
    EXPECT_THAT(onDisk(), Not(HasSubstr("rahsia")));

    AccountHelper::initAccountInfo(); // the next start
    EXPECT_THAT(names(), ElementsAre("lela@1", "awang@1", "lela@2"));
    EXPECT_EQ(AccountHelper::getLastLoginAccount()->pw, "rahsia");
    EXPECT_EQ(AccountHelper::getServerList("2").front().nickName, odd);
}

TEST_F(AccountHelperTest, ChangesNothingForAnIncompleteAccount) {
    AccountHelper::addAccount({.account = "lela"});
    std::string before = onDisk();
    EXPECT_THROW(AccountHelper::addAccount({.serverID = "", .account = "lela"}), std::invalid_argument);
    EXPECT_THAT(names(), ElementsAre("lela@1"));
    EXPECT_EQ(onDisk(), before);
}

TEST_F(AccountHelperTest, ChangesWhatIsKnownOfAnAccount) {
    AccountHelper::addAccount({.serverID = "2", .account = "lela"});
    AccountHelper::addAccount({.account = "awang"});
    AccountHelper::addAccount({.account = "lela"});
    AccountHelper::bindPassword("lela", "baharu", 6);
    AccountHelper::logOutAccount();
    AccountHelper::initAccountInfo();
    EXPECT_EQ(AccountHelper::getServerList("2").front().pw, "baharu");
    EXPECT_TRUE(AccountHelper::getLastLoginAccount()->bLogout);

    AccountHelper::changeServer("3");
    EXPECT_THAT(names(), ElementsAre("lela@3", "lela@1", "awang@1", "lela@2"));
    AccountHelper::removeAccount(2);
    AccountHelper::removeAccount(9);
    AccountHelper::removeAccountEX("lela", "2");
    AccountHelper::removeAccountEX("lela", "7");
    EXPECT_THAT(names(), ElementsAre("lela@3", "awang@1"));
}

TEST_F(AccountHelperTest, TakesOverTheAccountOfAnOlderVersion) {
    write("account.ini", "[Account]\nname=lela\npw=rahsia\nQU=1\nLOGOUT=0\n");
    AccountHelper::initAccountInfo();
    EXPECT_THAT(names(), ElementsAre()); // half of it is no account
    write("server.ini", "[server]\nserverID=4\nareaId=2\n");
    AccountHelper::initAccountInfo();
    EXPECT_THAT(names(), ElementsAre("lela@4"));
    auto account = *AccountHelper::getLastLoginAccount();
    EXPECT_EQ(account.areaID + account.pw, "2");
    EXPECT_TRUE(account.bGuest && account.bLogout);
}

TEST_F(AccountHelperTest, StopsAtTheFirstGapOfTheFile) {
    write("accountInfos.ini", "[info0]\nbLogout=0\naccount=a\n[info1]\nbLogout=0\naccount=b\n[info3]\nbLogout=0\n");
    AccountHelper::initAccountInfo();
    EXPECT_THAT(names(), ElementsAre("a@1", "b@1"));
}

} // namespace
