#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/people/email/packetIds.h"

#include "base/globals.h"
#include "client/battle/fight/FightScene.h"
#include "client/city/navigation/menu.h"
#include "engine/clock.h"
#include "engine/sectionAnimation.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target BUTTON = picture("leftList_upSkin.png");
constexpr Vec2 STREET{900, 100};

class LeftRemindTest : public InCity {
  protected:
    LeftRemindTest() { player.until(BUTTON); }

    void tellMail(int64_t count, int64_t unread) { tell(Reply(kEmailSummaryID).u32(count).u32(unread)); }
    void tellCount(int64_t function, int64_t left, int64_t cooldown = 0) {
        int64_t ends = cooldown ? engine::clock::deviceSeconds() + cooldown : 0;
        tell(Reply(kPlayerAbilityID).u8(1).u8(function).u16(left).u16(1).u32(ends).u8(0));
    }
    bool blinks() {
        const auto& parts = player.find(BUTTON)->parent()->children();
        return std::any_of(parts.begin(), parts.end(), [](const Ref<Node>& part) {
            return dynamic_cast<engine::SectionAnimation*>(part.get()) != nullptr;
        });
    }
};

TEST_F(LeftRemindTest, ListsWhatThereIsToDoNow) {
    tellMail(4, 0);
    player.tap(BUTTON);
    float above = 768;
    for (const char* row :
         {"peralatan", "arena: lagi 10", "Mezbah", "Kuiz harian", "Surat: 4", "Kod hadiah", "Kod promosi"}) {
        ASSERT_TRUE(player.sees(row)) << row;
        float y = player.find(row)->boxOnScreen().y;
        EXPECT_LT(y, above) << row;
        above = y;
    }
    player.tap(STREET);
    EXPECT_FALSE(player.sees("Kod hadiah"));
    EXPECT_TRUE(player.sent(kCSPlayerMoveID).empty()); // that tap was for the list
    player.tap(BUTTON);
    player.tap("Kod hadiah");
    EXPECT_FALSE(player.sees("Kod promosi"));
}

// The hero's level is 24, and his cheapest ninth refinement costs 530 gold.
TEST_F(LeftRemindTest, ProposesWhatThePlayerCanRefine) {
    struct {
        int64_t gold, refined;
        bool proposed;
    } cases[] = {{100000, 24, false}, {100000, 23, true}, {529, 8, false}, {530, 8, true}, {100000, 9999, false}};
    for (auto& expected : cases) {
        tell(localserver::wornEquipment(expected.refined));
        tell(Reply(kUpdatePlayerGoldID).u32(expected.gold));
        player.tap(BUTTON);
        EXPECT_EQ(player.sees(text("DailyActivity_Refine")), expected.proposed)
            << expected.gold << " gold, refined to " << expected.refined;
        player.tap(STREET);
    }
}

TEST_F(LeftRemindTest, OpensTheForgeOnWhatItProposes) {
    constexpr int64_t ARMOUR = 14, LEVEL = 3;
    localserver::wornEquipment(24);
    localserver::household.heroes.at(localserver::COMPANION).worn.at(ARMOUR).refiningLevel = LEVEL;
    tell(localserver::wornList());
    player.tap(BUTTON);
    player.tap(text("DailyActivity_Refine"));
    player.until("Cempaka");
    EXPECT_EQ(player.count(format(text("RefineWindow_refineLevel"), LEVEL)), 2) << "on the page, and as the chosen one";
}

TEST_F(LeftRemindTest, KeepsTheListWhileTheQuizRests) {
    tellCount(GEnum::EFunctionConfig::Test, 1, 600); // nobody pays to end that rest
    player.tap(BUTTON);
    player.tap("Kuiz seterusnya:");
    EXPECT_TRUE(player.sees("Kod hadiah"));
    player.tap(STREET);
    tellCount(GEnum::EFunctionConfig::Test, 3);
    player.tap(BUTTON);
    player.tap("Kuiz harian: 1/4");
    EXPECT_FALSE(player.sees("Kod hadiah"));
}

TEST_F(LeftRemindTest, SaysThatTheQuizIsOverForToday) {
    tellCount(GEnum::EFunctionConfig::Test, 0);
    player.tap(BUTTON);
    player.tap("Kuiz harian: 1/1");
    EXPECT_TRUE(player.sees("Habis untuk hari ini"));
}

TEST_F(LeftRemindTest, TellsTheChallengesOnceTheArenaHasRested) {
    tellCount(GEnum::EFunctionConfig::ArenaChallenge, 7, 3);
    player.tap(BUTTON);
    player.until("Arena berehat:");
    player.until("Cabaran arena: lagi 7", 5);
}

TEST_F(LeftRemindTest, ListsNothingOverTheBattleOfHisTeam) {
    tellCount(GEnum::EFunctionConfig::ArenaChallenge, 7, 3);
    player.tap(BUTTON);
    player.until("Arena berehat:");
    FightScene::pushScene();
    player.wait(4);
    EXPECT_FALSE(player.sees("Kod hadiah"));
    FightScene::popScene();
    player.until("Cabaran arena: lagi 7");
}

TEST_F(LeftRemindTest, BlinksWhileMailIsUnread) {
    tellMail(2, 0);
    EXPECT_FALSE(blinks());
    tellMail(3, 1);
    EXPECT_TRUE(blinks());
    player.tap(BUTTON);
    EXPECT_TRUE(player.sees("Surat belum dibaca: 1"));
    EXPECT_FALSE(blinks());
    player.tap(STREET);
    EXPECT_TRUE(blinks());
}

TEST_F(LeftRemindTest, StaysWhileAnyOtherRowApplies) {
    tellMail(1, 0);
    tellMail(0, 0);
    EXPECT_TRUE(player.sees(BUTTON));
}

// Without any feature, and from a store without gift codes.
TEST_F(MenuTest, RemindsOfNothingButMail) {
    auto tellMail = [&](int64_t count) {
        player.server.push(Reply(kEmailSummaryID).u32(count).u32(0));
        player.wait(0.2);
    };
    GLOBAL_CONFIG.set("PARENTSTORE", "DOV");
    enterWith({});
    EXPECT_TRUE(player.sees(BUTTON));
    tellMail(0);
    EXPECT_FALSE(player.sees(BUTTON));
    tellMail(1);
    EXPECT_TRUE(player.sees(BUTTON));
}

} // namespace
