// The world shrine, played in its window against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/worldSacrifice/packetIds.h"
#include "client/guilds/worldSacrifice/worldSacrificeScene.h"
#include "localserver/answers/worldShrine.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies, localserver::Reply, localserver::worldShrine;

namespace {

class WorldShrine : public InCity {
  protected:
    void open() {
        worldSacrificeScene::pushScene();
        player.until("81400/90000");
    }
    void setVip(int64_t level) { tell(Reply(kLookPlayerVIPInfoID).u8(level).u32(0).u32(0)); }
    Target offer(const char* flower) { return Target(text("MyClan_Shrine_btn")).beside(picture(flower)); }
    void untilNoticesPass() { player.wait(2.5); }
};

TEST_F(WorldShrine, AnOfferingRaisesItAndIsWrittenDown) {
    setVip(1);
    open();
    player.save("worldShrine");
    player.tap({540, 322}); // the third stand
    player.until(format(text("MyClan_noVipToolTip2"), 2));
    untilNoticesPass();
    player.tap(picture("figureStone.png"));
    player.until(format(text("Myclan_shrine_figureToolTipExp"), 4));
    untilNoticesPass();

    const int64_t coins = playerInfo::getLongBi();
    player.server.strictness.delay = 1;
    player.tap(offer("blue_rose.png"));
    player.until(format(text("MyClan_Shrine_sxAlert"), text("World_Shrine_type1"), 240, 100, 50));
    player.tap(Target{900, 700}); // the notice closes
    player.tap(offer("white_rose.png"));
    player.until("81640/90000");
    player.save("worldShrineOffered");
    EXPECT_EQ(playerInfo::getLongBi(), coins - 50);
    player.tap(offer("white_rose.png"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_SACRIFICE_2233).size(), 1) << "one a day";
}

TEST_F(WorldShrine, ItsLevelsCountFromZeroAndMayLeaveTheTable) {
    const struct {
        int64_t told;
        const char *level, *exp;
    } cases[] = {{0, "1", "50/10000"}, {29, "30", "50/9000000"}, {200, "201", "50"}};
    open();
    for (const auto& c : cases) {
        tell(Reply(PID_SACRIFICE_2232).u8(0).u8(c.told).i32(50).u8(0));
        EXPECT_TRUE(player.sees(Target(c.level).beside(text("Altar_Level")))) << c.told;
        EXPECT_TRUE(player.sees(c.exp)) << c.told;
    }
}

// Two taps before the server has answered: each answer tells of its own offering.
TEST_F(WorldShrine, TellsOfTheOfferingThatWasTaken) {
    setVip(1);
    open();
    player.server.answer(PID_SACRIFICE_2233, [](auto&) { return Replies{}; });
    player.tap(offer("white_rose.png"));
    player.tap(offer("blue_rose.png"));
    tell(Reply(PID_SACRIFICE_2233).u8(1));
    tell(Reply(PID_SACRIFICE_2233).u8(0));
    EXPECT_TRUE(player.sees(format(text("MyClan_Shrine_sxAlert"), text("World_Shrine_type0"), 120, 10, 5)));
}

TEST_F(WorldShrine, ANameInItsLogLeadsToThatPlayer) {
    open();
    player.tap("Tok Guru");
    player.until(text("Common_seeOther"));
}

} // namespace
