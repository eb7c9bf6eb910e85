#include "engine/scene.h"

#include "base/common/GEnum.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/navigation/menuEntries.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"
#include "support/city.h"

using localserver::Reply;

namespace {

// The tables present a feature at the levels 10, 12 and 15.
class LevelTipTest : public InCity {
  protected:
    void reach(int64_t level) { tell(Reply(NetPacketID::kUpdatePlayerLevelID).u16(1502).u32(0).u16(level).u32(100)); }
};

TEST_F(LevelTipTest, PresentsTheFeatureOfTheNextLevel) {
    reach(8);
    reach(9);
    EXPECT_FALSE(player.sees("Lihat"));
    reach(11); // past 10, which is the one looked for
    EXPECT_TRUE(player.sees("Bakat"));
    reach(12); // in its place
    EXPECT_FALSE(player.sees("Bakat"));
    EXPECT_TRUE(player.sees("Susun"));
    player.tap("Pilih siapa");
    EXPECT_FALSE(ScenePlayerManager::get_character()->isMoveing()) << "to whoever stands behind it";
    player.tap(picture("smallClose_downSkip.png"));
    EXPECT_FALSE(player.sees("Susun"));
    reach(14);
    reach(15);
    player.tap("Cabar");
    player.until("Aktiviti");
}

TEST_F(LevelTipTest, LeadsToAnEntryOfTheMenu) {
    for (auto& [id, tip] : *commonData::getAllRightTipInfo(0))
        EXPECT_TRUE(menuEntry(id)) << tip->biaoti;
}

TEST_F(LevelTipTest, LiesBeneathTheTalentsToo) {
    reach(11);
    reach(12);
    thaumaturgyLayer::pushScene();
    player.tap("Susun"); // where it would be
    EXPECT_TRUE(player.sees("Susun"));
}

TEST_F(LevelTipTest, LeavesABattleAlone) {
    reach(9);
    auto battle = engine::Scene::create();
    battle->setTag(GEnum::EScene::eFight);
    engine::pushScene(battle);
    reach(10);
    EXPECT_TRUE(player.texts().empty());
    engine::popScene();
    player.frames(1);
    EXPECT_TRUE(player.sees("10"));
    EXPECT_FALSE(player.sees("Bakat"));
}

} // namespace
