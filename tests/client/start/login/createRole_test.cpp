// Making a role, for an account that has none.
#include "base/common/GlobalConfig.h"
#include "base/net/NetPacketID.h"
#include "client/start/login/atLogin.h"
#include "client/start/login/createRoleLayer.h"
#include "support/phone.h"

using namespace localserver;

namespace {

class CreateRoleTest : public AtLogin {
  protected:
    // Who logs in as "baru" is offered "Teruna" first, which is free. "Lela" isn't.
    void enter() {
        login("baru", "rahsia");
        player.until("Teruna");
    }
    void rename(const std::string& from, const std::string& to) {
        player.tap(from);
        player.erase(static_cast<int>(from.size()));
        player.type(to);
    }
    void start() { player.tap(picture("start_upSkin.png")); }
    void loseTheConnection() {
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.until([this] { return !player.sent(kResetConnectionID).empty(); });
        player.wait(0.5);
    }
};

TEST_F(CreateRoleTest, MakesARoleWithANameThatIsFree) {
    enter();
    rename("Teruna", "Lela "); // as keyboards write suggested words
    start();
    player.until(text("IDS_NICKNAME_REPEAT"));
    EXPECT_EQ(lastSent(kCreateCharacterID, "s22"), "Lela 1502 0");
    EXPECT_TRUE(player.sees("Lela")); // the field is back
    player.tap(text("IDS_NICKNAME_REPEAT"));
    player.wait(0.5);
    loseTheConnection();
    EXPECT_TRUE(player.sent(kPlayerDataID).empty()); // there is no hero yet

    player.tap(picture("dice.png"));
    player.until("Kesuma");
    player.tap(picture("1505.png"));
    start();
    player.until("Kesuma"); // in the city
    EXPECT_EQ(lastSent(kCreateCharacterID, "s22"), "Kesuma 1505 0");
    EXPECT_FALSE(player.sees(picture("dice.png")));
}

// The server may give him his id with his hero only.
TEST_F(CreateRoleTest, StaysHimselfWhenTheConnectionIsLost) {
    player.server.answer(kLoginPacketID, [](BuffPacket&) {
        return Reply(kLoginPacketID).u8(2).u64(0, 0).u32(0).u16(10).u16(4).text("Kota Melaka").u32(0).u8(0);
    });
    enter();
    rename("Teruna", "Jebat");
    loseTheConnection();
    EXPECT_EQ(lastSent(kResetConnectionID, "44s"), "0 0 NO@@baru");
    start();
    player.until("Jebat"); // in the city
    player.until([this] { return !player.sent(kEnterSceneID).empty(); });
}

TEST_F(CreateRoleTest, GoesOnWithAHeroOfWhomItHasNotHeard) {
    const auto make = localserver::preparedAnswers().at(kCreateCharacterID);
    player.server.answer(kCreateCharacterID, [=](BuffPacket& request) {
        make(request);
        return Replies{};
    });
    enter();
    start();
    player.until([this] { return !player.sent(kCreateCharacterID).empty(); });
    loseTheConnection();
    player.until([this] { return !player.sent(kEnterSceneID).empty(); });
    EXPECT_TRUE(player.sees("Teruna"));
}

TEST_F(CreateRoleTest, NamesTheServerWhereItWasMerged) {
    enter();
    playerInfo::setMergeServerState(1);
    start();
    player.until("Teruna"); // in the city
    EXPECT_EQ(lastSent(kCreateCharacterID, "s22"), "Teruna 1502 4");
}

TEST_F(CreateRoleTest, TellsThePublishersThatCountNewRoles) {
    enter();
    auto* phone = takePhone();
    PLATFORM = static_cast<int64_t>(native::phone::Platform::Android);
    STOREID = 19;
    GLOBAL_CONFIG.set("PARENTSTORE", "DOV");
    playerInfo::setLoginUID("81");
    playerInfo::setServiceProvidersID("82");
    start();
    EXPECT_THAT(phone->calls, testing::ElementsAre(testing::HasSubstr("RecordRegiestUID(NO@@81, 4)"),
                                                   testing::HasSubstr("reg(NO@@82, 4, Teruna)"),
                                                   testing::HasSubstr("appsFlyer(createRole, Teruna)")));
}

TEST_F(CreateRoleTest, ChecksTheNameFirst) {
    enter();
    rename("Teruna", "Wira Malam");
    start();
    player.until(text("CreateRole_SpecialChar"));
    EXPECT_TRUE(player.sent(kCreateCharacterID).empty());

    struct {
        std::string name;
        const char* wrong;
    } cases[] = {{"", "IDS_NICKNAME_EMPTY"},
                 {"abcdefghij12345", ""},
                 {"abcdefghij123456", "IDS_NICKNAME_ERROR"},
                 {"名名名名名名名1", ""}, // three bytes each, as wide as two letters
                 {"名名名名名名名名", "IDS_NICKNAME_ERROR"},
                 {"Александра", ""}, // two bytes each
                 {"Святославна", "IDS_NICKNAME_ERROR"},
                 {"Светлана2010", ""},
                 {"é_", "CreateRole_SpecialChar"},
                 {"Wira_Malam", "CreateRole_SpecialChar"},
                 {"\x80", "CreateRole_SpecialChar"},
                 {"abc\xe5", "CreateRole_SpecialChar"}}; // ends within a character
    for (const auto& [name, wrong] : cases)
        EXPECT_EQ(createRoleLayer::wrongWithName(name), wrong) << name;
}

TEST_F(CreateRoleTest, SaysWhenThereIsNoNameToPropose) {
    enter();
    player.server.answer(KrandomName, [](BuffPacket&) { return Reply(KrandomName).text(""); });
    player.tap(picture("dice.png"));
    player.until(text("IDS_CAREER_NoName"));
    EXPECT_TRUE(player.sees("Teruna"));
    player.tap(text("IDS_CAREER_NoName"));
    player.wait(0.5);

    rename("Teruna", "Jeb");
    player.server.push(Reply(KrandomName).text("Puspa")); // late: he has thought of one
    player.wait(0.5);
    player.type("at");
    player.tap(picture("1505.png")); // the keyboard goes
    player.server.push(Reply(KrandomName).text("Puspa"));
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Jebat"));
}

} // namespace
