// Reforging one crystal, once or ten times, and buying others: what is asked costs what the window says.
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/lib/ControlHelper.h"
#include "client/items/beset/besetBaptize.h"
#include "client/items/beset/besetBatchBaptize.h"
#include "client/items/beset/crystalStage.h"
#include "client/items/beset/packetIds.h"
#include "localserver/answers/player.h"

using namespace NetPacketID;
using besetData::PropertyTab;
using localserver::chest;
using localserver::Reply;

namespace {

constexpr const char* NOT_ASKED = "0 requests";
constexpr int64_t TWO_BARS = 0, THREE_BARS = 1, ONE_BAR = 2; // in the bag of the start

class Reforging : public WithCrystals {
  protected:
    void setFree(int64_t left) {
        chest.freeReforgings = left;
        tell(localserver::dailyLimit(GEnum::EFunctionConfig::CrystalReforgeFree, left, 0));
    }
    void setPurse(int64_t gold, int64_t dragonCoins, int64_t shards) {
        playerInfo::setCopperCoin(gold);
        playerInfo::setLongBi(dragonCoins);
        playerInfo::setCrystalShard(shards);
    }
};

TEST_F(Reforging, ColoursAValueByItsRange) {
    constexpr int64_t HP = 4, BLUE_CRYSTAL = 1; // 40, 80 … 400
    constexpr Color3 BLUE{2, 134, 235}, PURPLE{215, 5, 173}, ORANGE{226, 125, 6}, GREEN{53, 248, 0};
    for (auto [value, color] : {std::pair{5, GREEN},
                                {160, GREEN},
                                {161, BLUE},
                                {280, BLUE},
                                {281, PURPLE},
                                {360, PURPLE},
                                {361, ORANGE},
                                {500, ORANGE}}) {
        auto range = besetBaptize::getMinMaxColor({.propertyId = HP, .value = value}, BLUE_CRYSTAL);
        EXPECT_EQ(range.color, color) << value;
        EXPECT_EQ(range.lowest, 40);
        EXPECT_EQ(range.highest, 400);
    }
    EXPECT_EQ(besetBaptize::getMinMaxColor({.propertyId = 99}, BLUE_CRYSTAL).highest, 0);
}

TEST_F(Reforging, ABatchCostsShardsAsFarAsTheyReach) {
    const PropertyTab bars{{1, {.pos = 1, .isLock = true}}, {2, {.pos = 2}}}; // 20 shards or 10 coins, and 3000 gold
    const struct {
        int64_t free, shards;
        besetBatchBaptize::Price price;
    } cases[] = {{0, 90, {80, 60, 30000}},  {0, 200, {200, 0, 30000}}, {0, 5, {0, 100, 30000}},
                 {3, 500, {140, 0, 21000}}, {10, 0, {0, 0, 0}},        {12, 50, {0, 0, 0}}};
    for (const auto& it : cases) {
        setFree(it.free);
        playerInfo::setCrystalShard(it.shards);
        auto price = besetBatchBaptize::countPrice(bars);
        EXPECT_EQ(price.shards, it.price.shards) << it.free << " free, " << it.shards << " shards";
        EXPECT_EQ(price.dragonCoins, it.price.dragonCoins);
        EXPECT_EQ(price.gold, it.price.gold);
    }
}

TEST_F(Reforging, OneCostsNothingWhileThereAreFreeOnesThenWhatTheWindowSays) {
    int64_t id = idIn(pack(TWO_BARS));
    openReforging(pack(TWO_BARS));
    setPurse(0, 0, 0);
    player.doubleTap(text("PolishAttributeWindow_butFreePolish"));
    EXPECT_EQ(player.sent(KBesetBaptizeID).size(), 1);
    EXPECT_EQ(asked(KBesetBaptizeID), fields(Reply(0).u32(id)));
    for (const auto& [pos, bar] : chest.find(id)->propertyTab)
        EXPECT_TRUE(player.sees(besetBaptize::describe(bar)));
    EXPECT_TRUE(player.sees("Baki tempaan percuma: 2"));

    setFree(0);
    player.tap(text("PolishAttributeItem_lockCb")); // makes it dearer
    player.wait(0.3);
    player.server.forgetReceived();
    const struct {
        int64_t gold, dragonCoins, shards;
        const char* missing;
    } cases[] = {{2999, 99, 99, "Common_tipJinBiNoEnough"}, {3000, 9, 19, "Common_tipLongBiNoEnough"}};
    for (const auto& it : cases) {
        setPurse(it.gold, it.dragonCoins, it.shards);
        player.tap(text("PolishAttributeWindow_butPolish"));
        player.until(text(it.missing));
        EXPECT_EQ(asked(KBesetBaptizeID), NOT_ASKED);
        player.wait(3);
    }
    setPurse(3000, 10, 19);
    player.tap(text("PolishAttributeWindow_butPolish"));
    player.wait(0.3);
    EXPECT_EQ(asked(KBesetBaptizeID), fields(Reply(0).u32(id)));
}

TEST_F(Reforging, NamesDragonCoinsAsSoonAsTheShardsDontReach) {
    openReforging(pack(TWO_BARS));
    setFree(0);
    player.server.strictness.delay = 1;
    player.tap(text("PolishAttributeItem_lockCb"));
    player.tap(text("PolishAttributeWindow_butPolish")); // before the lock's price is shown
    player.wait(2);
    EXPECT_EQ(player.sent(KBesetBaptizeID).size(), 0);
    EXPECT_TRUE(player.sees("Harga: 20 serpihan kristal dan 3000 emas"));
    tell(Reply(kUpdateCrystalID).u32(10));
    EXPECT_TRUE(player.sees("Harga: 10 Syiling Naga dan 3000 emas"));
}

TEST_F(Reforging, ABarIsLockedOnceTheServerAgreesAndOneStaysFree) {
    int64_t id = idIn(pack(TWO_BARS));
    openReforging(pack(TWO_BARS));
    auto boxes = [&] { return player.count(text("PolishAttributeItem_lockCb")); };
    auto ticks = [&] { return player.count(picture("checkbox_selectedSkin.png")); };
    EXPECT_EQ(boxes(), 2);

    player.server.answer(KBesetPropertyLockID,
                         [=](native::BuffPacket&) { return Reply(KBesetPropertyLockID).u32(id).u8(1).u8(1).u8(0); });
    player.tap(picture("checkbox_upSkin.png"));
    player.wait(3);
    EXPECT_EQ(ticks(), 0) << "refused";

    player.server.answer(KBesetPropertyLockID, localserver::preparedAnswers()[KBesetPropertyLockID]);
    player.server.forgetReceived();
    player.doubleTap(picture("checkbox_upSkin.png"));
    EXPECT_EQ(player.sent(KBesetPropertyLockID).size(), 1);
    EXPECT_EQ(ticks(), 1);
    EXPECT_EQ(boxes(), 1);
    player.tap(picture("checkbox_selectedSkin.png"));
    player.wait(0.3);
    EXPECT_EQ(ticks(), 0);
    EXPECT_EQ(boxes(), 2);
}

TEST_F(Reforging, LocksTappedInARowAreAllSetButForTheLastFreeBar) {
    player.server.strictness.delay = 0.4;
    for (int64_t cell : {TWO_BARS, THREE_BARS}) {
        const int64_t id = idIn(pack(cell));
        openReforging(pack(cell));
        const PropertyTab& bars = chest.find(id)->propertyTab;
        for (int64_t pos : {1, 2})
            player.tapQuickly(Target(text("PolishAttributeItem_lockCb")).beside(besetBaptize::describe(bars.at(pos))));
        player.wait(0.5);
        EXPECT_TRUE(bars.at(1).isLock);
        EXPECT_EQ(bars.at(2).isLock, cell == THREE_BARS);
        player.tap(picture("smallClose_downSkip.png"));
        player.wait(0.5);
    }
}

TEST_F(Reforging, OpensABarForDragonCoinsAndAsksUntilToldNotTo) {
    int64_t id = idIn(pack(ONE_BAR));
    openReforging(pack(ONE_BAR));
    EXPECT_FALSE(player.sees(text("PolishAttributeItem_lockCb"))) << "the only bar stays free";
    auto open = [&] {
        player.tap(text("PolishAttributeItem_butOpenAtt"));
        player.wait(0.3);
    };
    playerInfo::setLongBi(19);
    open();
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(asked(KBesetPropertyBarOpenID), NOT_ASKED);
    player.wait(3);

    playerInfo::setLongBi(20);
    open();
    player.tap(picture("checkbox_upSkin.png"));
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_EQ(asked(KBesetPropertyBarOpenID), fields(Reply(0).u32(id)));
    EXPECT_EQ(player.count(text("PolishAttributeItem_lockCb")), 2);

    player.doubleTap(text("PolishAttributeItem_butOpenAtt")); // the third one
    EXPECT_TRUE(player.sent(KBesetPropertyLockID).empty()) << "its lock lies there now";
    EXPECT_EQ(asked(KBesetPropertyBarOpenID), fields(Reply(0).u32(id)));
    EXPECT_FALSE(player.sees(text("PolishAttributeItem_butOpenAtt")));
}

TEST_F(Reforging, OfABatchTheChosenResultIsSaved) {
    int64_t id = idIn(pack(THREE_BARS));
    openReforging(pack(THREE_BARS));
    auto batch = [&] {
        player.tap(text("PolishAttributeWindow_butBatchPolish"));
        player.wait(0.3);
    };
    batch(); // to its window
    player.server.answer(KBesetBatchBaptizeID,
                         [=](native::BuffPacket&) { return Reply(KBesetBatchBaptizeID).u32(id).u8(0).u8(0); });
    batch();
    player.tap("Sahkan");
    player.until(text("GM_AddPlayerGmOpLogFail"));
    player.wait(2.5);
    EXPECT_FALSE(player.sees(text("BesetWindow_save")));

    player.server.answer(KBesetBatchBaptizeID, localserver::preparedAnswers()[KBesetBatchBaptizeID]);
    batch();
    const int64_t shards = chest.shards;
    player.server.forgetReceived();
    tell(Reply(kUpdateCrystalID).u32(chest.shards = 69)); // one is reforged with the others elsewhere
    player.tap("Sahkan");
    player.until("Tempa 10 kali dengan 60 serpihan kristal, 5 Syiling Naga dan 7000 emas?");
    EXPECT_EQ(asked(KBesetBatchBaptizeID), NOT_ASKED);
    tell(Reply(kUpdateCrystalID).u32(chest.shards = shards));
    player.tap("Sahkan");
    player.tap("Tempa 10 kali dengan 70 serpihan kristal dan 7000 emas?"); // beside the buttons
    player.tap("Sahkan");
    player.until(text("BesetWindow_save"));
    ControlHelper::execPopFunc(); // a battle begins
    player.wait(0.3);
    EXPECT_TRUE(player.sees(text("BesetWindow_save"))) << "they are paid for";

    player.server.strictness.delay = 1;
    batch();
    player.tap("Sahkan");
    player.tap(text("BesetWindow_save")); // what has just been replaced
    player.wait(2);
    EXPECT_EQ(player.sent(KBesetBatchBaptizeSaveID).size(), 0);
    PropertyTab third = chest.batch[3];
    player.tap(besetBaptize::describe(third[1]));
    player.wait(0.2);
    player.server.forgetReceived();
    player.tap(text("BesetWindow_save"));
    player.wait(0.3);
    EXPECT_EQ(asked(KBesetBatchBaptizeSaveID), fields(Reply(0).u32(id).u8(3)));
    EXPECT_EQ(chest.find(id)->propertyTab, third);
    EXPECT_TRUE(player.sees(besetBaptize::describe(third[2])));
    EXPECT_FALSE(player.sees(text("BesetWindow_save")));

    batch();
    player.tap("Sahkan");
    player.until(text("BesetWindow_save"));
    batch();
    player.tap("Sahkan");
    player.server.dropConnections(); // before the next ten are told
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap("Sahkan");
    player.wait(2);
    EXPECT_FALSE(player.sees(text("BesetWindow_save")));
}

TEST_F(Reforging, TheShopSellsForShardsByTheCrystalsNumber) {
    player.server.answer(KBesetShopContentID, [](native::BuffPacket&) {
        return Reply(KBesetShopContentID).u16(3).u16(13).u8(9).u32(320).u16(2).u8(9).u32(321).u16(7).u8(9).u32(100);
    });
    player.tap(text("BesetWindow_butExchange"));
    player.wait(0.5);
    EXPECT_EQ(player.count(picture("smallBtn_disabled.png")), 1) << "one shard too dear";
    float second = player.find("Kristal Kasih Ungu")->boxOnScreen().x;
    EXPECT_LT(player.find("Kristal Berani Biru")->boxOnScreen().x, second);
    EXPECT_LT(player.find("Kristal Kasih Jingga")->boxOnScreen().x, second);

    player.tap(Target(picture("smallBtn_upSkin.png")).beside("Kristal Kasih Ungu"));
    player.until(text("CrystalExchangeWindow_exchangeSucceed"));
    EXPECT_EQ(asked(KBesetBuyCrystalID), fields(Reply(0).u16(7).u8(9).u32(100)));
    EXPECT_EQ(player.count(picture("smallBtn_disabled.png")), 2);
}

} // namespace
