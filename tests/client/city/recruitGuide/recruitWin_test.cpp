#include "client/city/recruitGuide/recruitWin.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/people/email/emailScene.h"
#include "native/ZQDataList.h"
#include "support/city.h"

using localserver::Reply;

namespace {

// The player has 1200 prestige: his next partners come at 5000 and 20000.
class RecruitWinTest : public InCity {
  protected:
    void tellPrestige(int64_t prestige) { tell(Reply(NetPacketID::kUpdatePlayerPrestigeID).u32(prestige)); }
};

TEST_F(RecruitWinTest, ProposesPartnersAtTheHighestNewThreshold) {
    EXPECT_FALSE(player.sees("Prestij anda"));
    tellPrestige(4999);
    player.wait(1.5);
    EXPECT_FALSE(player.sees("Prestij anda"));
    tellPrestige(20500);
    player.until("Prestij anda mencapai 20000.", 2);
    EXPECT_TRUE(player.sees(picture("headIco/1516.png")));
    player.tap(text("Recruit_Guide_TravelTo"));
    EXPECT_FALSE(player.sees("Prestij anda"));
    tellPrestige(15000);
    tellPrestige(20600);
    player.wait(1.5);
    EXPECT_FALSE(player.sees("Prestij anda"));
}

TEST_F(RecruitWinTest, HasPartnersForEachThreshold) {
    playerInfo::getMainCharacter().clear(); // who has come already isn't proposed
    for (int64_t threshold : {10, 100, 1000, 5000, 20000, 60000, 100000, 150000, 200000, 260000, 330000, 400000, 480000,
                              560000, 640000, 700000, 720000, 800000}) {
        recruitWin::createScene(threshold);
        EXPECT_TRUE(player.sees(format("Prestij anda mencapai %d.", threshold)));
    }
}

TEST_F(RecruitWinTest, ClosesTheMailboxAfterASecond) {
    emailScene::requestScene();
    player.until("Dari bendahara kota");
    tellPrestige(20000);
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Dari bendahara kota"));
    player.until("Prestij anda mencapai 20000.", 3);
    EXPECT_FALSE(player.sees("Dari bendahara kota"));
}

TEST_F(RecruitWinTest, WaitsForTheCity) {
    engine::pushScene(engine::Scene::create());
    emailScene::requestScene(); // what is attached to a mail may bring prestige
    player.until("Dari bendahara kota");
    tellPrestige(20000);
    player.wait(1.5);
    EXPECT_FALSE(player.sees("Prestij anda"));
    EXPECT_TRUE(player.sees("Dari bendahara kota"));
    engine::popScene();
    player.until("Prestij anda mencapai 20000.");
}

TEST_F(RecruitWinTest, TurnsThePagesOfMany) {
    std::map<const commonData::Role*, int64_t> before;
    for (int64_t id = 1511; id <= 1516; ++id)
        const_cast<commonData::Role*>(commonData::getRoleInfo(id))->shengWang = 1000;
    recruitWin::createScene(1000);
    const Target last = picture("headIco/1516.png");
    EXPECT_FALSE(player.sees(last));
    auto arrow = player.find(picture("directionArrow.png")); // the right one, drawn last
    for (int tap = 0; tap < 2; ++tap) {
        player.tap(*arrow);
        player.wait(0.5);
        EXPECT_TRUE(player.sees(last));
    }
}

} // namespace
