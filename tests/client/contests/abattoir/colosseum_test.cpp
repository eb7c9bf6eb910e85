// The colosseum, entered from the activities hub against the local server.
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/guilds/guild/guildScene.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/colosseum.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/household.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::colosseum, localserver::Replies, localserver::Reply;

namespace {

const Target TITLE = picture("abattoirTitle.png"), SKIP = picture("skipFight.png"),
             CLOSE = picture("btnClose_upSkin.png");

class ColosseumTest : public InCity {
  protected:
    void open() {
        player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::SignPicsID_14));
        player.until("Aktiviti");
        player.tap("Dunia");
        player.wait(0.2);
        for (int i = 0; i < 5 && !player.sees("Gelanggang"); ++i)
            player.drag({600, 260}, {600, 560});
        player.tap(Target("Lawan").beside("Gelanggang"));
        player.until(TITLE);
    }
    size_t fights() const { return player.sent(kAbattoirFightID).size(); }
    size_t done() const { return player.count(text("ABATTOIR_challenger_success")); }
    void beHeard(int64_t packetId) { player.server.answer(packetId, localserver::preparedAnswers().at(packetId)); }
};

TEST_F(ColosseumTest, EachChampionIsFoughtOnceADay) {
    open();
    player.save("colosseum");
    EXPECT_EQ(player.count(text("DragonLair_Challenge")), 3); // the fourth waits for a higher level
    EXPECT_TRUE(player.sees(format(text("ABATTOIR_unlock"), 30)));
    player.tap(Target(text("DragonLair_Challenge")).beside("Prestij +100"));
    player.tap(SKIP);
    player.until(picture("battle/win.png"));
    player.save("colosseum-won");
    EXPECT_TRUE(player.sees("+3850"));
    player.tap({30, 400});
    player.until(TITLE);
    EXPECT_EQ(playerInfo::getAbattoir(), 3);
    EXPECT_EQ(done(), 1);
    player.tap(text("ABATTOIR_challenger_success"));
    EXPECT_EQ(fights(), 1);

    const int64_t coins = playerInfo::getLongBi();
    player.tap(text("Common_reset"));
    player.tap(text("Common_comfirm"));
    player.until([&] { return done() == 0; });
    EXPECT_EQ(playerInfo::getLongBi(), coins - 50);
    player.tap(text("Common_reset")); // nothing is left to open
    player.tap(Target(text("DragonLair_Challenge")).beside("Prestij +100"));
    player.until(SKIP);
    EXPECT_EQ(player.sent(kAbattoirRefreshID).size(), 1);
}

TEST_F(ColosseumTest, APaidResetCountsAlsoWhenItsAnswerIsLostWithTheLine) {
    tell(Reply(kAbattoirFightOverID).u8(1).u16(1));
    open();
    EXPECT_EQ(done(), 1);
    player.server.answer(kAbattoirRefreshID, [](auto& request) {
        localserver::preparedAnswers().at(kAbattoirRefreshID)(request);
        return Replies{};
    });
    player.tap(text("Common_reset"));
    player.tap(text("Common_comfirm"));
    player.wait(0.3);
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return done() == 0; });
}

TEST_F(ColosseumTest, TheNextChampionComesWithHisLevel) {
    const std::string locked = format(text("ABATTOIR_unlock"), 30);
    open();
    EXPECT_TRUE(player.sees(locked));
    for (const Reply& news : localserver::household.teach(50'000'000)) // as a won fight does
        tell(news);
    EXPECT_FALSE(player.sees(locked));
}

TEST_F(ColosseumTest, ALostOrUnansweredFightLeavesTheNextOneOpen) {
    player.server.answer(kAbattoirFightID, [](auto&) {
        return localserver::battleRecord(
            localserver::fought({.fighters = {3001}, .level = 1}, localserver::ownParty()));
    });
    open();
    player.tap(text("DragonLair_Challenge"));
    player.tap(SKIP);
    player.until(picture("you-lose_background.png"));
    player.tap({30, 400});
    player.until(TITLE);
    player.server.answer(kAbattoirFightID, [](auto&) { return Replies{}; });
    player.tap(text("DragonLair_Challenge"));
    player.until(TITLE, 40);
    player.wait(3);
    beHeard(kAbattoirFightID);
    player.tap(text("DragonLair_Challenge"));
    player.until(SKIP);
}

// As after a lost connection, with which the answer to the last step went.
TEST_F(ColosseumTest, ASweepLeavesOutWhatIsToldToBeDone) {
    tell(Reply(kAbattoirFightOverNumID).u16(3));
    open();
    player.tap(text("Instance_ClearOut"));
    player.until("Ketua Penyamun");
    tell(Reply(kAbattoirFightOverID).u8(1).u16(1));
    EXPECT_FALSE(player.sees("Ketua Penyamun"));
    EXPECT_TRUE(player.sees("Juara Lembah"));
}

TEST_F(ColosseumTest, ASweepAsksForOneStageAfterTheOther) {
    tell(Reply(kAbattoirFightOverNumID).u16(5));
    tell(Reply(kAbattoirFightOverID).u8(2).u16(2).u16(4));
    player.server.answer(kAbattoirFightID, [](auto&) { return Replies{}; }); // the test says when
    auto reward = [&](int64_t exp) { tell(Reply(kAbattoirRewardID).u32(exp).u16(20).u16(50)); };
    open();
    player.tap(text("Instance_ClearOut"));
    player.tap("Mula");
    for (size_t i = 0; i < 3; ++i) {
        ASSERT_EQ(fights(), i + 1);
        auto request = player.sent(kAbattoirFightID)[i];
        EXPECT_EQ(request.ReadUInt16(), 2 * static_cast<int64_t>(i) + 1);
        EXPECT_EQ(request.ReadUInt8(), 1);
        reward(1000 + static_cast<int64_t>(i));
    }
    player.save("colosseum-sweep");
    EXPECT_TRUE(player.sees("Laksamana Besi") && player.sees("+1002"));
    reward(7777); // nobody waits for it
    EXPECT_EQ(fights(), 3);
    EXPECT_FALSE(player.sees("+7777"));
    player.tap(CLOSE);
    player.until(TITLE);

    player.tap(text("Instance_ClearOut"));
    player.tap("Mula");
    player.until(text("IDS_NO_ANSWER"), 40);
    player.wait(2.5);
    player.tap("Mula");
    EXPECT_EQ(fights(), 5);
    player.tap(CLOSE); // in the middle of a step
    player.wait(0.5);
    EXPECT_FALSE(player.sees(TITLE));
}

TEST_F(ColosseumTest, TellsWhatTheGuildDoesForThePlayer) {
    guildScene::pushScene(); // who comes from there
    player.wait(0.5);
    for (const std::string& said : {text("ABATTOIR_encouraged"), text("ABATTOIR_not_encouraged")}) {
        abattoirScene::pushScene();
        player.until(said);
        player.save("colosseum-guild");
        player.tap(CLOSE);
        localserver::guildWorld.own = 0;
    }
}

} // namespace
