#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/PlayerInfoView.h"
#include "client/items/backpack/windowHead.h"

#include "base/common/buffs.h"
#include "base/globals.h"
#include "client/city/navigation/menu.h"
#include "engine/clock.h"
#include "engine/progressFill.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

constexpr int64_t HERO = 1502;

engine::ProgressFill* findBar(const Node& node) {
    for (auto& child : node.children()) {
        if (auto* bar = dynamic_cast<engine::ProgressFill*>(child.get()))
            return bar;
        if (auto* bar = findBar(*child))
            return bar;
    }
    return nullptr;
}

class PlayerInfoViewTest : public InCity {
  protected:
    PlayerInfoViewTest() { player.until("960"); }

    float experienceShown() { return findBar(*engine::runningScene())->percent(); }
    void tellExperience(int64_t has, int64_t needs) {
        tell(Reply(kUpdatePlayerLevelID).u16(HERO).u32(has).u16(18).u32(needs));
    }
    void tellPurchasesLeft(int64_t left) {
        tell(Reply(kPlayerAbilityID).u8(1).u8(GEnum::EFunctionConfig::BuyTiLi).u16(left).u16(1).u32(0).u8(0));
    }
    void wear(int64_t seconds) {
        tell(Reply(kShapesShiftChangeID).u32(6201).u32(seconds).u16(2).u16(2).i32(10).u16(3).i32(-5));
    }
    const Node& buffIcon(int slot) { return *player.find(picture("ui/buff/" + std::to_string(slot) + ".png")); }
};

TEST_F(PlayerInfoViewTest, ShowsEachValueAsTheServerTellsIt) {
    struct {
        Reply news;
        Target shown;
    } cases[] = {{Reply(kUpdatePlayerDragonCoinID).u32(771), "771"},
                 {Reply(kUpdatePlayerGoldID).u32(5082), "5082"},
                 {Reply(kUpdatePlayerStrengthID).u16(55), "55/200"},
                 {Reply(kUpdatePlayerLevelID).u16(HERO).u32(1).u16(97).u32(9), "97"},
                 {Reply(kLookPlayerVIPInfoID).u8(7).u32(0).u32(0), picture("ui/common/VIP7.png")},
                 {Reply(PID_UPDATE_COMBATEFFECTIVENESS).u32(1870), picture("ui/comatEffectivenessNum/7.png")}};
    for (auto& [news, shown] : cases) {
        EXPECT_FALSE(player.sees(shown)) << shown.description();
        tell(news);
        EXPECT_TRUE(player.sees(shown)) << shown.description();
    }
}

TEST_F(PlayerInfoViewTest, FillsTheExperienceBarByItsShare) {
    tellExperience(150, 600);
    EXPECT_EQ(experienceShown(), 25);
    tellExperience(700, 600);
    EXPECT_EQ(experienceShown(), 100);
    tellExperience(700, 0);
    EXPECT_EQ(experienceShown(), 0);
}

TEST_F(PlayerInfoViewTest, RowsUpTheBuffsThatRun) {
    tell(Reply(kInspireID).u8(1).u8(1).u8(20));
    tell(Reply(kUpdateDoubleGoldID).u16(3).u16(50));
    tell(Reply(kUpdateDoubleExpID).u16(2).u16(100));
    EXPECT_LT(buffIcon(1).boxOnScreen().x, buffIcon(2).boxOnScreen().x);
    EXPECT_LT(buffIcon(2).boxOnScreen().x, buffIcon(4).boxOnScreen().x);
    player.tap(picture("ui/buff/4.png"));
    player.until("Semangat tempur +20%");
    tell(Reply(kUpdateDoubleGoldID).u16(0).u16(50));
    EXPECT_FALSE(player.sees(picture("ui/buff/2.png")));
    EXPECT_EQ(arrayBuffRate[DOUBLE_GOLD], 50); // results of battles that still come
}

// Another scene builds a display of its own; the city's is the one again that is spoken to once that has gone.
TEST_F(PlayerInfoViewTest, GoesOnAfterAnotherSceneHadItsOwn) {
    auto other = engine::Scene::create();
    PlayerInfoView::create(*other, HERO);
    engine::pushScene(other);
    other = nullptr;
    tell(Reply(kUpdatePlayerGoldID).u32(4711));
    EXPECT_TRUE(player.sees("4711"));
    engine::popScene();
    player.until("4711");
    tell(Reply(kUpdateDoubleExpID).u16(2).u16(100));
    EXPECT_TRUE(player.sees(picture("ui/buff/1.png")));

    EXPECT_TRUE(player.sees("16:53"));
    engine::clock::setDeviceTime(engine::clock::deviceSeconds() + 3600);
    player.until("17:53", 2);
}

TEST_F(PlayerInfoViewTest, SellsStamina) {
    const Target buy = picture("butAddTili_upSkin.png");
    player.tapQuickly(buy);
    player.tapQuickly("Sahkan");
    player.until("160/200");
    EXPECT_EQ(player.sent(kBuyStrengthID).size(), 1);

    tell(Reply(kUpdatePlayerDragonCoinID).u32(3));
    player.tap(buy);
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    player.wait(2); // the notice goes by itself

    tellPurchasesLeft(0);
    player.tap(buy);
    player.until(text("HeadInfo_butBuyStrength1"));
    EXPECT_FALSE(player.sees("Sahkan"));
    EXPECT_EQ(player.sent(kBuyStrengthID).size(), 1);
}

TEST_F(PlayerInfoViewTest, TellsTheExactAmountsUntilTheNextTap) {
    player.tap("128450");
    player.until("Emas: 128450");
    player.tap({700, 100});
    EXPECT_FALSE(player.sees("Emas: 128450"));
    EXPECT_TRUE(player.sent(kCSPlayerMoveID).empty()); // that tap was for the tip
}

TEST_F(PlayerInfoViewTest, EndsATransformation) {
    auto asked = [&] { return player.sent(kShapesShiftChangeID); };
    wear(60);
    player.tap(picture("ui/buff/5.png"));
    player.until("Kad Serigala");
    EXPECT_TRUE(player.sees("Kemahiran +10% Kebijaksanaan -5 "));
    player.wait(2);
    EXPECT_TRUE(player.sees("00:57") || player.sees("00:58"));
    player.tap("Tamatkan"); // with all the time that he has left
    player.until([&] { return asked().size() == 1; });
    EXPECT_EQ(asked()[0].ReadUInt8(), 1);
    EXPECT_FALSE(player.sees("Kad Serigala"));

    wear(1);
    player.tap(picture("ui/buff/5.png"));
    player.until([&] { return asked().size() == 2; });
    EXPECT_EQ(asked()[1].ReadUInt8(), 0);
    player.until("00:00");
    player.tap({700, 100});
    EXPECT_FALSE(player.sees("Kad Serigala"));
    EXPECT_FALSE(player.sees(picture("ui/buff/5.png")));
}

TEST_F(MenuTest, TheDisplayOffersNothingThatIsStillClosed) {
    enterWith({});
    player.until(picture("ui/comatEffectivenessNum/9.png"));
    const Target doors[] = {picture("ui/common/effective_upSkin.png"), picture("butAddTili_upSkin.png"),
                            picture("signIn_upSkin.png")};
    for (const Target& door : doors)
        EXPECT_FALSE(player.sees(door)) << door.description();

    using namespace GEnum::EFunctionId;
    for (int64_t opened : {FightingID, BuyPowerID_9, SignInSysID})
        player.server.push(Reply(kOpenedNewSysID).u8(opened));
    player.wait(0.2);
    for (const Target& door : doors)
        EXPECT_TRUE(player.sees(door)) << door.description();
}

TEST_F(PlayerInfoViewTest, HasASmallOneForOtherScreens) {
    auto screen = engine::Scene::create();
    screen->addChild(createPurse());
    engine::pushScene(screen);
    EXPECT_TRUE(player.sees("960") && player.sees("128K"));
    tell(Reply(kUpdatePlayerGoldID).u32(64000));
    tell(Reply(kUpdatePlayerDragonCoinID).u32(17));
    EXPECT_TRUE(player.sees("17") && player.sees("64K"));
}

} // namespace
