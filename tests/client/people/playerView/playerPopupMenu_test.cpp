// The popup on another player's name, and what the server tells of him.
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/net/NetPacketID.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "engine/scene.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

Reply& addRole(Reply& reply, int64_t id, bool isMain) {
    reply.u16(id).text("Lela").u32(10).u32(20).u16(30).u32(40).u16(50).u16(60).u16(70).u16(80).u8(isMain).u32(90);
    reply.u8(1).u32(5001).u16(3).u8(2);               // one piece of equipment,
    reply.u8(1).u8(4).u32(12);                        // with one crystal
    reply.u8(3).u8(0).u8(1).u8(2).u32(6520);          // and three grooves: closed, empty, filled
    return reply.u8(2).u32(1).u32(100).u32(2).u32(0); // horoscopes
}

TEST_F(InCity, ANameOpensWhatOneCanDoWithAPlayer) {
    auto open = [&](int64_t id) {
        PlayerPopupMenu::showPlayerPopupMenu(id, "Lela", *engine::runningScene(), {1000, 700});
        player.frames(1);
    };
    open(playerInfo::getPlayerID());
    EXPECT_FALSE(player.sees(text("MyClan_lookInfo"))) << "on himself";

    player.wait(4); // the city's name has faded
    size_t nodes = engine::runningScene()->children().size();
    open(5);
    player.save("player-popup");
    EXPECT_TRUE(player.sees(text("friendaddwindowtitle")));
    Rect row = player.find(text("MyClan_lookInfo"))->boxOnScreen();
    EXPECT_LE(row.x + row.width, winSize.width);
    EXPECT_FALSE(player.sees(text("MyClan_giveFlower"))) << "for friends";
    player.tap({900, 150}); // beside it
    EXPECT_EQ(engine::runningScene()->children().size(), nodes);

    Reply reply(kLookPlayerInfoID);
    reply.u64(7, 203).u32(1).u32(99999999).text("Bunga Raya").u8(2);
    addRole(addRole(reply, 1601, false), 1506, true);
    player.server.answer(kLookPlayerInfoID, [&](auto&) { return reply; });
    open(5);
    player.tap(text("MyClan_lookInfo"));
    player.until([] { return PlayerPopupMenu::getOtherPlayerData() != nullptr; });
    const OtherPlayer& lela = *PlayerPopupMenu::getOtherPlayerData();
    EXPECT_EQ(lela.guildName, "Bunga Raya");
    EXPECT_EQ(lela.mainRoleId(), 1506);
    EXPECT_EQ(lela.roles[1].combatEffectiveness, 90);
    EXPECT_EQ(lela.roles[1].equipments[0].gemGroveTab.back().gemTempletID, 6520);
    EXPECT_EQ(lela.roles[1].horos[0].exp, 100);
    EXPECT_FALSE(player.sees(text("MyClan_lookInfo")));
    EXPECT_FALSE(player.sees("Arena:")) << "he has no place there";
}

} // namespace
