// The convoys' road, played against the local server.
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/menuStatus.h"
#include "client/world/escort/escortConvoys.h"
#include "client/world/escort/escortData.h"
#include "client/world/escort/escortScene.h"
#include "client/world/escort/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/escort.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>
#include <set>

using namespace NetPacketID;
using localserver::arena, localserver::dailyLimit, localserver::OWN_PLAYER;
using localserver::road, localserver::Reply, localserver::Replies;

namespace {

constexpr int64_t MINUTE = 60;
const Target CLOSE = picture("btnClose_upSkin.png"), MAIL = picture("common/mail.png");
const Target WON = picture("battle/win.png"), LOST = picture("you-lose_background.png");
const Target QUEEN = picture("butRuLaiShow_upSkin.png"), POOL = picture("butRulai_upSkin.png");

int64_t now() { return engine::clock::deviceSeconds(); }

class Convoys : public InCity {
  protected:
    void open() {
        escortScene::pushScene();
        player.until(picture("title2_background.png"));
        player.wait(0.3);
    }
    void tellAll(const Replies& packets) {
        for (const Reply& packet : packets)
            player.server.push(packet);
        player.wait(0.3);
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them

    // Alone on the road: a neighbour's, of the third grade.
    localserver::Convoy& rival(int64_t level) {
        auto& owner = arena.ladder[arena.ownRank() - 1];
        owner.level = level;
        road.convoys = {{.owner = owner.id, .name = owner.name, .level = level, .grade = 3, .start = now()}};
        return road.convoys.front();
    }
    static Replies theRoad() { // as the server tells of it
        native::BuffPacket request;
        return localserver::preparedAnswers().at(kEscortListID)(request);
    }
    void rob() {
        player.tap(picture("butHuSongS3_upSkin.png"));
        player.tap(text("Ring_lanjiestr"));
    }
    void fightUntil(const Target& result) {
        player.tap(picture("skipFight.png"));
        player.until(result);
        player.tap({30, 400});
        player.until(picture("title2_background.png"));
        player.wait(0.3);
    }
    std::string chosenAmount() const { // for the queen's pool
        const auto* number = player.find(picture("sudoku8.png"))->children().front().get();
        return dynamic_cast<const engine::Label&>(*number).text();
    }
    std::string openMail() {
        player.tap(MAIL);
        player.wait(0.3);
        std::string shown;
        for (const std::string& words : player.texts())
            shown += words + "\n";
        untilNoticesPass();
        return shown;
    }
};
using testing::HasSubstr;

// --- Robbing

TEST_F(Convoys, ARobberTakesWhatTheTipSays) {
    rival(20); // four levels below the player: 20 x 8000 x 0.175 gold
    open();
    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(picture("butHuSongS3_upSkin.png"));
    player.until("28000 emas, 36 prestij");
    player.save("escort-tip");
    player.tap(text("Ring_lanjiestr"));
    fightUntil(WON);
    EXPECT_THAT(openMail(), HasSubstr("28000 emas, 36 prestij"));
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 28000);
    player.save("escort-robbed");
    EXPECT_TRUE(player.sees("memintas konvoi"));
    EXPECT_TRUE(player.sees(text("Ring_lanjieCD").substr(0, 10)));

    rob();
    player.until(text("Ring_tipHasLanJie"));
    EXPECT_EQ(player.sent(kEscortLanjieID).size(), 1);
}

TEST_F(Convoys, SaysWhyAConvoyCannotBeRobbed) {
    auto& convoy = rival(20);
    open();
    const struct {
        std::function<void()> make;
        std::string refusal;
    } cases[] = {
        {[&] {
             tell(dailyLimit(GEnum::EFunctionConfig::Intercept, 0, 4, 500));
             EXPECT_FALSE(player.sees(picture("butCD_upSkin.png"))) << "nobody pays to end that rest";
         },
         text("Ring_tipNoCount")},
        {[&] { tell(dailyLimit(GEnum::EFunctionConfig::Intercept, 1, 3, 500)); }, text("Ring_cdTimeNoEnd")},
        {[&] { playerInfo::setPlayerID(escortConvoys::all().begin()->first); }, text("Ring_noLanJieZiJi")},
    };
    for (const auto& [make, refusal] : cases) {
        make();
        rob();
        player.until(refusal);
        untilNoticesPass();
    }
    ++convoy.robberies;
    ++convoy.robberies;
    tellAll(theRoad());
    player.tap(picture("butHuSongS3_upSkin.png"));
    player.until(text("Ring_husongTip5").substr(30, 20));
    EXPECT_EQ(player.count(picture("tongyong_upSkin.png")), 1); // to close the tip
    EXPECT_TRUE(player.sent(kEscortLanjieID).empty());
}

// The outcome comes in packets of its own, and the battle may never come.
TEST_F(Convoys, TellsTheOutcomeOfThisRobberyOnce) {
    auto& convoy = rival(250);
    open();
    rob();
    fightUntil(LOST);
    EXPECT_THAT(openMail(), HasSubstr(text("Ring_LanJieLose")));
    EXPECT_FALSE(player.sees(MAIL));

    const auto log = [&](const std::string& robber, int64_t gold) {
        return Reply(kEscortLanjieLogID).text(robber).text(convoy.name).u8(3).u32(gold).u8(9);
    };
    player.server.answer(kEscortLanjieID, [](auto&) { return Replies{}; });
    tell(dailyLimit(GEnum::EFunctionConfig::Intercept, 3, 1));
    rob();
    player.wait(31); // nobody answers
    player.until(text("Ring_qujinglable"));
    untilNoticesPass();
    tell(Reply(kEscortLanjieID).u8(1));
    tell(log("Orang lain", 111));
    EXPECT_FALSE(player.sees(MAIL));
    player.tap(CLOSE);
    player.wait(0.3);
    tell(log(playerInfo::getNick(), 222));
    EXPECT_THAT(openMail(), HasSubstr("222 emas"));
    EXPECT_FALSE(player.sees(MAIL));
}

TEST_F(Convoys, WaitsForNoBattleWithAConvoyThatHasArrived) {
    rival(20);
    open();
    road.convoys.clear(); // while he was looking
    rob();
    player.until(text("Ring_hasArrived"), 3);
    player.wait(1.5);
    EXPECT_FALSE(player.sees(picture("butHuSongS3_upSkin.png")));
}

// --- The road

float placeOf(Player& player, const Target& convoy) { return player.find(convoy)->parent()->position().x; }

Reply convoyOf(int64_t owner, int64_t grade) {
    Reply reply(kEscortUpdataHusongID);
    reply.u64(7, owner).u16(20).text("A").text("").u8(grade).u8(0).u32(now());
    return reply.text("").u32(0).u16(0);
}

TEST_F(Convoys, TravelAsTheTimePasses) {
    auto& convoy = rival(20);
    convoy.start = now() - 7 * MINUTE; // half of its way
    open();
    const Target blue = picture("butHuSongS3_upSkin.png");
    EXPECT_NEAR(placeOf(player, blue), 70 + 400, 3);
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 3.5 * MINUTE);
    player.wait(1.6);
    EXPECT_NEAR(placeOf(player, blue), 70 + 600, 3);

    const float lane = player.find(blue)->parent()->position().y;
    tellAll(theRoad());
    EXPECT_EQ(player.count(blue), 1);
    EXPECT_EQ(player.find(blue)->parent()->position().y, lane);

    player.tap(blue);
    player.until(text("Ring_cancel"));
    tell(Reply(kEscortDeleteHusongID).u64(7, convoy.owner)); // its tip goes with it
    EXPECT_FALSE(player.sees(text("Ring_cancel")));
    player.wait(1);
    EXPECT_FALSE(player.sees(blue));

    tell(convoyOf(900, 9)); // a grade that no table knows
    EXPECT_TRUE(escortConvoys::all().empty());
}

// Also where one comes for each that goes.
TEST_F(Convoys, TakeOneLaneAfterTheOther) {
    road.convoys.clear();
    open();
    std::set<float> lanes;
    for (int64_t owner = 900; owner < 911; ++owner) {
        tell(convoyOf(owner, 3));
        lanes.insert(player.find(picture("butHuSongS3_upSkin.png"))->parent()->position().y);
        tell(Reply(kEscortDeleteHusongID).u64(7, owner));
        player.wait(1);
    }
    EXPECT_EQ(lanes.size(), 11);
}

TEST_F(Convoys, OfTheLowestGradeCanBeHidden) {
    rival(20).grade = 1;
    open();
    const Target white = picture("butHuSongS1_upSkin.png"), toggle = picture("butBaiMa_upSkin.png");
    player.tap(toggle);
    EXPECT_FALSE(player.sees(white));
    player.tap(toggle);
    EXPECT_TRUE(player.sees(white));
}

// --- The player's own convoy

TEST_F(Convoys, OfThePlayerIsRobbedAndArrives) {
    rival(20);
    open();
    player.save("escort");
    player.tap(text("Ring_qujinglable"));
    player.until("48000");
    player.save("escort-grade");
    player.tap(text("Ring_KaiShiQuJing"));
    player.until(picture("butHuSongS1_upSkin.png"));
    EXPECT_FALSE(player.sees(text("Ring_qujinglable")));
    player.until("09:5");

    road.inspiration = 100; // without it he would lose
    tellAll(localserver::ownConvoyIsRobbed(60));
    EXPECT_THAT(openMail(), HasSubstr("menewaskan " + arena.ladder[arena.ownRank() - 1].name));
    tellAll(localserver::ownConvoyIsRobbed(250));
    EXPECT_THAT(openMail(), HasSubstr("merampas 9600 emas dan 10 prestij"));
    player.tap(picture("butHuSongS1_upSkin.png"));
    player.until("38400 emas, 40 prestij");
    player.save("escort-own");
    player.tap(text("Ring_cancel"));

    player.server.forgetReceived();
    player.server.dropConnections(); // it is still on its way then, and he can hurry it
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !player.sent(kPlayerDataID).empty(); });
    player.wait(1);

    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(picture("butCD_upSkin.png"));
    player.tap(text("IDS_CONFIRM"));
    EXPECT_THAT(openMail(), HasSubstr("38400 emas dan 40 prestij"));
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 38400);
    EXPECT_TRUE(player.sees(text("Ring_qujinglable")));
    for (int second = 0; second < 30; ++second) {
        player.wait(1);
        ASSERT_FALSE(player.sees(text("IDS_NO_ANSWER"))) << "it has left, and arrived";
    }
}

// Also for who has left the road meanwhile, and sees the countdown end before the server says so.
TEST_F(Convoys, TheNextOneIsPreparedOnceTheLastHasArrived) {
    rival(20);
    open();
    player.tap(text("Ring_qujinglable"));
    player.tap(text("Ring_KaiShiQuJing"));
    player.until(picture("butHuSongS1_upSkin.png"));
    player.tap(CLOSE);
    player.wait(0.3);
    open();
    tell(dailyLimit(GEnum::EFunctionConfig::Escort, 2, 1)); // without a rest
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("Ring_qujinglable")));
    tellAll(localserver::ownConvoyArrives());
    EXPECT_TRUE(player.sees(text("Ring_qujinglable")));
}

TEST_F(Convoys, CanBeSentAgainWhenTheServerSaysNothing) {
    rival(20);
    player.server.answer(kEscortBeginHusongID, [](auto&) { return Replies{}; });
    open();
    player.tap(text("Ring_qujinglable"));
    player.tap(text("Ring_KaiShiQuJing"));
    player.wait(1);
    EXPECT_FALSE(player.sees(text("Ring_qujinglable")));
    player.until(text("IDS_NO_ANSWER"), 35);
    untilNoticesPass();
    EXPECT_TRUE(player.sees(text("Ring_qujinglable")));
}

TEST_F(Convoys, AfterTheLastOfTheDayThePlayerIsToldBeforeHePays) {
    open();
    tell(dailyLimit(GEnum::EFunctionConfig::Escort, 0, 3));
    player.tap(text("Ring_qujinglable"));
    player.until(text("Ring_tipNoHuSong"));
    player.save("escort-none-left");
    untilNoticesPass();
    player.tap(text("Ring_KaiShiQuJing"));
    player.until(text("Ring_tipNoHuSong"));
    EXPECT_TRUE(player.sent(kEscortBeginHusongID).empty());
}

TEST_F(Convoys, AnotherGradeIsPaidForOnce) {
    const Target refresh = text("Ring_butShuaXin");
    int64_t next = 1;
    const auto answer = [&next](auto&) { return Replies{Reply(kEscortRefreshID).u8(++next)}; };
    player.server.answer(kEscortRefreshID, answer);
    playerInfo::setVipInfo({.vipLevel = 4});
    open();
    player.tap(text("Ring_qujinglable"));
    player.tap(refresh);
    player.until(format(text("Ring_tipShuaXin"), 5));
    tell(dailyLimit(GEnum::EFunctionConfig::PlayerRefeshEscort, 0, 1)); // of the last change, on a slow line
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Ring_tipShuaXin"), 10));
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Ring_crrTilteName"), text("Ring_name", 2)));
    player.tap(refresh); // as it appears, and without a question now
    player.wait(0.5);
    EXPECT_EQ(player.sent(kEscortRefreshID).size(), 1);

    player.server.answer(kEscortRefreshID, [](auto&) { return Replies{}; }); // it gets lost
    player.tap(refresh);
    tell(Reply(kEscortQueryShiZheID).u8(next)); // which was asked for when the dialog opened
    player.tap(refresh);
    player.wait(0.5);
    EXPECT_EQ(player.sent(kEscortRefreshID).size(), 2);
    player.tap(CLOSE);
    player.tap(text("Ring_qujinglable")); // the next dialog waits, too
    player.until(text("IDS_NO_ANSWER"), 35);
    untilNoticesPass();
    player.server.answer(kEscortRefreshID, answer);
    player.tap(refresh);
    player.until(format(text("Ring_crrTilteName"), text("Ring_name", 3)));

    playerInfo::setLongBi(199);
    player.tap(text("Ring_butZhaoHuan"));
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Common_tipLongBiNoEnough"));
    untilNoticesPass();
    playerInfo::setLongBi(200);
    player.tap(text("Ring_butZhaoHuan"));
    player.until(format(text("Ring_tipZhaoHuanPellamo"), 200));
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Ring_crrTilteName"), text("Ring_name", 5)));
    player.save("escort-best");
    player.tap(refresh);
    player.tap(text("Ring_butZhaoHuan"));
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
    EXPECT_EQ(player.sent(kEscortRefreshID).size(), 3);
    EXPECT_EQ(player.sent(kEscortZhaoHuanPellamID).size(), 1);
}

// He has kept a good one since yesterday, and the server is slow to say so.
TEST_F(Convoys, AGradeThatIsToldLateIsNotReplaced) {
    player.server.answer(kEscortQueryShiZheID, [](auto&) { return Replies{}; });
    open();
    int64_t kept = 4;
    for (const bool isAsked : {true, false}) {
        setAsksFirst("Ring_ShuaXin", isAsked);
        player.tap(text("Ring_qujinglable"));
        player.tap(text("Ring_butShuaXin"));
        player.until(format(text("Ring_tipShuaXin"), 5));
        tell(Reply(kEscortQueryShiZheID).u8(kept));
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.3);
        EXPECT_TRUE(player.sent(kEscortRefreshID).empty());
        EXPECT_TRUE(player.sees(format(text("Ring_crrTilteName"), text("Ring_name", kept--))));
        player.tap(CLOSE);
    }
}

TEST_F(Convoys, InspirationIsForVips) {
    open();
    player.tap(text("Ring_qujinglable"));
    EXPECT_FALSE(player.sees(text("Ring_butZhaoHuan")));
    player.tap(text("Ring_butGuWu"));
    player.until(text("CompoundWindow_VIPLevelBuZu"));
    untilNoticesPass();
    playerInfo::setVipInfo({.vipLevel = 4});
    player.tap(text("Ring_butGuWu"));
    player.tap(text("IDS_CONFIRM"));
    player.until("+10%");
    tell(Reply(kInspireID).u8(0).u8(0).u8(90)); // it has failed
    EXPECT_TRUE(player.sees(text("battle_tipWuGu0")));
    tell(Reply(kInspireID).u8(2).u8(1).u8(70)); // another activity's
    EXPECT_TRUE(player.sees("+10%"));
}

// --- The queen

TEST_F(Convoys, TheQueenComesOnceThePoolIsFull) {
    open();
    player.tap(POOL);
    player.until("300/500");
    const struct {
        std::string button, amount;
    } taps[] = {{text("Ring_To_Reduce"), "0"}, {text("IDS_JIA_HAO"), "100"},    {text("IDS_JIA_HAO"), "200"},
                {text("IDS_JIA_HAO"), "200"},  {text("Ring_To_Reduce"), "100"}, {text("Ring_To_MAX_Btn"), "200"}};
    player.tap(text("IDS_CONFIRM")); // nothing is chosen
    for (const auto& [button, amount] : taps) {
        player.tap(button);
        EXPECT_EQ(chosenAmount(), amount) << button;
    }
    player.save("escort-pool");
    playerInfo::setLongBi(199);
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Common_tipLongBiNoEnough"));
    untilNoticesPass();
    playerInfo::setLongBi(960);
    EXPECT_TRUE(player.sent(kEscortZhaoHuanBuddhaID).empty());

    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Ring_Consumption_Tip"), 200, 200));
    player.tap(Target(text("IDS_CONFIRM")).beside(text("IDS_CANCEL")));
    player.until(text("Ring_Contribution_Success"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("500/500"));
    EXPECT_TRUE(player.sees("29:5"));
    player.save("escort-paid");
    player.tap(CLOSE);
    player.until(QUEEN);
    EXPECT_FALSE(player.sees(POOL));
    EXPECT_EQ(escortScene::getCallToQueen(), 1);
    player.save("escort-queen");
    player.tap(text("Ring_qujinglable"));
    player.tap(text("Ring_KaiShiQuJing"));
    player.until(picture("butHuSongS1_upSkin.png"));

    engine::clock::setDeviceTime(engine::clock::deviceTime() + 30 * MINUTE);
    player.wait(1.1); // nobody says that she leaves
    EXPECT_TRUE(player.sees(POOL));
    EXPECT_FALSE(player.sees(QUEEN));
    tellAll(localserver::roadMoment());
    EXPECT_THAT(openMail(), HasSubstr("72000 emas dan 75 prestij")) << "she has blessed it on its way";
    tell(Reply(kEscortBeBuddhaID).u8(0).text("").u32(0));
    EXPECT_EQ(escortScene::getCallToQueen(), 0);
}

TEST_F(Convoys, OthersSummonTheQueenToo) {
    open();
    EXPECT_TRUE(player.sees(POOL));
    road.pool = escortData::FULL_POOL;
    road.queenLeaves = now() + 30 * MINUTE;
    tell(Reply(kEscortBeBuddhaID).u8(1).text("Awang").u32(road.queenLeaves));
    EXPECT_TRUE(player.sees(QUEEN));
}

// Who was not connected when she left finds it out on the road.
TEST_F(Convoys, NobodyIsCalledToAQueenWhoseAbsenceHeHasSeen) {
    tell(Reply(kEscortBeBuddhaID).u8(1).text("Awang").u32(now() + 30 * MINUTE));
    EXPECT_TRUE(menuStatus::helperFlashes());
    open();
    player.until(POOL);
    EXPECT_EQ(escortScene::getCallToQueen(), 0) << "the next convoy was promised more";
    EXPECT_FALSE(menuStatus::helperFlashes());
}

TEST_F(Convoys, APaymentIsChosenAfresh) {
    open();
    player.tap(POOL);
    player.until("300/500");
    player.server.answer(kEscortContributionID, [](auto&) { return localserver::Replies{}; }); // on a slow line
    player.tap(text("IDS_JIA_HAO"));
    ASSERT_EQ(chosenAmount(), "100");
    player.tap(text("IDS_CONFIRM"));
    player.tap(Target(text("IDS_CONFIRM")).beside(text("IDS_CANCEL")));
    player.until(text("Ring_Contribution_Success"));
    EXPECT_EQ(chosenAmount(), "0");
}

TEST_F(Convoys, ThePoolTakesNoMoreThanItHasRoomFor) {
    road.pool = 450;
    escortScene::pushScene(true); // as a link in the chat does
    player.until("450/500");
    player.tap(text("IDS_JIA_HAO"));
    EXPECT_EQ(chosenAmount(), "50");
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("Ring_Consumption_Tip"), 50, 50));
    tell(Reply(kEscortContributionID).u32(500).u32(now() + 3 * 60 * MINUTE).u8(0)); // somebody else was quicker
    EXPECT_FALSE(player.sees(format(text("Ring_Consumption_Tip"), 50, 50)));
    EXPECT_TRUE(player.sees("59:59"));
    tell(Reply(kEscortZhaoHuanBuddhaID).u8(1));
    EXPECT_TRUE(player.sees(text("Ring_SummonFailure")));
    EXPECT_TRUE(player.sent(kEscortZhaoHuanBuddhaID).empty());
}

// --- The rules

TEST(ConvoyRules, TheLootShrinksWithTheDistanceInLevels) {
    const struct {
        int64_t robber, owner, gold, prestige;
    } cases[] = {{40, 43, 68800, 40}, {43, 40, 64000, 40}, {44, 40, 56000, 36}, {47, 40, 48000, 32},
                 {51, 40, 40000, 28}, {56, 40, 32000, 24}, {59, 40, 32000, 24}, {60, 40, 0, 0}};
    for (const auto& [robber, owner, gold, prestige] : cases) {
        const auto loot = escortData::getLoot(3, owner, robber);
        EXPECT_EQ(loot.gold, gold) << robber << " robs " << owner;
        EXPECT_EQ(loot.prestige, prestige) << robber << " robs " << owner;
    }
    EXPECT_EQ(escortData::getLoot(6, 40, 40).gold, 0);
}

TEST(ConvoyRules, WeekendsEarnTwiceAsMuchForHalfThePrice) {
    constexpr int64_t FRIDAY = 1'400'241'600, DAY = 86400; // at noon
    const escortData::Grade grade{.money = 300, .shengwang = 20};
    const struct {
        int64_t time, gold, prestige, price;
    } cases[] = {{FRIDAY, 3000, 20, 200},
                 {FRIDAY + DAY, 6000, 40, 100},
                 {FRIDAY + 2 * DAY, 6000, 40, 100},
                 {FRIDAY + 3 * DAY, 3000, 20, 200}};
    for (const auto& [time, gold, prestige, price] : cases) {
        engine::clock::setDeviceTime(static_cast<double>(time));
        EXPECT_EQ(escortData::getReward(grade, 10).gold, gold);
        EXPECT_EQ(escortData::getReward(grade, 10).prestige, prestige);
        EXPECT_EQ(escortData::getPellamGold(), price);
    }
}

} // namespace
