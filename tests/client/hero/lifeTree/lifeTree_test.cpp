// The life tree, which the activities hub opens, played against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/hero/lifeTree/lifeTreeData.h"
#include "client/hero/lifeTree/lifeTreeWin.h"
#include "client/hero/lifeTree/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/lifeTree.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

const Target SKIP = picture("skipFight.png"), SUMMON = "Seru Penjaga";

class Tree : public InCity {
  protected:
    void open(const localserver::LifeTree& tree = {}) {
        localserver::lifeTree = tree;
        tell(localserver::fruitsToday());
        tell(Reply(kLifeTreeLifeTreeLvID).u16(tree.level).u8(tree.summons));
        lifeTreeWin::pushScene();
        player.until(picture("lifeTree_title.png"));
    }
    size_t fruits() const {
        size_t found = 0;
        for (int i = 1; i <= 5; ++i)
            found += player.count(picture("lifeTree_fruit" + std::to_string(i) + "_background.png"));
        return found;
    }
    void pick(int fruit) { player.tap(picture("lifeTree_fruit" + std::to_string(fruit) + "_background.png")); }
    void leaveBattle() {
        player.tap(SKIP);
        player.tap(text("FIGHT_ClickCarryOn"));
        player.until(picture("lifeTree_title.png"));
    }
};

TEST_F(Tree, AFruitFallsOnceItsBattleIsWonAndLeft) {
    open();
    EXPECT_EQ(fruits(), 5);
    EXPECT_FALSE(player.sees(SUMMON)) << "before the first fruit nobody guards the tree";
    pick(1);
    leaveBattle();
    player.until("+12000 pengalaman");
    EXPECT_EQ(fruits(), 5) << "on its way down";
    player.save("tree-fruit-falls");
    player.wait(2.5);
    EXPECT_EQ(fruits(), 4);
    EXPECT_TRUE(player.sees(SUMMON));
    pick(1); // the last one has fallen, not this one
    player.until(SKIP);
}

TEST_F(Tree, RisesAlsoWhenThatIsToldLast) {
    open({.level = 115, .fruits = 1});
    localserver::lifeTree.fruits = 0;
    tell(localserver::fruitsToday());
    tell(Reply(kLifeTreeLifeTreeLvID).u16(120).u8(0));
    EXPECT_EQ(player.count("170000"), 2) << "the top";
}

TEST_F(Tree, RisesWithTheLastFruitOfTheDay) {
    open({.level = 115, .fruits = 1});
    EXPECT_TRUE(player.sees("126000") && player.sees("170000"));
    EXPECT_TRUE(player.sees("Kemenangan hingga naik tahap"));
    pick(1);
    leaveBattle();
    player.until("120");
    player.save("tree-rises");
    player.wait(2.5);
    EXPECT_EQ(player.count("170000"), 2) << "the top";
    EXPECT_EQ(fruits(), 0);
    localserver::lifeTree.fruits = 5;
    tell(localserver::fruitsToday());
    EXPECT_EQ(fruits(), 5) << "the next day finds him still there";
    EXPECT_FALSE(player.sees("Kemenangan hingga naik tahap")) << "it has risen as far as it can";
    EXPECT_FALSE(player.sees(SUMMON));
}

TEST_F(Tree, KeepsItsFruitWhenTheBattleIsLostOrRefused) {
    open();
    player.server.answer(kLifeTreePickID, [](auto&) {
        return Replies(
            localserver::battleRecord(localserver::fought({.fighters = {3001}, .level = 1}, localserver::ownParty())));
    });
    pick(2);
    leaveBattle();
    player.wait(2.5);
    EXPECT_EQ(fruits(), 5);
    localserver::lifeTree.fruits = 4; // a server may count the attempt
    tell(localserver::fruitsToday());
    EXPECT_FALSE(player.sees("+12000 pengalaman"));
    player.server.answer(kLifeTreePickID, [](auto&) { return Reply(kLifeTreePickID).u8(1); });
    pick(2);
    player.until(text("Fight_Refused"));
    EXPECT_EQ(fruits(), 5);
}

TEST_F(Tree, BringsNoGuardiansIntoTheNextDay) {
    open({.fruits = 2, .summons = 3});
    for (int64_t fruits : {5, 4}) {
        localserver::lifeTree.fruits = fruits;
        tell(localserver::fruitsToday());
    }
    player.until(SUMMON);
}

TEST_F(Tree, GuardiansAreCalledForDragonCoins) {
    open({.fruits = 3});
    player.tap(SUMMON);
    player.until(format(text("LifeTree_SureSpend"), 30));
    player.save("tree-summon");
    player.tap("Sahkan");
    player.until(format(text("LifeTree_SummonNum"), 1));
    player.save("tree-guardian");
    player.wait(0.4);
    player.tap(format(text("LifeTree_SummonNum"), 1)); // not asked again
    player.wait(0.5);
    EXPECT_EQ(player.sent(kLifeTreeSummonID).size(), 2);
    EXPECT_FALSE(player.sees(format(text("LifeTree_SummonNum"), 2))) << "there are as many as fruits were picked";
    EXPECT_EQ(playerInfo::getLongBi(), 900);
    pick(1);
    player.until(SKIP);
    EXPECT_EQ(player.count("Penjaga\nPohon"), 2);
}

TEST_F(Tree, SaysSoWhenNoGuardianComes) {
    open({.fruits = 3});
    player.server.answer(kLifeTreeSummonID, [](auto&) { return Reply(kLifeTreeLifeTreeLvID).u16(90).u8(0); });
    player.tap(SUMMON);
    player.tap("Sahkan");
    player.until(text("GM_AddPlayerGmOpLogFail"));
    player.wait(2.5);

    player.server.answer(kLifeTreeSummonID, [](auto&) { return Replies{}; });
    player.tap(SUMMON);
    pick(1);
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("GM_AddPlayerGmOpLogFail"))) << "what comes now is the fruit's";
}

TEST_F(Tree, TellsWhoCannotPay) {
    open({.fruits = 3});
    playerInfo::setLongBi(29);
    player.tap(SUMMON);
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_TRUE(player.sent(kLifeTreeSummonID).empty());
}

TEST_F(Tree, HasARewardForEveryLevel) {
    playerInfo::setLifeTreeLv(0); // the server has none for it yet
    EXPECT_EQ(lifeTreeData::getLifeTreeLv(), 75);
    EXPECT_EQ(lifeTreeData::getLifeTreeExp(77), lifeTreeData::getLifeTreeExp(75));
    EXPECT_EQ(lifeTreeData::getNextLifeTreeExp(0), lifeTreeData::getLifeTreeExp(80));
    EXPECT_EQ(lifeTreeData::getNextLifeTreeExp(120), lifeTreeData::getLifeTreeExp(120));
}

} // namespace
