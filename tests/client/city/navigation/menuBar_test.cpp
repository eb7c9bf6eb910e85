#include "base/common/GlobalConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/menu.h"
#include "client/city/navigation/menuEntries.h"
#include "client/hero/godWing/godWingLayer.h"
#include "client/journeys/instance/InstanceSweepDialogBoxLayer.h"
#include "client/luck/grabGame/grabGameWindow.h"
#include "client/luck/sweepstake/sweepstakeLayer.h"
#include "client/offers/activity/ValentinesActivity.h"
#include "client/offers/vip/MenuFeedback.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "engine/sectionAnimation.h"

#include <map>

using namespace GEnum::EFunctionId;
using testing::ElementsAre;

namespace {

constexpr Vec2 STREET{730, 100}, STRIP{100, 40};

class MenuBarTest : public MenuTest {
  protected:
    bool isOpen() { return player.sees(entry(PackWinID)); }
    size_t walks() { return player.sent(NetPacketID::kCSPlayerMoveID).size(); }

    static bool blinks(const Node& button) {
        const auto& face = *dynamic_cast<const engine::MenuItem&>(button).normal();
        return std::any_of(face.children().begin(), face.children().end(), [](const Ref<Node>& child) {
            return dynamic_cast<engine::SectionAnimation*>(child.get()) != nullptr;
        });
    }

    // The entries at the top, line by line, each from the right.
    std::vector<std::vector<int64_t>> lines() {
        std::map<float, std::map<float, int64_t>> places;
        std::vector<int64_t> ids{FOLD_ENTRY_ID};
        for (const MenuEntry& entry : menuEntries())
            if (entry.group == MenuEntry::Top)
                ids.push_back(entry.id);
        for (int64_t id : ids)
            if (const Node* button = MenuBottom::getMenuItemByID(id))
                places[-button->position().y][-button->position().x] = id;
        std::vector<std::vector<int64_t>> found;
        for (auto& [y, line] : places) {
            found.emplace_back();
            for (auto& [x, id] : line)
                found.back().push_back(id);
        }
        return found;
    }
};

TEST_F(MenuBarTest, SlidesInByItsButtonAndOutByATapOnTheCity) {
    enterCity(player);
    EXPECT_FALSE(isOpen());
    player.tap(picture("zhujiemian_1016.png"));
    player.tap(picture("zhujiemian_1015.png")); // still on its way: this tap is dropped
    player.wait(0.6);
    EXPECT_TRUE(isOpen());
    EXPECT_FALSE(player.sees(picture("btn_left.png"))); // the chat makes room
    player.tap(STREET);
    player.wait(0.6);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(player.sees(picture("btn_left.png")));
    EXPECT_EQ(walks(), 1);

    openBar();
    player.tap(STRIP); // between the entries nobody walks
    player.wait(0.6);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(walks(), 1);

    openBar();
    MenuBottom::runGuideConfig(); // a new one, out of view
    player.wait(0.6);
    EXPECT_TRUE(player.sees(picture("btn_left.png")));
}

TEST_F(MenuBarTest, ClosesWhenOneOfItsEntriesIsUsed) {
    enterCity(player);
    openBar();
    player.tap(entry(GuildID_16));
    player.wait(0.6);
    EXPECT_FALSE(isOpen());
}

TEST_F(MenuBarTest, TheTopRowBreaksAfterFiveWithItsFoldButtonAmongTheFirst) {
    GLOBAL_CONFIG.set("gift", 0);
    enterWith({});
    EXPECT_THAT(lines(), ElementsAre(ElementsAre(grabGame, SweepstakeID, GambleWinID, RechargeFeedback, FOLD_ENTRY_ID),
                                     ElementsAre(ValentinesDayID, ReceiveReward, OnLineTiLiAward)));
    for (int64_t id : {PetID, HenchmanWinID, ZodiacID, TreasureID, MineWarID, SignPicsID_14})
        newFunction::insertGuideFunList(id);
    MenuBottom::rebuildMenuLayerTopPage();
    player.frames(1);
    EXPECT_THAT(lines(), ElementsAre(ElementsAre(SignPicsID_14, grabGame, SweepstakeID, GambleWinID, FOLD_ENTRY_ID),
                                     ElementsAre(RechargeFeedback, HenchmanWinID, ZodiacID, TreasureID, MineWarID),
                                     ElementsAre(PetID, ValentinesDayID, ReceiveReward, OnLineTiLiAward)));
}

TEST_F(MenuBarTest, FitsOnASmallTablet) {
    player.restart(R"({"width": 800, "height": 600})");
    enterCity(player);
    openBar();
    player.save("menu-small-tablet");
    ASSERT_TRUE(player.sees(picture("Icon_Character_upSkin.png")));
    EXPECT_GE(player.find(picture("Icon_Character_upSkin.png"))->boxOnScreen().x, 0);
}

TEST_F(MenuBarTest, TheTopRowStaysFoldedWhileThePlayerIsAway) {
    player.restart(R"({"width": 960, "height": 640})");
    enterCity(player);
    player.tap(picture("anniu1.png"));
    player.until(picture("anniu0.png"));
    EXPECT_FALSE(player.sees(picture("menuPet_upSkin.png")));
    engine::pushScene(engine::Scene::create());
    player.wait(0.2);
    engine::popScene();
    player.wait(0.2);
    player.tapQuickly(picture("anniu0.png"));
    player.until(picture("menuPet_upSkin.png"));
    player.wait(1);
    EXPECT_FALSE(engine::topWindow()) << "of the entry that has come to lie there";
}

TEST_F(MenuBarTest, TheTopRowShowsOnTheReturnWhatHasChangedMeanwhile) {
    enterCity(player);
    EXPECT_TRUE(entry(GoldenTouchID_10).isRunning());
    engine::pushScene(engine::Scene::create());
    count(GEnum::EFunctionConfig::DianJinShou, 0);
    engine::popScene();
    EXPECT_EQ(MenuBottom::getMenuItemByID(GoldenTouchID_10), nullptr);
}

TEST_F(MenuBarTest, StaysOpenOverALostConnection) {
    enterCity(player);
    openBar();
    player.server.dropConnections();
    player.tap("Sahkan");
    player.until([&] { return !player.sent(NetPacketID::kResetConnectionID).empty(); });
    player.wait(1);
    EXPECT_TRUE(isOpen());
}

TEST_F(MenuBarTest, ClaimsTheOnlineRewardByTheWordUnderItsIconToo) {
    enterCity(player);
    player.server.push(
        localserver::Reply(NetPacketID::kOnlineStrengthRewordID).u32(engine::clock::deviceSeconds()).u8(25));
    player.tap(text("AWARD_LI_JI_LING_QU"));
    player.until([&] { return player.sent(NetPacketID::kRecvOnlineStrengthRewordID).size() == 1; });
    EXPECT_EQ(walks(), 0);
}

TEST_F(MenuBarTest, TellsHowManyGoldenTouchesAreLeftAndGoesWithTheLast) {
    enterCity(player);
    player.until("6");
    const Target plate = picture("gold2MBg_background.png");
    player.until(plate);
    const size_t plates = player.count(plate);
    engine::post([] { MenuBottom::rebuildMenuLayerTopPage(); }); // as packets do
    player.frames(1);
    EXPECT_EQ(player.count(plate), plates) << "they would flicker";
    auto before = lines();
    count(GEnum::EFunctionConfig::DianJinShou, 3);
    EXPECT_TRUE(entry(GoldenTouchID_10).isRunning());
    player.until("3");
    count(GEnum::EFunctionConfig::DianJinShou, 0);
    EXPECT_EQ(MenuBottom::getMenuItemByID(GoldenTouchID_10), nullptr);
    EXPECT_EQ(lines()[0].size(), 5); // the others have moved up
    EXPECT_EQ(lines()[0][1], before[0][2]);
    count(GEnum::EFunctionConfig::DianJinShou, 2); // the next day
    EXPECT_TRUE(entry(GoldenTouchID_10).isRunning());
}

TEST_F(MenuBarTest, TheAwardsOpenAndCloseUnderTheirEntryAndGiveWayToOthers) {
    enterCity(player);
    auto award = picture("butAward0_upSkin.png");
    player.tap(entry(ReceiveReward));
    player.until(award);
    player.tap(entry(ReceiveReward));
    EXPECT_FALSE(player.sees(award));
    player.tap(entry(ReceiveReward));
    player.until(award);
    player.tap(entry(HenchmanWinID));
    EXPECT_FALSE(player.sees(award));
}

TEST_F(MenuBarTest, BlinksForAttentionAlsoWhileTheRowIsFolded) {
    enterCity(player);
    player.wait(0.2);
    EXPECT_TRUE(blinks(entry(downloadGift)));
    EXPECT_FALSE(blinks(entry(ReceiveReward))) << "awards wait quietly";
    EXPECT_FALSE(blinks(entry(MineWarID)));
    MenuBottom::updateMineEffect(true);
    EXPECT_TRUE(blinks(entry(MineWarID)));
    MenuBottom::rebuildMenuLayerTopPage(true);
    EXPECT_TRUE(blinks(entry(MineWarID)));
    MenuBottom::updateMineEffect(false);
    EXPECT_FALSE(blinks(entry(MineWarID)));

    player.tap(picture("anniu1.png"));
    player.wait(0.2);
    EXPECT_TRUE(blinks(*player.find(picture("anniu0.png"))->parent()));
    GLOBAL_CONFIG.set("gift", 0); // these called
    ValentinesActivity::setMenuFlahing(false);
    godWingLayer::setFlashingStatus(false);
    grabGameWindow::setFlashingStatus(false);
    sweepstakeLayer::setFlashingStatus(false);
    MenuFeedback::setFlashingStatus(false);
    MenuBottom::rebuildMenuLayerTopPage();
    player.wait(0.2);
    EXPECT_FALSE(blinks(*player.find(picture("anniu0.png"))->parent()));
}

TEST_F(MenuBarTest, TheHelperBlinksWhileAnAwardForTheDaysActivitiesWaits) {
    using namespace GEnum::EFunctionConfig;
    enterCity(player);
    player.wait(0.2);
    auto helper = [&]() -> Node& { return entry(SignPicsID_14); };
    EXPECT_FALSE(blinks(helper()));
    count(ArenaChallenge, 5, 5); // the first award takes five
    EXPECT_TRUE(blinks(helper()));
    MenuBottom::rebuildMenuLayerTopPage();
    player.wait(0.2);
    EXPECT_TRUE(blinks(helper()));
    count(AssistantAward, 1, 1); // taken; the next one takes ten
    EXPECT_FALSE(blinks(helper()));
    count(ArenaChallenge, 0, 10);
    EXPECT_TRUE(blinks(helper()));
    count(AssistantAward, 1, 3); // none is left today
    EXPECT_TRUE(blinks(helper()));
    MenuBottom::rebuildMenuLayerTopPage();
    player.wait(0.2);
    EXPECT_FALSE(blinks(helper()));
}

TEST_F(MenuBarTest, TheHelperIsCalmOnceTheGuildWarHasItsChampion) {
    using localserver::Reply;
    enterCity(player);
    player.server.push(Reply(NetPacketID::kStartActivityID).u8(5));
    player.wait(0.2);
    MenuBottom::rebuildMenuLayerTopPage(true);
    EXPECT_TRUE(blinks(entry(SignPicsID_14)));
    player.server.push(Reply(NetPacketID::PID_GUILD_2266).u32(1).text("Harimau").u32(2).text("Naga").u8(4));
    player.wait(0.2);
    EXPECT_FALSE(blinks(entry(SignPicsID_14)));
}

TEST_F(MenuBarTest, LeavesNothingBehindHoweverOftenItIsBuilt) {
    enterCity(player);
    auto rebuild = [&] {
        MenuBottom::runGuideConfig();
        MenuBottom::rebuildMenuLayerTopPage();
        player.wait(0.1);
        return std::pair{playerInfo::events().listenerCount(), engine::runningScene()->children().size()};
    };
    player.wait(4); // the city's name has gone
    auto first = rebuild();
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(rebuild(), first);
}

TEST_F(MenuBarTest, ServesOtherScenesButTheWorldMapOpensFromTheCityOnly) {
    enterCity(player);
    auto hall = engine::Scene::create();
    engine::pushScene(hall);
    hall->addChild(MenuBottom::createLayer());
    openBar();
    player.tap(entry(WorldWinID));
    player.until("Anda tidak boleh");
    EXPECT_EQ(engine::runningScene(), hall.get());
    player.wait(4);
    EXPECT_FALSE(isOpen());
    InstanceSweepDialogBoxLayer::showSweepDialog(6); // for what the forge lacks
    MenuBottom::rebuildMenuLayerTopPage();
    EXPECT_FALSE(entry(FOLD_ENTRY_ID).isInside(*hall));
    engine::popScene();
    openBar();
    player.tap(entry(WorldWinID));
    EXPECT_NE(engine::runningScene(), MainScene::getScene());
}

TEST_F(MenuBarTest, ShowsTheNextAccountOnlyItsOwnEntries) {
    enterCity(player);
    EXPECT_TRUE(entry(PetID).isRunning());
    player.restart();
    enterWith({LineupID_55, TreasureID});
    openBar();
    EXPECT_TRUE(player.sees(picture("Icon_Formation_upSkin.png")));
    EXPECT_TRUE(player.sees(picture("Treasure_upSkin.png")));
    for (const char* gone : {"Icon_Refine_upSkin.png", "Icon_Muse_upSkin.png", "menuPet_upSkin.png"})
        EXPECT_FALSE(player.sees(picture(gone))) << gone;
}

} // namespace
