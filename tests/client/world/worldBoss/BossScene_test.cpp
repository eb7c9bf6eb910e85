// The boss map, played against the local server.
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/menuStatus.h"
#include "client/world/worldBoss/BossScene.h"

#include "base/common/GEnum.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "client/world/worldBoss/packetIds.h"
#include "engine/app.h"
#include "localserver/answers/player.h"
#include "localserver/answers/worldBoss.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::bossFight, localserver::Replies, localserver::Reply;

namespace {

const Target LOST = picture("you-lose_background.png"), SKIP = picture("skipFight.png");
const Target FOR_COINS = picture("lbgw_upSkin.png"), FOR_EXPERIENCE = picture("ylgw_upSkin.png");
const Target REBIRTH = picture("yhcs_upSkin.png");

class BossMap : public InCity {
  protected:
    void enter(int64_t boss = BossScene::MORNING, int64_t startsIn = -10) {
        player.wait(0.5); // the last ones in the city have been announced
        bossFight = localserver::startingBossFight(boss);
        bossFight.start = ServerTime::getServerTime() + startsIn;
        BossScene::replaceScene({boss, "Gergasi Batu"}, boss != BossScene::GUILD);
        player.until(text("IDS_LEVEL_LABEL") + (boss == BossScene::GUILD ? " 50" : " 40"));
    }
    void walkToBoss() { player.tap({1000, 560}); }
    void fight() {
        walkToBoss();
        player.tap(SKIP);
        player.until(LOST);
        player.tap({512, 700});
        player.until(text("BossBattle_butLabRelive"));
    }
    size_t fights() const { return player.sent(PID_WORLDBOSS_ENTERFIGHT).size(); }
    Reply ranking(const std::vector<std::pair<std::string, int64_t>>& rows) {
        Reply reply(PID_WORLDBOSS_BOSSRANKING);
        reply.u8(std::ssize(rows));
        for (const auto& [name, damage] : rows)
            reply.text(name).u32(damage);
        return reply;
    }
    void untilNoticesPass() { player.wait(2.5); }
};

TEST_F(BossMap, WhoHasFoughtWaitsOrPays) {
    enter();
    player.until(text("SystemConfig_labJoinNumTitle") + ":8");
    player.save("boss");
    fight();
    player.save("bossWaiting");
    EXPECT_TRUE(player.sees("1. Wira Malam"));
    walkToBoss();
    player.wait(3);
    EXPECT_EQ(fights(), 1);
    EXPECT_LT(ScenePlayerManager::get_character()->feet().x, 512) << "the chain's place is as far as he gets";

    player.server.answer(PID_WORLDBOSS_REVIVE, [](auto&) { return Replies{}; }); // it refuses a rebirth
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, [](auto&) { return Reply(PID_WORLDBOSS_ENTERFIGHT).u8(25); });
    player.tap(REBIRTH);
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Fight_BossCooldown") + "25");
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, localserver::preparedAnswers().at(PID_WORLDBOSS_ENTERFIGHT));
    untilNoticesPass();

    const int64_t coins = playerInfo::getLongBi();
    player.tap(text("BossBattle_butLabRelive"));
    player.until(format(text("BossBattle_ShiFouHuaFeiLongBiClearFuHuoCD"), 2));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return playerInfo::getLongBi() == coins - 2; });
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("BossBattle_butLabRelive")));
    walkToBoss();
    player.until(SKIP);
}

TEST_F(BossMap, NobodyPassesTheChainBeforeTheBossComes) {
    enter(BossScene::MORNING, 8);
    player.until(text("BossBattle_startTime") + "\n00:07");
    player.save("bossStart");
    walkToBoss();
    player.wait(3);
    EXPECT_EQ(fights(), 0);
    player.until(text("BossBattle_EndTime") + "39:58");
    EXPECT_FALSE(player.sees(picture("effect/101.sam")));
    walkToBoss();
    player.until(SKIP);
}

TEST_F(BossMap, ARefusalIsNotAskedForAgainAtOnce) {
    enter();
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, [](auto&) { return Reply(PID_WORLDBOSS_ENTERFIGHT).u8(12); });
    walkToBoss();
    player.until(text("Fight_BossCooldown") + "12");
    player.wait(10);
    EXPECT_EQ(fights(), 1);
    player.until([&] { return fights() == 2; }, 5);
}

TEST_F(BossMap, ABattleThatNeverComesClosesSoon) {
    enter();
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, [](auto&) { return Reply(PID_WORLDBOSS_ENTERFIGHT).u8(0); });
    walkToBoss();
    player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eFight; });
    player.until(text("Fight_Refused"), 8);
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eBossScene);
}

TEST_F(BossMap, AnAnswerThatGetsLostHoldsNobody) {
    enter();
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, [](auto&) { return Replies{}; });
    walkToBoss();
    player.until([&] { return fights() == 2; }, 20);
}

TEST_F(BossMap, TheGuildsBossHasNoEndToCountDownTo) {
    enter(BossScene::GUILD);
    player.save("bossGuild");
    EXPECT_FALSE(player.sees(text("BossBattle_EndTime")));
    player.server.answer(PID_WORLDBOSS_ENTERFIGHT, [](auto&) { return Reply(PID_WORLDBOSS_ENTERFIGHT).u8(12); });
    walkToBoss();
    player.until([] { return engine::runningScene()->tag() != GEnum::EScene::eBossScene; }); // the battle
}

// Both bosses may be there at once.
TEST_F(BossMap, TheGuildsBossHasIdsOfHisOwn) {
    enter(BossScene::GUILD);
    EXPECT_TRUE(player.sent(PID_WORLDBOSS_ENTERMAP).empty());
    tell(Reply(PID_WORLDBOSS_ENTERFIGHT).u8(12)); // the world's refuses
    EXPECT_FALSE(player.sees(text("Fight_BossCooldown")));
    walkToBoss();
    player.tap(SKIP);
    player.until(LOST);
    player.tap({512, 700});
    player.until(text("BossBattle_butLabRelive"));
    EXPECT_EQ(fights(), 0);
    EXPECT_EQ(player.sent(ofGuildBoss(PID_WORLDBOSS_ENTERFIGHT)).size(), 1);
    for (int rebirth = 0; rebirth < 2; ++rebirth) { // his answer ends the wait for it
        player.tap(REBIRTH);
        player.tap(text("IDS_CONFIRM"));
        player.tap(SKIP);
        player.until(LOST);
        player.tap({512, 700});
        player.until(text("BossBattle_butLabRelive"));
    }
    tell(Reply(PID_WORLDBOSS_REVIVE).u8(5));
    EXPECT_TRUE(player.sees(REBIRTH)) << "he has revived against the other one";
    tell(Reply(ofGuildBoss(PID_WORLDBOSS_REVIVE)).u8(5));
    EXPECT_FALSE(player.sees(REBIRTH));
}

TEST_F(BossMap, TheInspirationEndsWithTheBossAlsoDuringABattle) {
    const Target inspired = picture("buff/4.png");
    tell(Reply(kInspireID).u8(1).u8(1).u8(40));
    ASSERT_TRUE(player.sees(inspired));
    FightScene::pushScene();
    tell(Reply(PID_WORLDBOSS_END));
    FightScene::popScene();
    player.until([] { return engine::runningScene() == MainScene::getScene(); });
    player.wait(0.3);
    EXPECT_FALSE(player.sees(inspired));
}

TEST_F(BossMap, WalksByItselfOnASlowPhoneToo) {
    enter();
    player.tap(text("BossBattle_ckLableAutoBattle"));
    const float start = ScenePlayerManager::get_character()->feet().x;
    for (int i = 0; i < 4; ++i)
        engine::runFrame(0.25, false);
    EXPECT_GT(ScenePlayerManager::get_character()->feet().x, start + 100);
}

TEST_F(BossMap, FightsAndRevivesByItself) {
    enter();
    player.tap(text("BossBattle_ckLableAutoBattle"));
    player.until("Anda mencederakan bos");
    player.save("bossAuto");
    EXPECT_FALSE(player.sees(SKIP));
    untilNoticesPass();
    EXPECT_EQ(fights(), 1);
    player.tap(text("BossBattle_ckLableAutoRelive") + " " + format(text("BossBattle_ckLableAutoReliveDG"), 2));
    player.until([&] { return fights() == 3; }, 20);
    EXPECT_EQ(player.sent(kCancelCDID).size(), 2) << "one for each wait";
}

TEST_F(BossMap, InspirationsArePaidOnceAndAnsweredOrGivenUp) {
    enter();
    player.tap(FOR_COINS);
    player.tap(text("IDS_CONFIRM"));
    player.until(format(text("battle_tipWuGu3Brief"), 10));
    untilNoticesPass();
    tell(Reply(kInspireID).u8(2).u8(1).u8(40)); // of the faction battle
    EXPECT_TRUE(player.sees(format(text("battle_tipWuGu3Brief"), 10)));

    player.server.answer(kInspireID, [](auto&) { return Replies{}; });
    EXPECT_TRUE(player.sees("(200 ilham)")) << "what is paid unasked has its price beside it";
    player.tap(FOR_EXPERIENCE);
    player.until([&] { return player.sent(kInspireID).size() == 2; });
    EXPECT_FALSE(player.sees(FOR_COINS) || player.sees(FOR_EXPERIENCE)) << "until it is answered";
    const size_t walks = player.sent(kCSPlayerMoveID).size();
    player.tap(picture("ylgw_disabledSkin.png"));
    EXPECT_EQ(player.sent(kCSPlayerMoveID).size(), walks) << "it is not the ground that he has tapped";
    tell(Reply(kInspireID).u8(1).u8(0).u8(0));
    EXPECT_TRUE(player.sees(text("battle_tipWuGu0")));
    EXPECT_TRUE(player.sees(format(text("battle_tipWuGu3Brief"), 10))) << "a failure takes nothing";
    player.tap(FOR_EXPERIENCE);
    player.wait(11);
    player.tap(FOR_EXPERIENCE); // the answer got lost
    tell(Reply(kInspireID).u8(1).u8(1).u8(100));
    EXPECT_FALSE(player.sees(FOR_COINS));
    EXPECT_FALSE(player.sees(FOR_EXPERIENCE));
}

TEST_F(BossMap, OffersWhatAVipLevelOpensAlsoToWhoReachesItThere) {
    tell(Reply(kLookPlayerVIPInfoID).u8(2).u32(0).u32(100));
    enter();
    EXPECT_FALSE(player.sees(FOR_COINS) || player.sees(REBIRTH));
    tell(Reply(kLookPlayerVIPInfoID).u8(3).u32(0).u32(100));
    EXPECT_TRUE(player.sees(FOR_COINS) && player.sees(REBIRTH));
}

TEST_F(BossMap, ARebirthLeadsStraightIntoTheNextBattle) {
    enter();
    player.tap(REBIRTH);
    player.until("tidak perlu lahir semula");
    EXPECT_FALSE(player.sees(format(text("Common_yhcs"), 10)));
    untilNoticesPass();
    fight();
    player.tap(REBIRTH);
    player.until(format(text("Common_yhcs"), 10));
    const int64_t coins = playerInfo::getLongBi();
    player.tap(text("IDS_CONFIRM"));
    player.tap(SKIP);
    EXPECT_EQ(playerInfo::getLongBi(), coins - 10);
    player.tap(LOST);
    player.until(text("BossBattle_butLabRelive"));

    player.server.answer(PID_WORLDBOSS_ENTERMAP, [](auto&) { return Reply(PID_WORLDBOSS_ENTERMAP).u16(9999); });
    BossScene::replaceScene({BossScene::MORNING, "Gergasi Batu"}); // he has left, and comes back
    player.tap(REBIRTH);
    player.until(format(text("Common_yhcs"), 20));
    player.tap(text("IDS_CANCEL"));

    player.server.answer(kCancelCDID, [](auto&) { return Replies{}; }); // on a slow line
    player.tap(text("BossBattle_butLabRelive"));
    player.tap(text("IDS_CONFIRM"));
    player.tap(REBIRTH);
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_EQ(player.sent(PID_WORLDBOSS_REVIVE).size(), 1) << "this revival is paid for already";

    tell(Reply(PID_WORLDBOSS_REVIVE).u8(5));
    EXPECT_FALSE(player.sees(REBIRTH));
}

TEST_F(BossMap, TheEndIsToldAfterTheBattleAndLeadsHome) {
    enter();
    player.tap(text("BossBattle_ckLableAutoRelive") + " " + format(text("BossBattle_ckLableAutoReliveDG"), 2));
    bossFight.hp = 1; // the player strikes the last blow
    const int64_t gold = playerInfo::getCopperCoin();
    walkToBoss();
    player.until(SKIP);
    player.wait(2);
    EXPECT_FALSE(player.sees(text("ClanBossBattle_tipBeForBattleOver")));
    player.tap(SKIP);
    player.until(picture("battle/win.png"));
    player.tap({512, 700});
    player.until(text("ClanBossBattle_tipBeForBattleOver"));
    player.save("bossEnd");
    EXPECT_TRUE(player.sent(kCancelCDID).empty()) << "nobody has to revive any more";
    player.tap(text("IDS_CONFIRM"));
    player.until([] { return MainScene::getScene() != nullptr; });
    EXPECT_EQ(playerInfo::getx(), INIT_PLAYERX);
    EXPECT_TRUE(localserver::purse.awards & 0b10);
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 20000);
}

// Who was not connected when all were told finds it out on the map.
TEST_F(BossMap, NobodyIsCalledToABossWhoseEndHeHasSeen) {
    tell(Reply(kStartActivityID).u8(0));
    enter();
    EXPECT_TRUE(menuStatus::helperFlashes());
    tell(Reply(PID_WORLDBOSS_END));
    player.tap(text("IDS_CONFIRM"));
    player.until([] { return MainScene::getScene() != nullptr; });
    EXPECT_FALSE(dailyDlg::today().morningBoss);
    EXPECT_FALSE(menuStatus::helperFlashes());
}

TEST_F(BossMap, OffersNoRevivalOnceHeIsGone) {
    const Target question = format(text("BossBattle_ShiFouHuaFeiLongBiClearFuHuoCD"), 2);
    enter();
    fight();
    player.tap(text("BossBattle_butLabRelive"));
    player.until(question);
    tell(Reply(PID_WORLDBOSS_END));
    EXPECT_FALSE(player.sees(question) || player.sees(text("BossBattle_butLabRelive")));
}

TEST_F(BossMap, SellsNoInspirationOnceHeIsGone) {
    const Target question = format(text("Common_lbgw"), 20);
    enter();
    player.tap(FOR_COINS);
    player.until(question);
    tell(Reply(PID_WORLDBOSS_END));
    if (player.sees(question))
        player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_TRUE(player.sent(kInspireID).empty());
    EXPECT_FALSE(player.sees(FOR_COINS) || player.sees(FOR_EXPERIENCE));
}

TEST_F(BossMap, ComesBackAfterALostConnectionAsLongAsThereIsABoss) {
    enter();
    tell(Reply(kStartActivityID).u8(0));
    const auto entries = [&] { return player.sent(PID_WORLDBOSS_ENTERMAP).size(); };
    const auto walks = [&] { return player.sent(kCSPlayerMoveID).size(); };
    const size_t before = entries(), walksBefore = walks();
    tell(Reply(kResetConnectionID).u8(1));
    EXPECT_EQ(entries(), before + 1);
    EXPECT_EQ(walks(), walksBefore) << "he stays where he has walked meanwhile";
    player.wait(1.5);
    EXPECT_FALSE(player.sees(text("ClanBossBattle_tipBeForBattleOver")));
    EXPECT_EQ(player.count("Wira Malam"), 1);

    player.server.answer(PID_WORLDBOSS_ENTERMAP, [](auto&) { return Replies{}; }); // the others have left
    tell(Reply(kResetConnectionID).u8(1));
    EXPECT_EQ(ScenePlayerManager::getCurScenePlayerCount(), 1);
}

TEST_F(BossMap, RanksTenByDamage) {
    enter();
    const auto boss = [](int64_t hp) { return Reply(PID_WORLDBOSS_BOSSINFO).u32(hp).u32(hp).u16(40).u32(0); };
    tell(boss(1200000));
    std::vector<std::pair<std::string, int64_t>> all;
    for (int64_t i = 1; i <= 11; ++i)
        all.emplace_back("Pahlawan-" + std::to_string(i), i * 12000);
    tell(ranking(all));
    player.save("bossRanks");
    EXPECT_TRUE(player.sees("1. Pahlawan-11    132000 (11.00%)"));
    EXPECT_FALSE(player.sees("Pahlawan-1 "));
    tell(ranking({{"Pahlawan-1", 600000}, {"Pahlawan-2", 900000}}));
    EXPECT_TRUE(player.sees("1. Pahlawan-1    600000 (50.00%)"));
    tell(boss(0));
    EXPECT_TRUE(player.sees("600000 (0.00%)"));
}

} // namespace
