#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/MainScene.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"
#include "client/people/chat/playerInputDisplay.h"
#include "client/world/escort/packetIds.h"
#include "client/world/worldBoss/packetIds.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

class ChatTest : public InCity {
  protected:
    void says(const std::string& said, int64_t channel = 0, const std::string& name = "Ratna") {
        tell(Reply(kTalkID).u8(channel).text(name).u64(7, 300).u8(0).text(said));
    }
    static const chatScene::Line& newest() { return chatScene::_pubTalkContainer.back(); }
};

TEST_F(ChatTest, ShowsHowLongThePlayerHasBeenPlaying) {
    tell(Reply(KantiAddictionID).u8(1).u8(0).u32(59));
    EXPECT_TRUE(player.sees("59 saat"));
    player.save("chat");
}

TEST_F(ChatTest, ShowsTheNewestLinesWithTheLatestLowest) {
    for (int i = 1; i <= 30; ++i)
        says("baris " + std::to_string(i));
    for (int shown = 27; shown <= 30; ++shown)
        ASSERT_TRUE(player.sees("baris " + std::to_string(shown))) << shown;
    EXPECT_FALSE(player.sees("baris 26"));
    EXPECT_LT(player.find("baris 30")->boxOnScreen().y, player.find("baris 29")->boxOnScreen().y);
    EXPECT_LE(chatScene::_pubTalkContainer.size(), 20U);
}

TEST_F(ChatTest, LeadsToTheSpeakerOfItsHighestLineOnASmallPhone) {
    player.restart(R"({"width": 800, "height": 480})");
    enterCity(player);
    for (const char* name : {"Satu", "Dua", "Tiga", "Empat"})
        says("hai", 0, name);
    player.tap("Satu:");
    player.until(text("friendaddwindowtitle"));
}

TEST_F(ChatTest, LeavesTheMenuFreeOnALargeTablet) {
    player.restart(R"({"width": 2732, "height": 2048})");
    enterCity(player);
    for (const char* name : {"Satu", "Dua", "Tiga", "Empat"})
        says("hai", 0, name);
    player.tap(picture("menu/zhujiemian_1016.png"));
    player.wait(1);
    EXPECT_FALSE(player.sees("Satu:"));
}

TEST_F(ChatTest, BreaksAtABlankWhereTheRowHasOne) {
    using Rows = std::vector<std::string>;
    EXPECT_EQ(playerInputDisplay::cutIntoRows("selamat petang semua", 170, 170), (Rows{"selamat petang ", "semua"}));
}

// A text shows as it was typed, and breaks between any two characters where a row has no blank.
TEST_F(ChatTest, CutsWhatIsTooLongForARow) {
    const std::string typed = "<font color='#FF0000'>merah</font> ёжик·" + std::string(60, 'w');
    says(typed);
    std::string shown;
    for (const std::string& row : player.texts())
        shown += row;
    EXPECT_THAT(shown, testing::HasSubstr(typed));
    auto rows = playerInputDisplay::cutIntoRows(typed, 0, 200);
    EXPECT_EQ(rows.front(), ""); // no room beside the name
    for (const std::string& row : rows)
        EXPECT_LE(engine::Label::measure(row, ccf(FONT_NAME, 20).style()).width, 205) << row;
}

TEST_F(ChatTest, TellsWhatTheServerAnnounces) {
    struct {
        Reply packet;
        const char* line; // "" for none
    } cases[] = {
        {Reply(kTalkID).u8(0).text("A").u64(7, 1).u8(1).text("<text>hai</text>x"), "hai"},
        {Reply(kTalkID).u8(0).text("A").u64(7, 1).u8(1).text("a <sprite 3>"), "sprite"},
        {Reply(kTalkID).u8(9).text("A").u64(7, 1).u8(1).text("saluran asing"), ""},
        {Reply(kPlayerLogin).u64(7, 1).text("Budi"), "Budi telah masuk"},
        {Reply(kPlayerLogout).u64(7, 1).text("Budi"), "Budi telah meninggalkan"},
        {Reply(kArenaRanking).text("Budi").text("Cinta").u16(3), "Budi menewaskan Cinta dan kini di tempat ke-3"},
        {Reply(PID_GUILD_2260).u8(1), ""},
        {Reply(PID_GUILD_2260).u8(0), "telah mendaftar"},
        {Reply(PID_GUILD_2266).u32(1).text("Satu").u32(0).text("").u8(2), "Satu mara tanpa lawan. Mara ke 4 terbaik!"},
        {Reply(PID_GUILD_2266).u32(1).text("Satu").u32(2).text("Dua").u8(0), "Satu menewaskan Dua."},
        {Reply(kGVGPromotedNoticeID).u8(4).text("A").text("B").text("C").text("D"), "A,B akan menentang C,D"},
        {Reply(kGVGPromotedNoticeID).u8(2).text("").text("").text("").text(""), "8 persatuan terbaik"},
        {Reply(kGVGPromotedNoticeID).u8(9).text("A").text("B").text("C").text("D"), ""},
        {Reply(kEscortQueenSuccessNoticeID).u8(3).text("A").text("B").text("C"), "A, B, C bersama-sama"},
        {Reply(kEscortQueenSuccessNoticeID).u8(1).text("A\nB"), "A B memanggil Ratu Peri"},
        {Reply(kFindDragonNoticeID).u64(7, 1).text("Budi").u8(3).u8(2), "11000 emas, 3 mata kemajuan, 30 pengalaman"},
        {Reply(kFindDragonNoticeID).u64(7, 1).text("Budi").u8(7).u8(1), ""},
        {Reply(PID_HENCHMAN_NOTICE_BIG_LANDLORD_ID).u64(7, 1).text("Budi").u8(3), "Budi kini tuan kepada 3 tawanan!"},
        {Reply(PID_HENCHMAN_MASTER_ONLINE_STATUS_ID).u64(7, 1).text("Budi").u8(1), "Tuan anda, Budi, telah masuk."},
        {Reply(PID_HENCHMAN_MASTER_ONLINE_STATUS_ID).u64(7, 1).text("Budi").u8(0), "Tuan anda, Budi, telah keluar."},
        {Reply(KBesetCrystalShowID).u64(7, 1).text("Budi").u8(1).u16(1).u8(1).u8(1).u8(1).u32(20).u8(0),
         "Kekuatan +20"},
        {Reply(kAstrologyGoldID).u64(7, 1).text("Budi").u32(1), "Serpihan Bintang"},
        {Reply(kDragonCoin).u64(7, 1).text("Budi").u32(1), "Budi menemui syiling naga di "},
        {Reply(kEliteInstanceID).u64(7, 1).text("Budi").u32(2001).u32(5001),
         "Budi menjelajah Jambatan Usang (Wira) dan menemui <font color='#FFD65A'>Pedang Besi"},
        {Reply(kEliteInstanceID).u64(7, 1).text("Budi").u32(999999).u32(1), ""},
        {Reply(KTeamNoticeID).u8(0).u16(60000).u16(1).u64(7, 1).text("Budi"), ""},
    };
    for (const auto& expected : cases) {
        chatScene::_pubTalkContainer.clear();
        tell(expected.packet);
        if (std::string_view(expected.line).empty())
            EXPECT_TRUE(chatScene::_pubTalkContainer.empty()) << newest()._text;
        else if (chatScene::_pubTalkContainer.empty())
            ADD_FAILURE() << "no line: " << expected.line;
        else
            EXPECT_THAT(newest()._text, testing::HasSubstr(expected.line));
    }
}

TEST_F(ChatTest, TellsWhoHasFoughtABoss) {
    Reply fight(kBossNoticeID);
    fight.u8(0).u16(106).u32(0).u8(2).u64(7, 1).u64(7, 2); // two are ranked, by their ids
    fight.u8(2).text("Budi").text("Cinta").u8(3).u32(900).u32(800).u32(700);
    tell(fight.u64(7, 2).text("Cinta").u32(5000));
    EXPECT_EQ(newest()._text, "Naga Hitam telah ditentang oleh 2 pahlawan. 1. Budi: 900 kerosakan. "
                              "2. Cinta: 800 kerosakan. Cinta memberi pukulan terakhir kepada Naga Hitam dan menerima "
                              "5000 emas.");
}

TEST_F(ChatTest, TellsOfBossesAtTheTopOfTheScreen) {
    tell(Reply(kNoticeID).text("w d 105"));
    player.until("Bos dunia ");
    tell(Reply(kNoticeID).text("w  k Budi 107"));
    player.until("Budi menumpaskan Bos persatuan");
}

TEST_F(ChatTest, ShowsRussianCharactersOnlyWhereNoOthersAreWanted) {
    GLOBAL_CONFIG.set("PARENTSTORE", "WEX");
    says("你好\n");
    EXPECT_EQ(newest()._text, "**");
    says("Ёж, hi!");
    EXPECT_EQ(newest()._text, "Ёж, hi!");
}

// Names in marked-up notices are read as names.
TEST_F(ChatTest, ShowsAHostileNameAsItIs) {
    tell(Reply(kPlayerLogin).u64(7, 1).text("<img src='ui/menu/anniu1.png'>"));
    EXPECT_TRUE(player.sees("<img src="));
}

TEST_F(ChatTest, LeadsNobodyToConvoysThatAreClosedToHim) {
    newFunction::insertGuideFunList(GEnum::EFunctionId::AllianceID_32, false);
    tell(Reply(kEscortQueenNoticeID).text("Budi").u32(50));
    player.tap(text("Ring_To_Summon"));
    player.until(text("WeekendActive_tip3"));
}

TEST_F(ChatTest, JoinsATeamFromItsLine) {
    player.server.answer(KJoinTeamID, [](native::BuffPacket&) { return Reply(KJoinTeamID).u8(15); });
    tell(Reply(KTeamNoticeID).u8(0).u16(1).u16(4).u64(7, 1).text("Budi"));
    const engine::Rect link = player.find("Sertai")->boxOnScreen();
    const engine::Vec2 finger{link.x + link.width / 2, link.y + link.height / 2};
    engine::touches::began(0, finger);
    says("saya juga"); // before the finger has gone
    engine::touches::ended(0, finger);
    player.wait(0.2);
    EXPECT_TRUE(player.sees("saya juga"));
    ASSERT_EQ(player.sent(KJoinTeamID).size(), 1U);
    native::BuffPacket sent = player.sent(KJoinTeamID).front();
    EXPECT_EQ(sent.ReadUInt8(), 0);
    EXPECT_EQ(sent.ReadUInt16(), 1);
    EXPECT_EQ(sent.ReadUInt16(), 4);
    EXPECT_TRUE(player.sees("Pasukan itu sudah penuh."));
}

TEST_F(ChatTest, KeepsFriendsAndTheirMessages) {
    Reply friends(kFriendListID);
    friends.u8(4);
    for (int64_t i = 1; i <= 4; ++i)
        friends.u8(1).u64(7, i).text("F" + std::to_string(i)).u16(0).u8(i % 2 == 0).u16(1501);
    tell(friends);
    std::string order;
    for (const auto& one : chatScene::_friendList)
        order += one._name;
    EXPECT_EQ(order, "F2F4F1F3"); // those online first
    int64_t second = chatScene::_friendList.front()._id;
    EXPECT_EQ(chatScene::isGoodFriend(second)->_name, "F2");

    tell(Reply(kFriendTalkToID).u64(7, 2).text("F2").text("hai").u32(100));
    tell(Reply(kFriendTalkToID).u64(7, 2).text("F2").text("ada?").u32(101));
    EXPECT_EQ(chatScene::conversations[second].size(), 2U);
    EXPECT_EQ(chatScene::newMessages.size(), 2U);
    constexpr int MARK = 4884;
    engine::Node* button = MainScene::worldButton();
    ASSERT_NE(button->childByTag(MARK), nullptr);
    button->removeChildByTag(MARK);
    EXPECT_EQ(button->childByTag(MARK), nullptr); // there was one only

    tell(Reply(kFriendByFocusedID).u64(7, 9).text("Baru")); // he is followed back
    EXPECT_EQ(player.sent(kFriendFocuseToID).size(), 1U);
    tell(Reply(kFriendFocuseToID).u8(2).u8(1).u64(7, 9).text("Baru").u16(0));
    EXPECT_FALSE(player.sees("sudah menjadi rakan")); // the player has not asked
    chatScene::setRequestAddFriend(true);
    tell(Reply(kFriendFocuseToID).u8(2).u8(1).u64(7, 9).text("Baru").u16(0));
    EXPECT_TRUE(player.sees("sudah menjadi rakan"));
}

TEST_F(ChatTest, ForgetsWhatAnotherPlayerWasTold) {
    says("rahsia kita");
    player.server.push(Reply(kPlayerDataID)); // too short: nothing of it counts
    forgetPlayer();
    EXPECT_FALSE(player.sees("rahsia kita"));
    player.takeErrors();
}

TEST_F(ChatTest, BreaksNoticesAtSpacesAndKeepsMarkupWhole) {
    const std::string marked = "<font color='#FFD65A'>satu dua tiga</font>";
    std::string rows = playerInputDisplay::dealString(marked, 100);
    EXPECT_EQ(rows, "<font color='#FFD65A'>satu dua \ntiga</font>");
    EXPECT_EQ(playerInputDisplay::dealString(marked, 500), marked);
    EXPECT_EQ(playerInputDisplay::dealString("satu", 1), "s\na\nt\nu");
}

} // namespace
