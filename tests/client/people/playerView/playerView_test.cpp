// The menu on another player's name, and the window that shows his heroes.
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/net/NetPacketID.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "client/people/playerView/playerLink.h"
#include "engine/scene.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class OtherPlayers : public InCity {
  protected:
    OtherPlayers() { player.wait(3); } // the city's name has faded

    int64_t handleOf(int64_t id) {
        native::BuffPacket packet = Reply(1).u64(7, id).packet();
        return packet.ReadUInt64();
    }
    UiLinkLabel& showName(int64_t id, const std::string& name, Vec2 place, std::function<void()> leave = nullptr,
                          bool alsoBeforeLook = false) {
        auto link = playerLink(handleOf(id), name, m_Font.Link, std::move(leave), alsoBeforeLook);
        return engine::runningScene()->put(link, place, {.z = 70000});
    }
    void look(int64_t id) {
        PlayerPopupMenu::lookInfo(handleOf(id));
        player.until(text("Common_sendFlo"));
    }
};

TEST_F(OtherPlayers, BecomeFriendsByTheirNames) {
    showName(204, "Awang[GM]", {990, 500});
    player.tap("Awang[GM]");
    player.until(text("friendaddwindowtitle"));
    player.save("name-menu");
    const Rect row = player.find(text("Common_seeOther"))->boxOnScreen();
    EXPECT_LE(row.x + row.width, winSize.width);
    EXPECT_FALSE(player.sees(text("Common_sendPri")));
    player.tap({300, 300}); // beside it
    EXPECT_FALSE(player.sees(text("Common_seeOther")));

    player.tap("Awang[GM]");
    player.tap(text("friendaddwindowtitle"));
    player.until(text("Friend_FollowOK"));
    auto request = player.sent(kFriendFocuseToID).back();
    EXPECT_EQ(request.ReadUInt64(), 0);
    EXPECT_EQ(request.ReadString(), "Awang");
    player.wait(3);
    player.tap("Awang[GM]");
    player.until(text("Common_sendPri"));
    EXPECT_FALSE(player.sees(text("friendaddwindowtitle")));
}

TEST_F(OtherPlayers, AreLeftForByClosingTheWindowsThatAskForIt) {
    int closed = 0;
    const auto leave = [&] { ++closed; };
    showName(203, "Kawan", {500, 600}, leave);
    showName(203, "Teman", {500, 500}, leave, true);
    showName(204, "Orang", {500, 400}, leave, true);
    const struct {
        const char* name;
        std::string row;
        int closed;
    } WAYS[] = {{"Kawan", text("Common_seeOther"), 0},
                {"Kawan", text("Common_sendPri"), 1},
                {"Teman", text("Common_seeOther"), 1},
                {"Orang", text("friendaddwindowtitle"), 0}};
    player.server.answer(kLookPlayerInfoID, [](auto&) { return localserver::Replies{}; });
    for (const auto& way : WAYS) {
        SCOPED_TRACE(way.name + way.row);
        closed = 0;
        player.tap(way.name);
        player.tap(way.row);
        player.frames(2);
        EXPECT_EQ(closed, way.closed);
        EXPECT_EQ(chatScene::isOpen(), way.row == text("Common_sendPri"));
        chatScene::popScene();
        forgetAsked();
        EXPECT_FALSE(player.sees(text("Common_seeOther")));
    }
}

TEST_F(OtherPlayers, ShowTheirHeroesAndWhatTheyWear) {
    look(202);
    player.wait(0.5);
    player.save("other-player");
    EXPECT_TRUE(player.sees("Tok Guru")) << "the main role comes first";
    player.tap(picture("5043.png"));
    player.until("Busur Bara");
    player.save("other-player-tip");
    EXPECT_TRUE(player.sees(text("PackWindow_status0"))) << "a socket";

    player.tap(text("Common_seeOther"));
    player.until("HP:");
    player.save("other-player-sheet");
    auto asked = player.sent(kLookRoleBattleInfoID).back();
    EXPECT_EQ(asked.ReadUInt64(), handleOf(202));
    EXPECT_EQ(asked.ReadUInt16(), 1505);
    const auto count = player.sent(kLookRoleBattleInfoID).size();
    player.tap(text("Common_seeOther"));
    player.wait(0.5);
    EXPECT_EQ(player.sent(kLookRoleBattleInfoID).size(), count) << "he is shown already";
    player.swipe({300, 400}, {-250, 0});
    player.wait(2);
    EXPECT_EQ(player.sent(kLookRoleBattleInfoID).size(), count + 1) << "the sheet follows the page";
    player.save("other-player-partner");
}

TEST_F(OtherPlayers, DoNotShowOnceThePlayerHasStoppedWaiting) {
    const localserver::Answer look = localserver::preparedAnswers().at(kLookPlayerInfoID);
    player.server.answer(kLookPlayerInfoID, [](auto&) { return localserver::Replies{}; });
    PlayerPopupMenu::lookInfo(handleOf(202));
    player.wait(31);
    player.server.answer(kLookPlayerInfoID, look);
    PlayerPopupMenu::giveFlower(handleOf(203), "Lela");
    player.until(text("Flower_send"));
    EXPECT_FALSE(player.sees(text("Common_seeOther")));
}

// Not in the order of their levels alone, nor of their coming.
TEST_F(OtherPlayers, ComeWithTheirMainRoleFirstThenTheStrongest) {
    player.server.answer(kLookPlayerInfoID, [](auto&) {
        Reply reply(kLookPlayerInfoID);
        reply.u64(7, 5).u32(0).u32(0).text("").u8(4);
        for (auto [id, level] : {std::pair(1511, 30), {1513, 40}, {1502, 20}, {1512, 30}})
            reply.u16(id)
                .text("Kiambang")
                .u32(0)
                .u32(0)
                .u16(level)
                .u32(1)
                .u16(1)
                .u16(1)
                .u16(1)
                .u16(0)
                .u8(id == 1502)
                .u32(1)
                .u8(0)
                .u8(0);
        return reply;
    });
    look(5);
    for (const char* hero : {"Kiambang Lv:20", "Rimba Lv:40", "Seroja Lv:30", "Daim Lv:30"}) {
        player.until(hero);
        player.swipe({512, 400}, {-250, 0});
        player.wait(1);
    }
}

} // namespace
