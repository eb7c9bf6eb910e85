#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/city/navigation/menu.h"
#include "client/city/newhand/guideAnchors.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/journeys/instance/InstanceSweepDialogBoxLayer.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"
#include "engine/sectionAnimation.h"
#include "localserver/answers/household.h"

using namespace GEnum::EFunctionId;

namespace {

const Target PANEL = picture("guide.png"), ANYWHERE{100, 100};

class MenuGuideTest : public MenuTest {
  protected:
    void unlock(int64_t function) { player.server.push(localserver::Reply(NetPacketID::kOpenedNewSysID).u8(function)); }

    // The one that is on the screen now.
    Node* arrow() { return pointing(*engine::runningScene()); }

    static Node* pointing(Node& node) {
        auto* effect = dynamic_cast<engine::SectionAnimation*>(&node);
        if (effect && effect->id() == 33)
            return effect;
        for (const auto& child : node.children())
            if (Node* found = pointing(*child))
                return found;
        return nullptr;
    }
};

TEST_F(MenuGuideTest, WhatAVipLevelOpensIsOfferedAtOnce) {
    struct {
        int64_t function;
        void (*open)();
        std::string button;
    } const cases[] = {{AbattoirMopUpID_78_VIP3, abattoirScene::pushScene, text("Instance_ClearOut")},
                       {AKeyDragonPearID_83_VIP3, wFindDragonScene::pushScene, text("WORLD_FIND_DRAGON_btn1")}};
    enterWith({});
    for (const auto& c : cases) {
        unlock(c.function);
        player.wait(0.2);
        c.open();
        player.until(c.button);
        player.tap(picture("btnClose_upSkin.png"));
    }
    engine::pushScene(engine::Scene::create()); // he can recharge elsewhere, too
    unlock(StrengthenID_81_VIP1);
    player.wait(0.2);
    EXPECT_TRUE(newFunction::judgePlayerFunction(StrengthenID_81_VIP1));
}

TEST_F(MenuGuideTest, AStarBringsANewFeatureToItsEntryAndAnArrowStaysUntilItIsUsed) {
    enterWith({LineupID_55});
    unlock(StarID_24);
    player.until("Bintang: Buru bintang");
    EXPECT_FALSE(entry(StarID_24).isVisible());
    player.tap(ANYWHERE);
    player.until([&] { return entry(StarID_24).isShown(); });
    EXPECT_TRUE(player.sees(entry(StarID_24))); // the bar has come with the star
    player.until([&] { return arrow() != nullptr; });
    EXPECT_TRUE(arrow()->isInside(entry(StarID_24)));
    player.tap(entry(StarID_24));
    EXPECT_EQ(pointing(entry(StarID_24)), nullptr); // the next one is the feature's own
}

TEST_F(MenuGuideTest, WhatWasUnlockedElsewhereIsIntroducedTogetherOnTheReturn) {
    enterWith({});
    engine::pushScene(engine::Scene::create());
    unlock(GuildID_16);
    unlock(IntensifyID_3);
    player.wait(0.3);
    EXPECT_FALSE(player.sees(PANEL));
    engine::popScene();
    player.until("Tempa: ");
    EXPECT_TRUE(player.sees("Persatuan: "));
    EXPECT_LT(player.find(picture("guideIco/3.png"))->position().x,
              player.find(picture("guideIco/16.png"))->position().x);
    player.tap(ANYWHERE);
    player.until([&] { return arrow() != nullptr; });
    player.wait(1);
    EXPECT_TRUE(arrow()->isInside(entry(GuildID_16))); // one at a time, the last one's
    engine::pushScene(engine::Scene::create());
    engine::popScene();
    player.wait(0.3);
    EXPECT_FALSE(player.sees(PANEL)); // once in a run
}

TEST_F(MenuGuideTest, ACardHoldsNoMoreThanItHasRoomFor) {
    enterWith({});
    engine::pushScene(engine::Scene::create());
    for (int64_t id : {GuildID_16, DowerID_6, FosterID_5, IntensifyID_3})
        unlock(id);
    player.wait(0.3);
    engine::popScene();
    player.until("Tempa: ");
    EXPECT_TRUE(player.sees("Bakat: "));
    EXPECT_FALSE(player.sees("Persatuan: "));
    player.tap(ANYWHERE);
    player.until("Persatuan: ");
    EXPECT_FALSE(player.sees("Tempa: "));
}

TEST_F(MenuGuideTest, PointsAtWhateverLeadsToAFeatureWithoutAnEntry) {
    enterWith({SignPicsID_14});
    unlock(FosterID_5);
    player.until(PANEL);
    player.tap(ANYWHERE);
    player.until([&] { return arrow() != nullptr; });
    EXPECT_TRUE(arrow()->isInside(entry(PlayerInfoWinID)));
    player.tap(entry(PlayerInfoWinID));
    player.until([&] { return arrow() != nullptr && !arrow()->isInside(entry(PlayerInfoWinID)); }); // on to a hero
}

TEST_F(MenuGuideTest, DrawsNobodyBackToAnEntryThatIsUsedAlready) {
    enterWith({SignPicsID_14});
    unlock(FosterID_5);
    player.until(PANEL);
    player.tap(ANYWHERE);
    player.wait(1.5); // the star is on its way
    EXPECT_EQ(arrow(), nullptr);
    player.tap(entry(PlayerInfoWinID));
    player.wait(2);
    EXPECT_TRUE(arrow() && !arrow()->isInside(entry(PlayerInfoWinID))); // it stays with the hero
}

TEST_F(MenuGuideTest, LeadsBackToTheFirstQuestsOnceTheNewFeatureIsUsed) {
    constexpr int64_t FIRST_QUESTS = 1003;
    enterWith({SignPicsID_14}, FIRST_QUESTS);
    const auto pointsAt = [&](Node* place) { return arrow() && arrow()->isInside(*place); };
    player.until([&] { return pointsAt(taskAutomaticLayer::getPathfindingIcon()); });
    unlock(GoldenTouchID_10);
    player.until(PANEL);
    player.tap(ANYWHERE);
    player.until([&] { return pointsAt(&entry(GoldenTouchID_10)); });
    player.server.push(localserver::partnerList()); // a friend has come
    player.wait(2);
    EXPECT_TRUE(pointsAt(&entry(GoldenTouchID_10)));
    player.tap(entry(GoldenTouchID_10));
    player.tap(picture("btnClose_upSkin.png"));
    player.until([&] { return pointsAt(taskAutomaticLayer::getPathfindingIcon()); });
}

TEST_F(MenuGuideTest, WhatASweepBringsHasItsEntryWhenTheWindowCloses) {
    enterWith({});
    openBar(); // over the goals
    InstanceSweepDialogBoxLayer::showSweepDialog(6);
    unlock(GoldenTouchID_10);
    player.wait(0.2);
    player.tap(picture("btnClose_upSkin.png"));
    player.until(PANEL);
    player.tap(ANYWHERE);
    player.until([&] { return arrow() && arrow()->isInside(entry(GoldenTouchID_10)); });
    EXPECT_TRUE(player.sees(*goalsSubnavDlg::getBtn()));
}

TEST_F(MenuGuideTest, TheHelpersArrowStandsOnTheCityAndItsStepEndsWithTheTap) {
    enterWith({});
    unlock(SignPicsID_14);
    player.until(PANEL);
    EXPECT_FALSE(entry(SignPicsID_14).isVisible()); // it comes with its star
    player.tap(ANYWHERE);
    player.until([&] { return arrow() != nullptr; });
    EXPECT_TRUE(player.sees(entry(SignPicsID_14)));
    MenuBottom::rebuildMenuLayerTopPage();
    player.wait(0.1);
    EXPECT_LT(arrow()->boxOnScreen().x, entry(SignPicsID_14).boxOnScreen().x);
    EXPECT_EQ(newhandGuide::getNewhandValue(SignPicsID_14), 1);
    player.tap(entry(SignPicsID_14));
    EXPECT_EQ(arrow(), nullptr);
    EXPECT_EQ(newhandGuide::getNewhandValue(SignPicsID_14), 2);
}

// Whoever taps at its end would otherwise open what lies between.
TEST_F(MenuGuideTest, AnArrowReachesWhatItPointsAt) {
    enterWith({GoldenTouchID_10});
    for (int64_t id : {BuyPowerID_9, FightingID, SignPicsID_14}) {
        const engine::Weak<Node> last = arrow();
        unlock(id);
        player.until(PANEL);
        player.tap(ANYWHERE);
        player.until([&] { return arrow() && arrow() != last.get(); });
        Node* entry = MenuBottom::getMenuItemByID(id);
        const Rect target = (entry ? entry : newhandGuide::guideItemOf(id))->boxOnScreen();
        const Rect shared = arrow()->boxOnScreen().cutTo(target);
        EXPECT_GT(std::min(shared.width, shared.height), 0) << id;
    }
}

TEST_F(MenuGuideTest, AnArrowGoesOnceItIsFollowedAlsoAfterALookIntoTheBag) {
    enterWith({});
    const std::pair<int64_t, Target> uses[] = {
        {BuyPowerID_9, "Batal"}, {FightingID, picture("btnClose_upSkin.png")}, {AltarID_15, "tiang digunakan"}};
    for (const auto& [id, next] : uses) {
        unlock(id);
        player.until(PANEL);
        player.tap(ANYWHERE);
        player.until([&] { return arrow() != nullptr; });
        newhandGuide::clearNewhandTab(); // as the bag does in the end
        player.tap(*newhandGuide::guideItemOf(id));
        player.tap(next);
        EXPECT_EQ(arrow(), nullptr) << id;
    }
}

TEST_F(MenuGuideTest, TheBagIsShownAndItsStepEndsWithTheTap) {
    enterCity(player);
    newhandGuide::setNewhandTab(GEnum::EGuideList::OpenGiftbag, 1);
    for (int frames : {20, 23, 26}) { // the quests' hand looks now and then whether it is wanted
        MenuBottom::hideBar();
        player.frames(frames);
        MenuBottom::addNewHandBoult();
        player.wait(0.6);
        EXPECT_TRUE(arrow() && arrow()->isInside(entry(PackWinID)));
    }
    player.tap(entry(PackWinID));
    EXPECT_EQ(pointing(entry(PackWinID)), nullptr); // the quests' hand may look just now
    EXPECT_EQ(newhandGuide::getNewhandValue(GEnum::EGuideList::OpenGiftbag), 2);
}

} // namespace
