// Sweeping a passed instance: one request for each round, and the server's answers in any order.
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/net/NetPacketID.h"
#include "client/battle/fight/packetIds.h"
#include "client/city/mainui/MainScene.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

class InstanceSweep : public InCity {
  protected:
    InstanceSweep() {
        player.server.answer(kSweepCopySceneID, [](native::BuffPacket&) { return Replies{}; }); // the test says when
    }
    void open() {
        MainScene::FindTarger(GEnum::NPCPortalID);
        player.until("Jambatan Usang");
        player.tap(Target(picture("butCleanOut_downSkin.png")).beside("Jambatan Usang"));
        player.until("Mula");
    }
    void chooseRounds(int rounds) { // he finds 6 there
        for (int i = 6; i > rounds; --i)
            player.tap(picture("reduce_upSkin.png"));
    }
    size_t asked() const { return player.sent(kSweepCopySceneID).size(); }

    void tellBattle() { tell(Reply(kFightResultID).u32(145).u32(4).u8(2).u32(6335).u8(2).u32(6335).u8(1).u8(0)); }
    static Reply settlement() {
        return Reply(kInstanceSettlement).u32(290).u32(12).u32(23).u8(4).u8(3).u8(3).u8(0);
    }
    static Reply chest() { return Reply(kOpenCopyChestID).u32(320).u32(0).u32(0).u8(0); }
    void tellSettlement() { tell(settlement()); }
    void tellChest() { tell(chest()); }
};

TEST_F(InstanceSweep, AsksForTheNextRoundOnceTheLastIsTold) {
    open();
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eSweep);
    player.save("sweep-options");
    EXPECT_TRUE(player.sees(text("SWEEP_ACTION_POINT_COST") + " 120")) << "all that he has";
    chooseRounds(2);
    EXPECT_TRUE(player.sees(text("SWEEP_ACTION_POINT_COST") + " 10"));
    player.tap("Mula");
    EXPECT_EQ(asked(), 1U);
    tellBattle();
    EXPECT_TRUE(player.sees("*3")); // two stacks of one item
    tellSettlement();
    EXPECT_EQ(asked(), 1U);
    tellChest();
    EXPECT_EQ(asked(), 2U);

    player.tap(picture("btnClose_upSkin.png")); // not while it runs
    player.tap(text("ClearOut_inBattle"));
    EXPECT_TRUE(player.sees("Berhenti"));
    tellBattle();
    tellChest();
    tellSettlement();
    player.save("sweep-done");
    EXPECT_EQ(asked(), 2U);
    EXPECT_TRUE(player.sees("Mula"));
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eMainScene);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
}

TEST_F(InstanceSweep, TellsTheExperienceThatItBrings) {
    player.server.answer(kSweepCopySceneID, localserver::preparedAnswers().at(kSweepCopySceneID));
    open();
    chooseRounds(1);
    const auto& hero = localserver::household.heroes[1502];
    const int64_t before = hero.exp;
    player.tap("Mula");
    player.until("Ganjaran pengembaraan");
    player.wait(1);
    const std::string label = text("ClearOutWindow_jinYan");
    int64_t told = 0;
    for (const std::string& line : player.texts())
        told += line.starts_with(label) ? std::stoll(line.substr(label.size())) : 0;
    EXPECT_EQ(told, hero.exp - before);
}

TEST_F(InstanceSweep, TellsItsPriceAlsoWhenStaminaComesMeanwhile) {
    tell(Reply(kUpdatePlayerStrengthID).u16(4));
    open();
    tell(Reply(kUpdatePlayerStrengthID).u16(20));
    EXPECT_TRUE(player.sees(text("SWEEP_ACTION_POINT_COST") + " 20"));
    player.tap("Pusingan:");
    EXPECT_TRUE(player.sees(text("SWEEP_ACTION_POINT_COST") + " 5")); // one round is the least
}

TEST_F(InstanceSweep, CountsARoundThatWasStoppedOnlyOnce) {
    open();
    player.tap("Mula");
    tellBattle();
    player.wait(0.2); // a quicker tap is the second half of a double one
    player.tap("Berhenti");
    player.tap("Mula"); // its answers are still to come
    EXPECT_EQ(asked(), 1U);
    tellChest();
    tellSettlement();
    EXPECT_TRUE(player.sees("Ganjaran pengembaraan"));
    EXPECT_EQ(asked(), 1U);
    player.tap("Mula");
    EXPECT_EQ(asked(), 2U);
}

TEST_F(InstanceSweep, CallsNothingSoldThatIsOnlyToBeSoldFromTheNextRoundOn) {
    open();
    player.tap("Mula");
    player.wait(0.4);
    player.tap("Berhenti");
    player.tap("Jual barang");
    tellBattle();
    EXPECT_TRUE(player.sees("*3"));
    EXPECT_FALSE(player.sees("(dijual)"));
}

TEST_F(InstanceSweep, ADoubleTapBeginsWhatItDoesNotStop) {
    open();
    chooseRounds(2);
    player.tapQuickly("Mula");
    EXPECT_TRUE(player.sees("Berhenti"));
    tellSettlement();
    tellChest();
    EXPECT_EQ(asked(), 2U);
    player.wait(0.4);
    tellSettlement();
    tellChest(); // the last round, as he reaches for "Berhenti"
    player.tapQuickly("Mula");
    EXPECT_EQ(asked(), 2U);
}

// The round may have been fought, and its stamina spent.
TEST_F(InstanceSweep, PaysForNoMoreRoundsAfterABrokenConnection) {
    open();
    player.tap("Mula");
    player.server.dropConnections();
    player.tap("Sahkan");
    player.until("Mula");
    player.wait(1);
    EXPECT_EQ(asked(), 1U);
    player.tap("Mula");
    EXPECT_EQ(asked(), 2U);
}

// Refused, or its answer lost.
TEST_F(InstanceSweep, ARoundThatNobodyAnswersHoldsNothingUp) {
    open();
    player.tap("Mula");
    player.wait(20);
    tellBattle(); // a sign of life
    player.wait(20);
    EXPECT_TRUE(player.sees("Berhenti"));
    player.until(text("IDS_NO_ANSWER"), 12);
    EXPECT_EQ(asked(), 1U);
    player.wait(3);
    player.tap("Mula");
    EXPECT_EQ(asked(), 2U);
}

TEST_F(InstanceSweep, AsksForNoRoundThatTheStaminaDoesNotPayAlsoWhenItIsToldLast) {
    tell(Reply(kUpdatePlayerStrengthID).u16(5));
    open();
    player.tap("Mula");
    player.server.push(settlement());
    player.server.push(chest());
    player.server.push(Reply(kUpdatePlayerStrengthID).u16(0));
    player.until(text("Common_tipTiLiNoEnough"));
    EXPECT_EQ(asked(), 1U);
}

TEST_F(InstanceSweep, EndsWithTheStaminaAndWithTheBag) {
    struct Case {
        const char* what;
        int64_t stamina, cells;
        const char* message;
        bool sells;
    };
    for (const Case& c : {Case{"tired", 4, 60, "Stamina anda tidak mencukupi.", false},
                          Case{"full", 20, 7, "Beg anda penuh", false}, Case{"selling", 20, 7, "", true}}) {
        SCOPED_TRACE(c.what);
        tell(Reply(kUpdatePlayerStrengthID).u16(20));
        tell(localserver::bag(60));
        player.server.forgetReceived();
        open();
        if (c.sells)
            player.tap("Jual barang");
        player.tap("Mula");
        tell(Reply(kUpdatePlayerStrengthID).u16(c.stamina));
        tell(localserver::bag(c.cells));
        tellSettlement();
        tellChest();
        EXPECT_EQ(asked(), c.sells ? 2U : 1U);
        if (!c.sells) {
            EXPECT_TRUE(player.sees(c.message));
            player.tap(c.message);
            player.wait(0.3);
            player.tap("Mula"); // nor does it begin so
            EXPECT_EQ(asked(), 1U);
            player.tap(c.message);
        } else {
            player.tap("Berhenti");
        }
        player.tap(picture("btnClose_upSkin.png"));
    }
}

} // namespace
