// The martial soul, played from the city's menu against the local server.
#include "base/globals.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/stunt/stuntData.h"
#include "client/hero/stunt/stuntLayer.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/growth.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply, localserver::growth, localserver::purse;

namespace {

const Target POINT = picture("ui/stunt/grid.png"), BACK = picture("btnBack_upSkin.png");
Target taken(int64_t school) { return picture("stunts/" + std::to_string(school) + ".png"); }
Target button(int64_t school) { return picture("stuntb/" + std::to_string(school) + ".png"); }

class MartialSoul : public InCity {
  protected:
    void open(int64_t school, int64_t points, int64_t soul) {
        growth.school = school;
        growth.points = points;
        purse.soul = soul;
        tell(localserver::martialSoul());
        player.tap(picture("zhujiemian_1016.png"));
        player.wait(1);
        player.tap(picture("Icon_Skill_upSkin.png"));
        player.until(POINT);
        player.wait(0.3);
    }
    // What it offers stands beside the point, which touches the end of the words.
    void tapOffered(const std::string& words) {
        constexpr float ASIDE = 40;
        const engine::Rect box = player.find(words)->boxOnScreen();
        const bool isLeft = box.x < winSize.width / 2;
        player.tapQuickly({isLeft ? box.x + box.width + ASIDE : box.x - ASIDE, box.y});
    }
};

TEST_F(MartialSoul, GrowsPointByPointIntoTheNextSchool) {
    open(1, 8, 2000);
    EXPECT_EQ(player.count(taken(1)), 8);
    EXPECT_EQ(stuntData::getRoleStuntID(), 0);
    tapOffered("Nyawa+550");
    player.until(button(2));
    player.until("telah membangkitkan kemahiran"); // everybody hears of it
    EXPECT_TRUE(player.sees("200"));
    EXPECT_EQ(player.count(taken(2)), 0);
    EXPECT_TRUE(player.sees("Perlu tahap 35"));
    const auto* skill = stuntData::skillOf(1);
    EXPECT_EQ(stuntData::getRoleStuntID(), skill->id);
    EXPECT_EQ(localserver::fought(localserver::ownParty(), {.fighters = {3001}}).fighters[0].skillId, skill->id);

    tapOffered("Kekuatan+30"); // the level comes first
    player.until(text("Common_tipExpLevelNoEnough"));
    player.wait(2.5);
    player.tap(button(1));
    player.until(skill->Description);
    EXPECT_EQ(player.count(taken(1)), 9);
    EXPECT_FALSE(player.sees("Perlu tahap")) << "nothing is offered there";
    player.tap(taken(1).beside(button(2))); // closes what is open
    player.tap(taken(1).beside(button(2)));
    player.until("Kemahiran+30");
    EXPECT_EQ(player.sent(kStuntUpgradePacket).size(), 1);

    player.tap(BACK);
    player.until("Lela");
}

// A server may tell no school before there is a point.
TEST(MartialSoulOfANewcomer, BeginsWithTheFirstPoint) {
    Player player;
    player.server.answer(kPlayerDataID, [](auto& request) {
        localserver::Replies all = localserver::preparedAnswers().at(kPlayerDataID)(request);
        std::erase_if(all, [](const Reply& reply) { return reply.packet().GetPacketID() == kStuntCurInfoPacket; });
        return all;
    });
    enterCity(player);
    stuntLayer::pushScene();
    player.until("Kekuatan+15");
}

TEST_F(MartialSoul, IsPaidWithSoul) {
    open(1, 0, 199);
    tapOffered("Kekuatan+15");
    player.until(text("Skill_notEnoughSoul"));
    player.wait(2.5); // the message goes
    EXPECT_EQ(player.sent(kStuntUpgradePacket).size(), 0);
    player.tap(BACK);
    player.until("Lela");
    open(1, 0, 200);
    tapOffered("Kekuatan+15");
    player.until(taken(1));
    EXPECT_EQ(purse.soul, 0);
}

TEST_F(MartialSoul, EndsWithTheLastPoint) {
    open(5, 9, 100);
    player.wait(1);
    EXPECT_EQ(player.sent(kStuntUpgradePacket).size(), 1) << "asked for once, not again with each answer";
    EXPECT_EQ(player.count(taken(5)), 9);
    EXPECT_EQ(stuntData::getRoleStuntID(), stuntData::skillOf(5)->id);
}

TEST_F(MartialSoul, AnAnswerStartsNoStorm) {
    growth.school = 5;
    growth.points = 9;
    player.server.answer(kStuntUpgradePacket, [](auto&) { return localserver::martialSoul(); });
    tell(localserver::martialSoul());
    player.wait(3);
    EXPECT_EQ(player.sent(kStuntUpgradePacket).size(), 10);
}

TEST_F(MartialSoul, StaysWithinItsSchoolsWhateverTheServerSays) {
    open(200, 77, 100);
    EXPECT_EQ(player.count(taken(5)), 9);
    tell(Reply(kStuntCurInfoPacket).u8(0).u8(3).u32(1));
    EXPECT_EQ(stuntData::getSchoolID(), 1);
    EXPECT_EQ(stuntData::getRoleStuntID(), 0) << "no school is complete";
}

} // namespace
