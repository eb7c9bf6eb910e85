// The chat's window, as the player uses it.
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "client/city/mainui/MainScene.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"
#include "engine/touch.h"
#include "localserver/answers/chat.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

constexpr int64_t LELA = 203, HAMID = 307; // the player's friends

class ChatScreen : public InCity {
  protected:
    void openPublic() {
        player.tap(picture("ui/chat/btn_left.png"));
        player.until(text("Chat_title"));
    }
    void openPrivate() {
        openPublic();
        player.tap(text("Chat_private"));
        player.until(text("Friend_NoFocus")); // the friends have come
        player.wait(0.3);
    }
    void write(const std::string& words) {
        player.tap(picture("ui/common/textInput_background.png"));
        player.type(words);
        player.tap(text("Chat_send"));
        player.wait(0.3);
    }
    void says(const std::string& words, int64_t channel) {
        tell(Reply(kTalkID).u8(channel).text("Ratna").u64(7, 300).u8(0).text(words));
    }
    void whispers(int64_t id, const std::string& words) {
        localserver::chatRoom.conversations[id].push_back({false, words, 100});
        tell(Reply(kFriendTalkToID).u64(7, id).text("Lela").text(words).u32(100));
    }
    static std::string nameOf(size_t row) { return chatScene::_friendList.at(row)._name; }
};

TEST_F(ChatScreen, ShowsTheLinesOfAChannel) {
    constexpr int64_t WORLD = 0, GUILD = 1;
    says("kepada semua", WORLD);
    says("hanya kita", GUILD);
    openPublic();
    player.save("chat-public");
    const auto shown = [&] { return std::pair(player.count("kepada semua"), player.count("hanya kita")); };
    const auto [world, guild] = shown();
    player.tap(text("Chat_guild"));
    EXPECT_EQ(shown(), std::pair(world - 1, guild));
    says("lagi satu", WORLD);
    EXPECT_EQ(player.count("lagi satu"), 1U) << "only beside the button";
    player.tap(text("Chat_general"));
    EXPECT_EQ(player.count("lagi satu"), 2U);
    says("baharu", WORLD);
    EXPECT_EQ(player.count("baharu"), 2U);
}

TEST_F(ChatScreen, KeepsANameUnderTheFingerWhileLinesCome) {
    constexpr int FINGER = 0, WORLD = 0;
    openPublic();
    for (int i = 1; i <= 20; ++i) // more than fit
        says("baris " + std::to_string(i), WORLD);
    player.wait(0.3);
    const engine::Rect name = player.find(Target(" Ratna:").beside("baris 20"))->boxOnScreen();
    const engine::Vec2 point{name.x + name.width / 2, name.y + name.height / 2};
    engine::touches::began(FINGER, point);
    says("baharu", WORLD);
    player.wait(0.1);
    engine::touches::ended(FINGER, point);
    player.until(text("friendaddwindowtitle"));
    player.until([&] { return player.count("baharu") == 2; }); // also beside the button
}

TEST_F(ChatScreen, SendsALineToWhomItIsMeant) {
    openPublic();
    write("");
    EXPECT_TRUE(player.sees(text("Friend_noText")));
    player.wait(3);
    write("selamat\tpagi");
    EXPECT_TRUE(player.sees("selamat pagi"));
    write("cepat");
    EXPECT_TRUE(player.sees(text("Chat_send2FastAlert")));
    player.wait(5);
    player.tap(text("Chat_send")); // it is still there
    player.wait(5);
    player.tap(text("Chat_guild"));
    write("kawan-kawan");
    write("/masa");

    std::vector<std::string> sent;
    for (auto& packet : player.sent(kTalkID)) {
        const std::string channel = std::to_string(packet.ReadUInt8());
        sent.push_back(channel + " " + packet.ReadString());
    }
    EXPECT_THAT(sent, testing::ElementsAre("0 selamat pagi", "0 cepat", "1 kawan-kawan"));
    ASSERT_EQ(player.sent(kChatCommandID).size(), 1U);
    EXPECT_EQ(player.sent(kChatCommandID).front().ReadString(), "/masa");
}

TEST_F(ChatScreen, KeepsWhatNoGuildWouldHear) {
    openPublic();
    player.tap(text("Chat_guild"));
    playerInfo::setClanName(""); // he is thrown out
    write("/masa");              // isn't for the guild
    EXPECT_EQ(player.sent(kChatCommandID).size(), 1U);
    write("kawan-kawan");
    EXPECT_TRUE(player.sees(text("Chat_sayToGuild")));
    EXPECT_TRUE(player.sees("kawan-kawan"));
}

TEST_F(ChatScreen, TalksToOneFriendAtATime) {
    openPrivate();
    player.save("chat-private");
    write("sudah makan?");
    EXPECT_TRUE(player.sees("sudah makan?"));
    const std::string other = nameOf(1);
    player.tap(other);
    player.wait(0.3);
    EXPECT_FALSE(player.sees("sudah makan?"));
    write("apa khabar");
    write("/masa"); // a command, which he doesn't hear
    EXPECT_EQ(chatScene::conversations.at(chatScene::_friendList[1]._id).back()._text, "apa khabar");
    ASSERT_EQ(player.sent(kFriendTalkToID).size(), 2U);
    auto first = player.sent(kFriendTalkToID)[0], second = player.sent(kFriendTalkToID)[1];
    EXPECT_EQ(first.ReadUInt64(), chatScene::_friendList[0]._id);
    EXPECT_EQ(second.ReadUInt64(), chatScene::_friendList[1]._id);

    // What was said with the first one comes late.
    tell(Reply(kFriendStartTalkID)
             .u64(7, LELA)
             .u16(1506)
             .text("Lela")
             .u16(99)
             .u16(1)
             .text("Lela")
             .u32(1)
             .u8(1)
             .text("terlambat"));
    EXPECT_FALSE(player.sees("terlambat"));
    EXPECT_TRUE(player.sees("apa khabar"));
    player.tap("Lela");
    EXPECT_TRUE(player.sees("sudah makan?") || player.sees("terlambat"));
}

TEST_F(ChatScreen, KeepsWhatWasWrittenBeforeTheConversationCame) {
    openPrivate();
    player.server.strictness.delay = 1;
    player.tapQuickly(nameOf(1)); // both are answered
    write("sudah makan?");
    player.wait(1);
    EXPECT_EQ(player.count("sudah makan?"), 1U);
}

TEST_F(ChatScreen, KeepsTheFriendsWhileTheServerIsSilent) {
    player.server.answer(kFriendListID, [](auto&) { return localserver::Replies{}; });
    openPublic();
    player.tap(text("Chat_private"));
    player.wait(0.3);
    write("sesiapa?");
    EXPECT_TRUE(player.sees(text("Friend_DidNotSelected")));
    EXPECT_EQ(chatScene::_friendList.size(), 2U);
}

TEST_F(ChatScreen, StaysWhereThePlayerReadsOlderMessages) {
    for (int i = 1; i <= 100; ++i) { // as many as are kept
        localserver::chatRoom.conversations[LELA].push_back({false, "cerita " + std::to_string(i), 100});
        localserver::chatRoom.conversations[HAMID].push_back({false, "khabar " + std::to_string(i), 100});
    }
    openPrivate();
    player.tap("Lela");
    player.until("cerita 100");
    player.drag("cerita 96", "cerita 100");
    ASSERT_FALSE(player.sees("cerita 100"));
    ASSERT_TRUE(player.sees("cerita 96"));
    whispers(LELA, "dan lagi");
    EXPECT_TRUE(player.sees("cerita 96"));
    EXPECT_FALSE(player.sees("dan lagi"));
    write("jawapan");
    EXPECT_TRUE(player.sees("jawapan")) << "his own";
    player.drag("cerita 98", "jawapan");
    player.tap("Mat Kilau");
    player.until("khabar 100");
}

TEST_F(ChatScreen, StaysWhereThePlayerIsWhenAStrangerWrites) {
    constexpr int FRIENDS = 20, STRANGER = 205;
    for (int i = 1; i <= 50; ++i)
        localserver::chatRoom.conversations[LELA].push_back({false, "cerita " + std::to_string(i), 100});
    openPrivate();
    player.tap("Lela");
    player.until("cerita 50");
    Reply friends(kFriendListID);
    friends.u8(FRIENDS).u8(0).u64(7, LELA).text("Lela").u16(0).u8(1).u16(1506);
    for (int i = 2; i <= FRIENDS; ++i)
        friends.u8(0).u64(7, 400 + i).text("Kawan " + std::to_string(i)).u16(0).u8(1).u16(1506);
    tell(friends);
    player.drag("Kawan 5", "Lela");
    player.drag("cerita 46", "cerita 50");
    player.wait(1);
    const auto places = [&] {
        return std::pair(player.find("Kawan 7")->toScreen().apply({0, 0}).y,
                         player.find("cerita 46")->toScreen().apply({0, 0}).y);
    };
    const auto before = places();
    tell(Reply(kFriendTalkToID).u64(7, STRANGER).text("Orang Jauh").text("hai").u32(100));
    player.wait(0.3);
    EXPECT_EQ(places(), before);
}

TEST_F(ChatScreen, LeadsToAFriendWhoHasWritten) {
    whispers(HAMID, "ada berita");
    whispers(HAMID, "baca ini");
    MainScene::replaceScene(); // with another button
    player.wait(0.5);
    player.tap(picture("ui/chat/btn_left.png"));
    player.until("baca ini");
    EXPECT_TRUE(chatScene::newMessages.empty());
    whispers(LELA, "saya pula");
    EXPECT_FALSE(player.sees("saya pula"));
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.5);
    player.tap(picture("ui/chat/btn_left.png")); // its light still leads to her
    player.until("baca ini");
    const auto isMoving = [&] {
        const auto* head = player.find(picture("headIco/1506.png").beside("Lela"));
        const float before = head->position().x;
        player.wait(0.15);
        return head->position().x != before;
    };
    EXPECT_TRUE(isMoving());
    player.tap("Lela");
    EXPECT_FALSE(isMoving());
    player.until("saya pula");

    constexpr int64_t STRANGER = 205; // the server keeps nothing of what he says
    tell(Reply(kFriendTalkToID).u64(7, STRANGER).text("[GM]Orang Jauh").text("kita belum berkenalan").u32(100));
    player.tap("Orang Jauh");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("kita belum berkenalan"));
    player.save("chat-stranger");
    player.tap(Target(text("Friend_add")).beside(text("flowerwindowtitle")));
    player.wait(0.3);
    ASSERT_EQ(player.sent(kFriendFocuseToID).size(), 1U);
    native::BuffPacket request = player.sent(kFriendFocuseToID).front();
    request.ReadUInt64();
    EXPECT_EQ(request.ReadString(), "Orang Jauh");
}

TEST_F(ChatScreen, MakesAndLosesFriends) {
    openPrivate();
    const size_t before = chatScene::_friendList.size();
    player.tap(text("Friend_add"));
    player.until(text("Friend_InputNameToAdd"));
    player.save("chat-add");
    const Target confirm = Target(text("Friend_add")).beside(text("Common_close"));
    player.tap(confirm);
    player.until(text("Friend_noText"));
    player.wait(3);
    player.tap(Target(picture("ui/common/textInput_background.png")).beside(text("Friend_Example")));
    player.type("Awang "); // as keyboards write suggested words
    player.tap(confirm);
    player.until(text("Friend_FollowOK"));
    EXPECT_FALSE(player.sees(text("Friend_InputNameToAdd")));
    player.until([&] { return chatScene::_friendList.size() == before + 1; });

    player.wait(3);
    player.tap("Awang");
    player.wait(0.3);
    player.tap(text("Friend_NoFocus"));
    player.until(text("Friend_NoFollow"));
    EXPECT_EQ(chatScene::_friendList.size(), before);
}

TEST_F(ChatScreen, GivesWayToWhatItsButtonsOpen) {
    openPrivate();
    player.tap(text("flowerwindowtitle"));
    player.until(text("Flower_send"));
    EXPECT_FALSE(chatScene::isOpen());
    player.tap(picture("btnClose_upSkin.png"));
    openPrivate();
    player.tap(text("Common_seeOther"));
    player.until(text("Common_sendFlo"));
    EXPECT_FALSE(chatScene::isOpen());
}

TEST_F(ChatScreen, InvitesFromOutsideWhereThePhoneCan) {
    constexpr int64_t FACEBOOK = 1, ANDROID = 3;
    auto* phone = takePhone();
    GLOBAL_CONFIG.set("PARENTSTORE", "WEX");
    playerInfo::setWexLoginType(FACEBOOK);
    openPrivate();
    EXPECT_FALSE(player.sees(text("PartnersItem_butInvite")));
    PLATFORM = ANDROID;
    chatScene::openPrivate();
    player.tap(text("PartnersItem_butInvite"));
    EXPECT_THAT(phone->calls, testing::Contains(testing::HasSubstr("FacebookFragment.sendRequest(mv invite)")));
}

} // namespace
