// What the player has to hear of although he hasn't asked, from a server that sends nothing but what it has to.
#include "base/common/GameString.h"
#include "client/contests/faction/packetIds.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"
#include "client/people/email/packetIds.h"
#include "engine/clock.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

TEST_F(InCity, HearsOfWhatHappensAlsoFromTheLeastTalkativeServer) {
    player.server.strictness.alone = true;
    const struct {
        Reply news;
        Target seen;
    } cases[] = {
        {Reply(kStartActivityID).u8(0), text("Activity_morningBoss")},
        {Reply(kOnlineStrengthRewordID).u32(engine::clock::deviceSeconds()).u8(25), text("AWARD_LI_JI_LING_QU")},
        {Reply(kEmailSummaryID).u32(60).u32(50), picture("common/mail.png")},
        {Reply(PID_FACTION_END_ID).u8(1).u16(3).u16(1).u16(2).u32(700).u32(10),
         format(text("FACTION_END_MSG1"), 3, 1, 2, 700, 10)},
    };
    for (const auto& [news, seen] : cases) {
        EXPECT_FALSE(player.sees(seen)) << seen.description();
        player.server.answer(kFriendListID, [&](auto&) { return news; });
        chatScene::requestFriendList();
        player.wait(0.5);
        EXPECT_TRUE(player.sees(seen)) << seen.description();
    }
}
