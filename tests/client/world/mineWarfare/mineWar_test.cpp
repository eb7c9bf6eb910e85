// The mine war, played from the city's menu against the local server.
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/city/navigation/menuStatus.h"
#include "client/world/mineWarfare/mineWarData.h"
#include "client/world/mineWarfare/packetIds.h"
#include "localserver/answers/mineWar.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::HeldMine, localserver::mineWar, localserver::OWN_PLAYER, localserver::Reply;
using mineWarData::Iron, mineWarData::Mine;

namespace {

const Target WON = picture("battle/win.png"), LOST = picture("you-lose_background.png");
const Target FLAG = picture("mineWarfare/flags.png");
constexpr int64_t RIVAL = 903, STRONG_RIVAL = 906;
constexpr Mine FREE{1, mineWarData::Silver, 1}, TAKEN{1, Iron, 6}; // both in view beside the panel

HeldMine held(const Mine& mine, int64_t owner, int64_t secondsAgo = 600) {
    return {.mine = mine, .owner = owner, .occupation = {.begin = ServerTime::getServerTime() - secondsAgo}};
}

class MineWar : public InCity {
  protected:
    void open() {
        player.tap(picture("menuAddMineWar_upSkin.png"));
        player.until(picture("mineWarfare/diamond.png"));
        player.wait(0.3);
    }
    void open(std::vector<HeldMine> mines) {
        mineWar.held = std::move(mines);
        open();
    }
    void tap(const Mine& mine) {
        for (const auto& place : mineWarData::getPosTab(mine.area))
            if (place.type == mine.type && place.number == mine.number)
                player.tap({place.position.x - 171 + 45, place.position.y + 40}); // the background is wider
    }
    void confirm() { player.tap(text("IDS_CONFIRM")); }
    void untilNoticesPass() { player.wait(2.5); }
    void fightUntil(const Target& result) {
        player.tap(picture("skipFight.png"));
        player.until(result);
    }
    void leaveBattle() {
        player.tap({30, 400});
        player.until(text("MineWar_Info_Label"));
        player.wait(0.5);
    }
};

TEST_F(MineWar, AFreeMineIsOccupiedYieldsGoldAndIsGivenUp) {
    open({held(TAKEN, RIVAL)});
    player.save("mine-map");
    const int64_t stamina = playerInfo::getActonPoint(), gold = playerInfo::getCopperCoin();
    tap(FREE);
    player.until(format(text("MineWar_Production_Minutes"), 20));
    player.save("mine-free");
    player.tap(text("MineWar_OccupationBtn_Label"));
    confirm();
    player.until(text("MineWar_Successful_Occupation_Label"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees(FLAG));
    EXPECT_EQ(playerInfo::getActonPoint(), stamina - 5);
    player.wait(120);
    EXPECT_TRUE(player.sees("40 " + text("Common_moneyType1")));
    tap(FREE);
    player.until(text("MineWar_Time_Remaining_Label"));
    player.save("mine-own");
    EXPECT_FALSE(player.sees(text("MineWar_PlunderBtn_Label")));
    player.tap({30, 400});

    player.tap(text("MineWar_GiveUp_Label"));
    confirm();
    player.until(text("MineWar_GiveUp_Success_Label"));
    untilNoticesPass();
    EXPECT_FALSE(player.sees(FLAG));
    EXPECT_TRUE(player.sees(text("MineWar_NotOccupation_Label")));
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 40);
}

TEST_F(MineWar, AnothersMineIsPlunderedThenProtectedAndTakenInBattle) {
    open({held(TAKEN, RIVAL)});
    tap(TAKEN);
    player.until(text("MineWar_CanPlunder_Label"));
    player.save("mine-held");
    player.tap(text("MineWar_PlunderBtn_Label"));
    fightUntil(WON);
    EXPECT_TRUE(player.sees(format(text("MineWar_HaveCoin_Label"), 100)));
    leaveBattle();
    EXPECT_TRUE(player.sees(text("MineWar_PlunderNum_Label") + " 4"));

    tap(TAKEN);
    player.until(text("MineWar_NotPlunder_Label"));
    player.save("mine-protected");
    EXPECT_FALSE(player.sees(text("MineWar_PlunderBtn_Label")));
    player.tap(text("MineWar_OccupationBtn_Label"));
    confirm();
    fightUntil(WON);
    EXPECT_FALSE(player.sees(text("MineWar_HaveCoin_Label").substr(0, 13)));
    leaveBattle();
    EXPECT_TRUE(player.sees(FLAG));
    EXPECT_TRUE(player.sees(text("MineWar_Successful_Occupation_Label")));
    untilNoticesPass();

    // No place is free any longer.
    tap(FREE);
    player.tap(text("MineWar_OccupationBtn_Label"));
    confirm();
    player.until(text("MineWar_Ceiling_Label"));
    EXPECT_EQ(player.sent(kMineExecOccupyID).size(), 1);
}

TEST_F(MineWar, ARefusalEndsTheBattleAndSaysWhy) {
    open({held(TAKEN, RIVAL)});
    const struct {
        int64_t request;
        Reply refusal;
        std::string button, reason;
    } cases[] = {{kMineExecPlunderID, Reply(kMineExecPlunderID).u8(3).u32(0), text("MineWar_PlunderBtn_Label"),
                  text("MineWar_CD_GuardTime_Label")},
                 {kMineExecPlunderID, Reply(kMineExecPlunderID).u8(2).u32(0), text("MineWar_PlunderBtn_Label"),
                  text("MineWar_InfoChange_Label")},
                 {kMineExecOccupyID, Reply(kMineExecOccupyID).u8(2), text("MineWar_OccupationBtn_Label"),
                  text("MineWar_InfoChange_Label")}};
    for (const auto& [request, refusal, button, reason] : cases) {
        player.server.answer(request, [&refusal = refusal](auto&) { return refusal; });
        tap(TAKEN);
        player.tap(button);
        if (request == kMineExecOccupyID)
            confirm();
        player.until(reason);
        EXPECT_TRUE(player.sees(text("MineWar_Info_Label")));
        untilNoticesPass();
    }
}

TEST_F(MineWar, ALostBattleForAMineIsFoughtToItsEnd) {
    open({held(TAKEN, STRONG_RIVAL)});
    tap(TAKEN);
    player.tap(text("MineWar_OccupationBtn_Label"));
    confirm();
    fightUntil(LOST);
}

TEST_F(MineWar, AnOccupationEndsByItselfAlsoOutOfView) {
    constexpr int64_t LONGEST = 3 * 3600;
    open({held(FREE, OWN_PLAYER, LONGEST - 6)});
    EXPECT_TRUE(player.sees(FLAG));
    player.tap(picture("mineInfoBtn.png"));
    player.wait(0.2);
    EXPECT_FALSE(player.sees(text("MineWar_GiveUp_Label")));
    player.wait(7);
    EXPECT_FALSE(player.sees(FLAG));
    player.tap(picture("mineInfoBtn.png"));
    player.until(text("MineWar_NotOccupation_Label"));
    EXPECT_FALSE(player.sees(text("MineWar_GiveUp_Label")));
}

TEST_F(MineWar, APlunderInTheLastMinutesEndsAnOccupation) {
    constexpr int64_t LONGEST = 3 * 3600;
    open({held(FREE, OWN_PLAYER, LONGEST - 900)});
    for (const Reply& news : localserver::attackOn(mineWar.held.front(), true))
        tell(news);
    EXPECT_FALSE(player.sees(text("MineWar_GiveUp_Label")));
    EXPECT_FALSE(player.sees(FLAG));
}

TEST_F(MineWar, NoRobberComesWhileAMineIsProtected) {
    open({held(FREE, OWN_PLAYER)});
    localserver::attackOn(mineWar.held.front(), true);
    player.server.letThingsHappen();
    EXPECT_EQ(mineWar.fights.size(), 1);
}

TEST_F(MineWar, AttacksOnThePlayersMineAreToldListedAndReplayedFromHisSide) {
    open({held(FREE, OWN_PLAYER)});
    localserver::household.lineup.erase(5); // he defends it alone, or he would win
    tap(FREE);
    for (int i = 0; i < 2; ++i)
        for (const Reply& news : localserver::attackOn(mineWar.held.front(), true))
            tell(news);
    EXPECT_TRUE(player.sees(text("MineWar_Being_Attacked_Label") + " 2"));
    EXPECT_TRUE(player.sees(text("MineWar_Time_Remaining_Label"))) << "what he looks at stays open";

    for (const Reply& news : localserver::attackOn(mineWar.held.front(), false)) // this time for the mine itself
        tell(news);
    EXPECT_FALSE(player.sees(FLAG));
    EXPECT_TRUE(player.sees("Wan Timah"));

    // The record's first side has won: the rival.
    auto& fight = mineWar.fights.front();
    fight.record =
        localserver::fought({.name = "Raja Besi", .fighters = {1505, 1511}, .level = 250}, localserver::ownParty());
    fight.row.winnerID = STRONG_RIVAL;
    fight.row.challengerID = STRONG_RIVAL;
    fight.row.challengerName = "<b>Raja</b>";
    fight.row.coins = 75;
    player.tap(picture("report_upSkin.png"));
    player.until("<b>Raja</b>");
    player.save("mine-report");
    EXPECT_TRUE(player.sees(format(text("MineWar_LossCoin_Label"), 75)));
    player.tap(Target(text("MineWar_Replay_Label")).beside("<b>Raja</b>"));
    fightUntil(LOST);
}

TEST_F(MineWar, AnEnvelopeTellsOfAnAttack) {
    open({held(FREE, OWN_PLAYER)});
    for (const Reply& news : localserver::attackOn(mineWar.held.front(), true))
        tell(news);
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(picture("common/mail.png"));
    player.until(text("MineWar_Plunder_Property_Label"));
}

TEST_F(MineWar, TheReportSaysThatThereWasNoBattleYet) {
    open({});
    player.tap(picture("report_upSkin.png"));
    player.until(text("MineWar_NoFights"));
    player.save("mine-no-report");
}

TEST_F(MineWar, TriesAndPlacesAreBoughtForDragonCoins) {
    open({});
    player.tap(picture("mineAddBtn.png").beside(text("MineWar_PlunderNum_Label")));
    player.until(format(text("MineWar_BuyPlunder_Prompt"), 20));
    confirm();
    player.until(text("BUY_SUCCESS_MSG"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees(text("MineWar_PlunderNum_Label") + " 6"));

    playerInfo::setLongBi(199);
    player.tap(text("MineWar_Open_Label"));
    player.until(text("Common_tipLongBiNoEnough"));
    untilNoticesPass();
    playerInfo::setLongBi(200);
    player.tap(text("MineWar_Open_Label"));
    confirm();
    player.until(text("MineWar_OpenSuccess_Label"));
    untilNoticesPass();
    EXPECT_EQ(player.count(text("MineWar_NotOccupation_Label")), 2);
}

TEST_F(MineWar, TheAreasOfTheBandAreTurned) {
    open({held({2, Iron, 1}, RIVAL)});
    EXPECT_FALSE(player.sees("Wan Timah"));
    player.tap(text("MineWar_FrontArea_Label")); // there is none
    player.tap(text("MineWar_NextArea_Label"));
    player.until("Wan Timah");
    player.wait(0.3);
    player.tap(text("MineWar_NextArea_Label")); // this was the last one
    player.wait(0.3);
    EXPECT_FALSE(player.sees(picture("mineWarfare/diamond.png")));
    EXPECT_EQ(player.sent(kMineAreaInfoID).size(), 2);
    player.tap(text("MineWar_FrontArea_Label"));
    player.until(picture("mineWarfare/diamond.png"));
}

TEST_F(MineWar, WhoHoldsNoMineIsCalledByTheMenuUntilHeComes) {
    tell(Reply(kMineNullID));
    EXPECT_TRUE(menuStatus::mineCalls());
    open();
    EXPECT_FALSE(menuStatus::mineCalls());
    tell(Reply(kMineNullID));
    EXPECT_FALSE(menuStatus::mineCalls());
}

TEST_F(MineWar, IsOpenedFromTheActivitiesHubToo) {
    player.tap(picture("menuAddGuide_upSkin.png"));
    player.tap("Harian");
    player.until("Gaji harian");
    player.swipe({700, 200}, {0, 300});
    player.wait(1.5);
    player.tap(Target(text("DailyBtn_enter")).beside("Duduki lombong"));
    player.until(picture("mineWarfare/diamond.png"));
}

TEST(MineRules, ABandIsFourRowsOfWhichTheLastTellsOfAll) {
    using commonData::MineArea;
    std::vector<MineArea> rows;
    for (int64_t id = 1; id <= 14; ++id)
        rows.push_back({.id = id, .type = (id - 1) % 4 + 1, .levelType = (id + 3) / 4, .value = 10 * id});
    rows[3].levelArea = "1,39";
    rows[3].quyu3 = "3";
    rows[7].levelArea = "40,59";
    rows[11].levelArea = "damaged";
    rows[13].levelArea = "60,99"; // the group is not whole
    ById<MineArea> table;
    for (const MineArea& row : rows)
        table[row.id] = &row;
    const auto first = mineWarData::getLevelArea(table, 39), second = mineWarData::getLevelArea(table, 40);
    ASSERT_TRUE(first && second);
    EXPECT_EQ(first->areas, 3);
    EXPECT_EQ(second->areas, 2);
    EXPECT_EQ(second->levelType, 2);
    EXPECT_EQ(second->getMineOutputInfo(Iron), 50);
    EXPECT_EQ(second->getMineOutputInfo(9), 0);
    EXPECT_FALSE(mineWarData::getLevelArea(table, 60));
}

} // namespace
