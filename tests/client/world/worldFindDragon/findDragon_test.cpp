// The dragon card game, played in the city against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "client/battle/fight/FightScene.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonData.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"
#include "localserver/answers/dragonCards.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::dragonCards, localserver::Reply;
using Cards = CardTable::Cards;

namespace {

const Target DRAW = "Cari naga", ALL = "Cari segera", CONFIRM = "Sahkan", LUCK = "Ubah tuah", PAID_LUCK = "Paksa tuah";
const Target CLOSE = picture("btnClose_upSkin.png"), SMALL_CLOSE = picture("smallClose_downSkip.png");
const Target TITLE = picture("worldFindDragon/title.png");

Target face(int64_t card) { return picture("worldFindDragon/" + std::to_string(card + 1) + ".png"); }
Cards cardsWith(int64_t dragons) {
    Cards cards;
    cards.fill(5);
    std::fill_n(cards.begin(), dragons, CardTable::DRAGON);
    return cards;
}

class FindDragon : public InCity {
  protected:
    void open() {
        wFindDragonScene::pushScene();
        player.wait(1.7); // until the cards are dealt
    }
    void askAgain() { // as a login does
        FindDragonRequestHandler::SendLookCardStatusPacket();
        player.wait(0.2);
    }
    void openBeforeTheLastFreeChange() { // the next ones are paid for without a question
        dragonCards.batch = {{.cards = cardsWith(0)}};
        dragonCards.changes = 1;
        askAgain();
        open();
        setAsksFirst("XunlongDBWorld_UseGoldReverse", false);
    }
    size_t draws() const { return player.sent(kFlipOneTimesID).size(); }
    size_t changes() const { return player.sent(kResetOneTimesID).size(); }
};

TEST_F(FindDragon, ADrawIsPaidForOnceItIsConfirmed) {
    open();
    player.save("dragonCards");
    player.tap(DRAW);
    player.until(CONFIRM);
    player.save("dragonCards-drawn");
    const Cards cards = dragonCards.single->cards;
    const int64_t dragons = std::ranges::count(cards, CardTable::DRAGON), gold = playerInfo::getCopperCoin();
    EXPECT_EQ(player.count(face(CardTable::DRAGON)), dragons);
    EXPECT_TRUE(player.sees(format("Kad lain: %d    Kad naga: %d", 6 - dragons, dragons)));
    player.tap(CONFIRM);
    player.wait(0.5);
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + wFindDragonData::rewardOf(dragons).gold);
    EXPECT_FALSE(player.sees(face(CardTable::DRAGON))) << "dealt afresh";
    EXPECT_TRUE(player.sees("Baki carian hari ini: 2"));
}

TEST_F(FindDragon, ChangesTheLuckOfTheOtherCardsOnly) {
    dragonCards.single = {.cards = {0, 3, 0, 5, 1, 0}};
    dragonCards.changes = 1;
    askAgain();
    open();
    player.until(LUCK); // what waits is shown without a request
    EXPECT_EQ(draws(), 0);
    player.tap(LUCK);
    player.wait(1);
    EXPECT_EQ(player.count(face(CardTable::DRAGON)), 3);
    EXPECT_FALSE(player.sees(face(3)) || player.sees(face(5)) || player.sees(face(1)));
    player.tap(CLOSE); // dead meanwhile
    player.until(CONFIRM);
    EXPECT_EQ(player.count(face(CardTable::DRAGON)), std::ranges::count(dragonCards.single->cards, CardTable::DRAGON));
    EXPECT_EQ(changes(), 1);
}

TEST_F(FindDragon, AsksBeforeLuckCostsDragonCoins) {
    dragonCards.single = {.cards = cardsWith(1), .changes = 3};
    dragonCards.changes = 0;
    askAgain();
    open();
    const std::string question = format(text("WORLD_FIND_DRAGON_RefreshCard"), 25);
    player.tap(PAID_LUCK);
    player.until(question);
    player.tap("Batal");
    EXPECT_TRUE(player.sees(CONFIRM));
    tell(Reply(kUpdatePlayerDragonCoinID).u32(24));
    setAsksFirst("XunlongDBWorld_UseGoldReverse", false);
    player.tap(PAID_LUCK);
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(changes(), 0);
    player.wait(2.5);
    tell(Reply(kUpdatePlayerDragonCoinID).u32(25));
    player.tap(PAID_LUCK);
    player.wait(0.5);
    EXPECT_EQ(changes(), 1);
}

TEST_F(FindDragon, NothingButAConfirmationFollowsSixDragons) {
    dragonCards.single = {.cards = cardsWith(6)};
    askAgain();
    open();
    player.until("Emas: 143000");
    EXPECT_FALSE(player.sees(LUCK));
    EXPECT_TRUE(player.sees(CONFIRM));
}

TEST_F(FindDragon, ALostAnswerLetsThePlayerGoOn) {
    player.server.answer(kFlipOneTimesID, [](auto&) { return localserver::Replies{}; });
    open();
    player.tap(DRAW);
    player.wait(1);
    player.tap(DRAW);
    EXPECT_EQ(draws(), 1);
    player.until(text("IDS_NO_ANSWER"), 35);
    player.wait(2.5);
    dragonCards.single = {.cards = cardsWith(2)};
    askAgain(); // it comes after all
    player.tap(DRAW);
    player.until(CONFIRM);
    EXPECT_EQ(draws(), 1);
    player.tap(CONFIRM);
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees(TITLE));
}

TEST_F(FindDragon, ABatchWaitsUntilItIsConfirmed) {
    for (int64_t dragons : {2, 6, 0, 3, 1})
        dragonCards.batch.push_back({.cards = cardsWith(dragons)});
    dragonCards.draws = 0;
    dragonCards.changes = 1;
    askAgain();
    open();
    // At level 2: 5500 + 143000 + 220 + 11000 + 1430, and 21 + 3.
    player.until("Jumlah: emas 161150, mata 24, pengalaman 220");
    player.save("dragonCards-batch");
    player.tap(Target(LUCK).beside("Carian 2:")); // six dragons can't be better
    EXPECT_EQ(changes(), 0);

    player.tap(SMALL_CLOSE);
    EXPECT_FALSE(player.sees("Jumlah"));
    player.tap(DRAW); // none is left
    player.tap(ALL);
    player.until("Jumlah");
    EXPECT_EQ(draws(), 0);

    player.tap(Target(LUCK).beside("Carian 3:"));
    player.until(PAID_LUCK);
    EXPECT_FALSE(player.sees(LUCK));
    auto change = player.sent(kResetOneTimesID).at(0);
    EXPECT_EQ(change.ReadUInt8(), 1);
    EXPECT_EQ(change.ReadUInt8(), 2);
    player.wait(0.5); // until the waiting wheel has gone, and a double tap is over
    player.tap(Target(PAID_LUCK).beside("Carian 3:"));
    player.until(format(text("WORLD_FIND_DRAGON_RefreshCard"), 15));
    player.tap("Batal");

    player.tap(CONFIRM);
    player.wait(0.5);
    EXPECT_TRUE(dragonCards.batch.empty());
    player.tap(ALL); // dead now
    player.wait(0.5);
    EXPECT_EQ(draws(), 0);
}

TEST_F(FindDragon, ADoubleTapOnTheLastFreeChangePaysForNone) {
    openBeforeTheLastFreeChange();
    player.doubleTap(LUCK);
    player.until(PAID_LUCK);
    EXPECT_EQ(changes(), 1);
}

// Whether the next change is free, and what it costs, may be told a little after the cards.
TEST_F(FindDragon, ChangesLuckAgainOnlyOnceThePriceIsKnown) {
    openBeforeTheLastFreeChange();
    for (const auto& [button, price] :
         {std::pair{LUCK, kPlayerAbilityID}, std::pair{PAID_LUCK, kChangeLuckUseTimesID}}) {
        localserver::Replies late;
        player.server.answer(kResetOneTimesID, [&](auto& asked) {
            localserver::Replies now;
            for (const Reply& reply : localserver::preparedAnswers().at(kResetOneTimesID)(asked))
                (reply.packet().GetPacketID() == price ? late : now).push_back(reply);
            return now;
        });
        player.server.forgetReceived();
        for (int i = 0; i < 2; ++i) {
            player.tap(button);
            player.wait(0.5);
        }
        EXPECT_EQ(changes(), 1);
        for (const Reply& packet : late)
            player.server.push(packet);
        player.wait(0.5);
    }
}

TEST_F(FindDragon, ChangedLuckIsSeenHoweverLateItComes) {
    dragonCards.batch = {{.cards = cardsWith(0)}};
    askAgain();
    open();
    player.server.answer(kResetOneTimesID, [](auto&) { return localserver::Replies{}; });
    player.tap(LUCK);
    player.until(text("IDS_NO_ANSWER"), 35);
    dragonCards.batch = {{.cards = cardsWith(5)}};
    askAgain(); // the answer
    EXPECT_TRUE(player.sees("Carian 1: 5 naga"));
}

TEST_F(FindDragon, TheDaysLastDrawsStayWithinReach) {
    open();
    player.tap(ALL);
    player.until("Jumlah");
    player.tap(SMALL_CLOSE);
    player.tap(ALL);
    player.until("Jumlah");
    EXPECT_EQ(draws(), 1);
}

TEST_F(FindDragon, NoBatchOpensOverABattle) {
    player.server.answer(kFlipOneTimesID, [](auto&) { return localserver::Replies{}; });
    open();
    player.tap(ALL);
    FightScene::pushScene({}, 1102);
    dragonCards.draws = 0;
    dragonCards.batch = {{.cards = cardsWith(2)}};
    askAgain(); // the answer
    EXPECT_FALSE(player.sees("Jumlah"));
    FightScene::execErrorBack("");
    player.until(TITLE);
    player.tap(ALL);
    player.until("Jumlah");
}

TEST_F(FindDragon, ABatchWithMoreDragonsThanCardsIsDropped) {
    tell(Reply(kUpdateCardID).u8(9).u8(9).u8(9).u8(9).u8(9).u8(9).u8(1).u8(7));
    EXPECT_EQ(player.takeErrors().size(), 1);
    EXPECT_TRUE(wFindDragonData::getCardData().infoTab.empty());
}

TEST(FindDragonReward, GrowsWithTheLevel) {
    const struct {
        int64_t dragons, level, gold, points, experience;
    } cases[] = {{3, 6, 15000, 5, 30}, {0, 1, 200, 0, 0}, {6, 10, 247000, 36, 190}, {4, 2, 16500, 8, 70}};
    for (const auto& c : cases) {
        const auto reward = wFindDragonData::rewardOf(c.dragons, c.level);
        EXPECT_EQ(reward.gold, c.gold);
        EXPECT_EQ(reward.points, c.points);
        EXPECT_EQ(reward.experience, c.experience);
    }
}

} // namespace
