// The tower, climbed from the city's menu against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "client/contests/pandemonium/pandemoniumScene.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "localserver/answers/tower.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies, localserver::Reply, localserver::tower;

namespace {

const Target START = picture("shuangJian.png"), GUARD = picture("pandemonium/battle03.png"),
             SELECT = picture("select_button.png"), CLAIM = picture("receiveReward.png"),
             SKIP = picture("skipFight.png"), CLOSE = picture("btnClose_upSkin.png"),
             RANKING = picture("rankButton.png");

class TowerTest : public InCity {
  protected:
    TowerTest() { tower.bestFloor = 0; } // no bonus at the start
    void open() {
        player.tap(picture("menu/pandemonium.png"));
        player.until(RANKING);
    }
    void climb(localserver::Tower::Run run) { // and sees what that run shows
        run.isUnderWay = true;
        tower.run = run;
        if (pandemoniumScene::getIsCreateScene())
            pandemoniumData::askInterface();
        else
            open();
        player.wait(0.6);
    }
    void answer(int64_t packetId, int64_t result) {
        player.server.answer(packetId, [=](auto&) { return Reply(packetId).u8(result).u8(0); });
    }
    void loseFights() {
        player.server.answer(kPandemoniumFightID, [](auto&) {
            tower.run.isFallen = true;
            return Replies{Reply(kPandemoniumFightID).u8(0).u8(0),
                           localserver::battleRecord(
                               localserver::fought({.fighters = {3001}, .level = 1}, localserver::ownParty()))};
        });
    }
    size_t sent(int64_t packetId) const { return player.sent(packetId).size(); }
    void confirm() { player.tap(text("Common_comfirm")); }
    void untilNoticesPass() { player.wait(2.5); }
};

TEST_F(TowerTest, ARunLeadsFromFloorToFloor) {
    open();
    player.save("tower");
    player.tap(START);
    player.until(GUARD);
    player.save("tower-battle");
    EXPECT_TRUE(player.sees(format(text("Wanmodian_label07"), 4)));
    const int64_t goods = std::ssize(playerInfo::getRoleGoodList());
    const Target middle = Target(GUARD).beside(format(text("Wanmodian_label09"), 2));
    player.tap(middle); // the second half of a double tap on the start, which lay there
    EXPECT_EQ(sent(kPandemoniumFightID), 0);
    player.wait(0.3);
    player.tap(middle);
    player.tap(SKIP);
    player.until("memenangi 2 bintang");
    EXPECT_EQ(player.sent(kPandemoniumFightID).at(0).ReadUInt8(), 2);
    player.save("tower-won");
    player.tap(picture("sure.png"));
    player.until(format(text("Wanmodian_label04"), 2));
    EXPECT_TRUE(player.sees(format(text("Wanmodian_label06"), 2)));
    EXPECT_EQ(std::ssize(playerInfo::getRoleGoodList()), goods) << "no chest on this floor";

    player.tap(picture("reStart_button.png"));
    player.until(text("Wanmodian_label12")); // that was today's only one
    confirm();
    player.until(START);
    player.tap(START);
    player.until(text("Wanmodian_label12"));
    EXPECT_EQ(sent(kPandemoniumEnterBattleID), 1);
    untilNoticesPass();
    player.tap(CLOSE);
    player.until("Lela");
}

TEST_F(TowerTest, WhoFallsPaysBeforeHeFightsAgain) {
    climb({});
    loseFights();
    player.tap(GUARD);
    player.tap(SKIP);
    player.until(text("Common_cancel"));
    player.save("tower-lost");
    player.tap(text("Common_cancel"));
    player.until(GUARD);
    player.wait(0.6);
    for (int64_t coins : {5, 100}) {
        tell(Reply(kUpdatePlayerDragonCoinID).u32(coins));
        player.tap(GUARD);
        player.until(format(text("Wanmodian_label34"), 20));
        confirm();
        player.wait(3);
    }
    EXPECT_EQ(sent(kPandemoniumResurgenceID), 1);
    EXPECT_EQ(sent(kPandemoniumFightID), 1);
    player.tap(GUARD);
    player.tap(SKIP);
    confirm(); // revives at once, on the way out
    player.until(text("Wanmodian_label35"));
    EXPECT_EQ(sent(kPandemoniumResurgenceID), 2);
    EXPECT_FALSE(tower.run.isFallen);
    EXPECT_EQ(pandemoniumData::getpmData().resurgence, 0);
}

TEST_F(TowerTest, ARefusedFightClosesAndHoldsNoLaterOneUp) {
    climb({});
    for (int64_t code : {1, 2, 3, 9}) {
        answer(kPandemoniumFightID, code);
        player.tap(GUARD);
        player.until(GUARD);
        player.wait(0.5);
        EXPECT_TRUE(player.sees(code == 1   ? text("GM_AddPlayerGmOpLogFail")
                                : code == 2 ? text("PackDataProxy_tipPackFull")
                                : code == 3 ? text("Wanmodian_label36")
                                            : text("Fight_Refused")))
            << code;
        untilNoticesPass();
    }
    player.server.answer(kPandemoniumFightID, localserver::preparedAnswers().at(kPandemoniumFightID));
    tell(localserver::bag(1));
    player.tap(GUARD);
    player.until(text("PackDataProxy_tipPackFull"));
    EXPECT_EQ(sent(kPandemoniumFightID), 4);
    tell(localserver::bag(60));
    untilNoticesPass();
    tower.run.isFallen = true; // the end of a fight has got lost
    player.tap(GUARD);
    player.until(text("Wanmodian_label36"));
    untilNoticesPass();
    player.tap(GUARD);
    player.until(format(text("Wanmodian_label34"), 20));
    confirm();
    player.until(text("Wanmodian_label35"));
    untilNoticesPass();
    player.tap(GUARD);
    player.until(SKIP);
}

TEST_F(TowerTest, StarsBuyBonusesAndCoinsBuyStars) {
    climb({.floor = 3, .unspent = 12, .buffDue = true});
    player.save("tower-bonuses");
    auto choose = [&](int64_t price) {
        player.tap(Target(SELECT).beside(format(text("Wanmodian_label17"), price)));
        confirm();
    };
    choose(15);
    player.until(text("Wanmodian_label20"));
    untilNoticesPass();
    player.tap(text("Wanmodian_label37"));
    player.until(format(text("Wanmodian_label38"), 180, 18));
    confirm();
    player.until(format(text("Wanmodian_label06"), 30));
    EXPECT_FALSE(player.sees(text("Wanmodian_label37")));
    untilNoticesPass();
    choose(15);
    player.until(GUARD);
    EXPECT_TRUE(player.sees("15%"));
    EXPECT_TRUE(player.sees(format(text("Wanmodian_label06"), 15)));
    EXPECT_EQ(sent(kPandemoniumAddBuffID), 1);

    climb({.points = 9}); // those of the start cost points
    EXPECT_FALSE(player.sees(text("Wanmodian_label37")));
    choose(9);
    player.until(GUARD);
}

TEST_F(TowerTest, TheCheapestBonusesAreOffered) {
    tell(Reply(kPandemoniumBuffID).u16(0).u8(4).u8(0).u16(30).u8(1).u16(10).u8(2).u16(20).u8(3).u16(10));
    std::vector<int64_t> attributes;
    for (const auto& offer : pandemoniumData::getpmBuffData().infoTab)
        attributes.push_back(offer.buffId);
    EXPECT_EQ(attributes, (std::vector<int64_t>{1, 3, 2, 0})) << "equal ones as they came";
}

TEST_F(TowerTest, ABoxIsOpenedOnceAndOnlyWithRoomForIt) {
    climb({.floor = 5, .sinceBox = 8, .boxDue = true});
    player.save("tower-box");
    tell(localserver::bag(1));
    player.tap(CLAIM);
    player.until(text("PackDataProxy_tipPackFull"));
    untilNoticesPass();
    tell(localserver::bag(60));
    answer(kPandemoniumGetRewardID, 1);
    player.tap(CLAIM);
    player.until(text("GM_AddPlayerGmOpLogFail"));
    untilNoticesPass();
    player.server.answer(kPandemoniumGetRewardID, localserver::preparedAnswers().at(kPandemoniumGetRewardID));
    player.tap(CLAIM);
    player.until(text("Wanmodian_label33"));
    player.tap(CLAIM);
    player.until(GUARD);
    EXPECT_EQ(sent(kPandemoniumGetRewardID), 2);
}

TEST_F(TowerTest, TheRankingGivesItsPlaceBack) {
    open();
    player.server.answer(kPandemoniumLookRankID, [](auto&) {
        return Reply(kPandemoniumLookRankID).u8(2).text("<u>Awang</u>").u16(12).text("Dewi").u16(9).u32(0).u16(0);
    });
    player.tap(RANKING);
    player.until("<u>Awang</u>"); // as he calls himself
    EXPECT_TRUE(player.sees(format(text("Wanmodian_label23"), text("Wanmodian_label25"))));
    player.tap(RANKING);
    EXPECT_EQ(sent(kPandemoniumLookRankID), 1);
    player.tap(Target(CLOSE).beside(picture("rank_title.png")));
    player.until(START);
    player.server.answer(kPandemoniumLookRankID, localserver::preparedAnswers().at(kPandemoniumLookRankID));
    player.tap(RANKING);
    player.until("Tok Guru");
    player.save("tower-ranking");
}

TEST_F(TowerTest, FurtherChallengesAreForHighVips) {
    open();
    player.tap(text("Helper_buy"));
    player.until(text("CompoundWindow_VIPLevelBuZu"));
    untilNoticesPass();
    tell(Reply(kLookPlayerVIPInfoID).u8(7).u32(250).u32(800));
    localserver::loginData(localserver::VETERAN_PLAYER);
    player.tap(text("Helper_buy"));
    player.until(format(text("Wanmodian_label29"), 50));
    confirm();
    player.until(format(text("Wanmodian_label01"), 0, 2));
}

TEST_F(TowerTest, ASilentServerLetsThePlayerGo) {
    player.server.answer(kPandemoniumInfoID, [](auto&) { return Replies{}; });
    player.tap(picture("menu/pandemonium.png"));
    player.until(text("IDS_NO_ANSWER"), 40);
    tell(Reply(kPandemoniumInfoID).u8(5).u16(0).u16(0).u32(0).u32(0).u32(0).u16(0).u16(0).u16(0).u16(0).u16(0).u8(0));
    EXPECT_FALSE(pandemoniumScene::getIsCreateScene()) << "too late";
    untilNoticesPass();
    player.server.answer(kPandemoniumInfoID, localserver::preparedAnswers().at(kPandemoniumInfoID));
    open();
}

} // namespace
