// The guild's card game, its shrine, and the sealing of the fiend, each played in its window.
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/findDragonDlg.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/sacrificeDlg.h"
#include "client/guilds/guild/sealFiendDlg.h"
#include "engine/files.h"
#include "localserver/answers/guildActivities.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::guildActivities, localserver::Reply, localserver::Replies;

namespace {

class GuildActivities : public InCity {
  protected:
    void setVip(int64_t level) { tell(Reply(kLookPlayerVIPInfoID).u8(level).u32(0).u32(0)); }
    std::string summary(int64_t others, int64_t dragons, int64_t points, int64_t left) {
        return format(text("Xunlongduobao_TongJiAlert"), others, dragons, points, left);
    }
    void untilNoticesPass() { player.wait(2.5); }
};

// --- Cards

TEST_F(GuildActivities, DrawsSixCardsAndCountsItsDragons) {
    struct {
        std::vector<int64_t> cards;
        int64_t dragons, points;
    } const cases[] = {{{1, 2, 3, 4, 5, 6}, 0, 1}, {{0, 1, 0, 8, 0, 2}, 3, 30}, {{0, 0, 0, 0, 0, 0}, 6, 360}};
    findDragonScene::pushScene();
    player.wait(1.5);
    player.save("findDragon");
    for (const auto& c : cases) {
        player.server.answer(PID_RAIDER_2222, [&](auto&) {
            Reply reply(PID_RAIDER_2222);
            for (int64_t card : c.cards)
                reply.u8(card);
            return reply;
        });
        player.tap(text("WORLD_FIND_DRAGON_btn2"));
        player.wait(1.5);
        player.save("findDragonDrawn");
        EXPECT_EQ(player.count(picture("worldFindDragon/1.png")), c.dragons);
        player.until(summary(6 - c.dragons, c.dragons, c.points, 6));
        player.tap(text("IDS_CONFIRM"));
        player.wait(1.5);
        EXPECT_FALSE(player.sees(picture("worldFindDragon/2.png"))) << "dealt afresh";
    }
    EXPECT_EQ(player.sent(PID_RAIDER_2222).size(), 3);
}

TEST_F(GuildActivities, DrawsAgainWhenTheCardsWereLost) {
    player.server.answer(PID_RAIDER_2222, [](auto&) { return localserver::Replies{}; });
    findDragonScene::pushScene();
    for (size_t tries : {1, 2}) {
        player.tap(text("WORLD_FIND_DRAGON_btn2"));
        player.until(text("IDS_NO_ANSWER"), 35);
        player.wait(2.5);
        EXPECT_EQ(player.sent(PID_RAIDER_2222).size(), tries);
    }
}

TEST_F(GuildActivities, PlaysAllGamesAtOnceFromVipTwoOn) {
    setVip(1);
    findDragonScene::pushScene();
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("WORLD_FIND_DRAGON_btn1")));
    findDragonScene::popScene();

    setVip(2);
    player.server.answer(PID_RAIDER_2225, [](auto&) {
        return Reply(PID_RAIDER_2225).u8(1).u8(2).u8(5).u8(1).u32(5).u8(1).u8(2).u8(4).u32(90).u8(0);
    });
    findDragonScene::pushScene();
    player.tap(text("WORLD_FIND_DRAGON_btn1"));
    player.until(summary(7, 5, 95, 0));
    player.tap(text("IDS_CONFIRM"));

    player.server.answer(PID_RAIDER_2225, [](auto&) { return Reply(PID_RAIDER_2225).u8(0); });
    player.tap(text("WORLD_FIND_DRAGON_btn1"));
    player.until(text("FIND_DRAGON_ONE_KEY_FIND_DRAGON_FAILED_MSG"));
    untilNoticesPass();

    tell(localserver::dailyLimit(GEnum::EFunctionConfig::DuoBaoQiBing, 0, 6));
    player.tap(text("WORLD_FIND_DRAGON_btn1"));
    player.until(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    EXPECT_EQ(player.sent(PID_RAIDER_2225).size(), 2);
}

TEST_F(GuildActivities, RanksByPointsAndThenByContribution) {
    player.server.answer(PID_RAIDER_2220, [](auto&) {
        Reply reply(PID_RAIDER_2220);
        reply.u8(4).text("Ketiga").u32(30).u32(1).text("Tiada").u32(0).u32(99);
        return reply.text("Pertama").u32(90).u32(0).text("Kedua").u32(30).u32(2);
    });
    findDragonScene::pushScene();
    player.wait(0.5);
    player.tap(text("Xunlongduobao_Ranking"));
    player.wait(0.5);
    player.save("findDragonRanks");
    const auto seen = player.texts();
    const auto place = [&](const char* name) { return std::ranges::find(seen, name) - seen.begin(); };
    EXPECT_LT(place("Pertama"), place("Kedua"));
    EXPECT_LT(place("Kedua"), place("Ketiga"));
    EXPECT_FALSE(player.sees("Tiada"));
}

TEST_F(GuildActivities, LeadBackToTheGuildWhenOpenedFromThere) {
    findDragonScene::pushScene(true);
    player.wait(1.5);
    player.tap(text("WORLD_FIND_DRAGON_btn2"));
    player.wait(0.5); // the cards are being drawn
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_TRUE(guildScene::enterSceneState());
    guildScene::popScene();
    player.wait(3);
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM"))) << "no summary of a game that was left";

    sealFiendScene::pushScene();
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(guildScene::enterSceneState());
}

// --- The shrine

TEST_F(GuildActivities, OffersWhatVipLevelAndDayAllow) {
    struct {
        int64_t vip;
        bool hasOffered;
        std::vector<int64_t> kinds;
    } const cases[] = {{0, false, {0}}, {1, false, {0, 1}}, {2, false, {0, 1, 2}}, {2, true, {}}};
    player.server.answer(PID_SACRIFICE_2231, [](auto&) { return Reply(PID_SACRIFICE_2231).u8(0); });
    size_t before = 0;
    for (const auto& c : cases) {
        guildActivities.shrine.hasOffered = c.hasOffered;
        setVip(c.vip);
        sacrificeScene::pushScene();
        player.until("4930/16000");
        for (const char* flower : {"white_rose.png", "blue_rose.png", "red_rose.png"}) {
            player.tap(Target(text("MyClan_Shrine_btn")).beside(picture(flower)));
            player.wait(2.5); // until the notice has passed
        }
        std::vector<int64_t> kinds;
        for (BuffPacket request : player.sent(PID_SACRIFICE_2231))
            kinds.push_back(request.ReadUInt8());
        EXPECT_EQ(std::vector(kinds.begin() + before, kinds.end()), c.kinds) << "VIP " << c.vip;
        before = kinds.size();
        sacrificeScene::popScene();
    }
}

TEST_F(GuildActivities, TellWhatAnOfferingBrings) {
    setVip(1);
    sacrificeScene::pushScene();
    player.until("4930/16000");
    player.save("shrine");
    player.tap({540, 322}); // the third stand
    player.until(format(text("MyClan_noVipToolTip2"), 2));
    untilNoticesPass();

    const int64_t coins = playerInfo::getLongBi();
    player.tap(Target(text("MyClan_Shrine_btn")).beside(picture("blue_rose.png")));
    player.until("4960/16000");
    player.save("shrineOffered");
    EXPECT_EQ(playerInfo::getLongBi(), coins - 50);
    EXPECT_TRUE(player.sees(format(text("MyClan_Shrine_sxAlert"), text("MyClan_Shrine_type1"), "30", "100", "50")));
}

TEST_F(GuildActivities, NameEachGiverInOneLine) {
    guildActivities.shrine.log = {{.name = "MAHARAJAWANGSAX"}};
    sacrificeScene::pushScene();
    player.until("MAHARAJAWANGSAX: mawar putih");
}

TEST_F(GuildActivities, OffersNothingThatThePlayerCannotPay) {
    setVip(2);
    tell(Reply(kUpdatePlayerDragonCoinID).u32(499));
    sacrificeScene::pushScene();
    player.until("4930/16000");
    player.tap(Target(text("MyClan_Shrine_btn")).beside(text("MyClan_Shrine_tmx")));
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_TRUE(player.sent(PID_SACRIFICE_2231).empty());
}

TEST_F(GuildActivities, OffersNothingWhosePriceIsNoNumber) {
    engine::files::write(engine::files::updatedResources() + "texts/ms/zz.txt", "MyClan_Shrine_type0ml = 5 mata\n");
    GameString::load("ms");
    sacrificeScene::pushScene();
    player.until("4930/16000");
    player.tap(Target(text("MyClan_Shrine_btn")).beside(picture("white_rose.png")));
    player.wait(0.3);
    EXPECT_TRUE(player.sent(PID_SACRIFICE_2231).empty());
}

// --- The fiend

TEST_F(GuildActivities, SealTheFiendWithSeven) {
    sealFiendScene::pushScene();
    player.until("Tok Guru");
    player.save("sealFiend");
    player.tap(text("Common_join"));
    player.until(text("GuildPicsBtn_dare"));
    EXPECT_TRUE(player.sees(format(text("MyClan_sealRestTip"), 4)));

    auto summon = [&] { player.tap(text("GuildPicsBtn_dare")); };
    summon();
    player.tap(text("IDS_CANCEL"));
    EXPECT_TRUE(player.sent(PID_SEALFIEND_2243).empty());
    summon();
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(text("IDS_CONFIRM"));
    player.until(picture("headIco/9999.png"));
    EXPECT_FALSE(asksFirst("FYMS_LongBiZhaoHuanTianShi"));
    player.save("sealFiendSummoned");
    for (int left : {2, 1}) {
        player.wait(0.4);
        summon();
        player.until(format(text("MyClan_sealRestTip"), left));
    }
    player.wait(0.4);
    summon();
    player.until(format(text("MyClan_sealSucess2"), 300));
    player.until(format(text("MyClan_sealRestTip"), 7));
    untilNoticesPass();

    player.tap(text("Common_join")); // the first one leads
    player.until(text("MyClan_sealZd"));
    tell(Reply(PID_SEALFIEND_2244).text("40"));
    EXPECT_TRUE(player.sees(format(text("MyClan_sealSucess"), 40)));
    untilNoticesPass();

    tell(Reply(kUpdatePlayerDragonCoinID).u32(4));
    summon();
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(player.sent(PID_SEALFIEND_2243).size(), 4);
    untilNoticesPass();

    guildActivities.fiend = {.left = 0};
    tell(Reply(PID_SEALFIEND_2241).u8(0));
    tell(localserver::dailyLimit(GEnum::EFunctionConfig::FengYin, 0, 3));
    player.tap(text("Common_join"));
    player.until(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
}

TEST_F(GuildActivities, SummonNobodyWhenTheFiendIsSealedBehindTheQuestion) {
    sealFiendScene::pushScene();
    player.until("Tok Guru");
    player.tap(text("Common_join"));
    player.tap(text("GuildPicsBtn_dare"));
    tell(Reply(PID_SEALFIEND_2241).u8(0)); // all have gone
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_TRUE(player.sent(PID_SEALFIEND_2243).empty());
}

} // namespace
