// Goals: the button in the city, and the awards of the systems that have opened.
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/challengeTables.h"
#include "client/city/goals/goalsScene.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/city/navigation/MenuBottom.h"
#include "localserver/answers/goals.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target TITLE = picture("ui/goals/title.png");

class Goals : public testing::Test {
  protected:
    // The first systems: 55, 7, 3, 6, 12, 5.
    void enterWith(std::vector<std::pair<int64_t, bool>> opened) {
        player.server.answer(kPlayerDataID, [opened](native::BuffPacket&) {
            auto all = localserver::loginData({});
            for (auto& reply : all)
                if (reply.packet().GetPacketID() == kOpenedSysListID) {
                    reply = Reply(kOpenedSysListID).u8(static_cast<int64_t>(opened.size()));
                    for (auto [system, isAccepted] : opened)
                        reply.u8(system).u8(isAccepted);
                }
            return all;
        });
        enterCity(player);
    }
    void tell(const Reply& packet) {
        player.server.push(packet);
        player.wait(0.2);
    }
    void open() {
        player.tap(*goalsSubnavDlg::getBtn());
        player.until(TITLE);
    }
    bool buttonSays(const std::string& opening, const char* status) {
        return player.sees(opening) && player.sees("(" + text(status) + ")");
    }

    Player player;
};

TEST_F(Goals, ShowTheAwardThatWaitsAndThenTheNextSystem) {
    enterWith({{55, true}, {7, false}});
    EXPECT_TRUE(buttonSays("Tahap 5", "Goals_Status_Finish"));
    bool isTipOpen = true;
    goalsSubnavDlg::setTipCallback([&] { isTipOpen = false; });
    open();
    EXPECT_FALSE(isTipOpen);
    goalsSubnavDlg::setTipCallback(nullptr);
    player.save("goals");
    EXPECT_TRUE(player.sees("Beli ubat dan herba."));
    EXPECT_TRUE(player.sees("Kuatkan peralatan di bengkel."));

    player.server.answer(kAchievePrizeID, [](auto&) { return localserver::Replies{}; }); // refused without a word
    const Target claim = Target("Tuntut").beside("Beli ubat dan herba.");
    player.tap(claim);
    player.tap(claim);
    EXPECT_EQ(player.sent(kAchievePrizeID).size(), 1);
    player.until(text("IDS_NO_ANSWER"), 35);
    player.wait(2.5);
    player.tap(claim);
    player.wait(0.2);
    ASSERT_EQ(player.sent(kAchievePrizeID).size(), 2);
    EXPECT_EQ(player.sent(kAchievePrizeID)[1].ReadUInt8(), 7);

    tell(Reply(kAchievePrizeID).u8(7));
    EXPECT_TRUE(player.sees(text("AWARD_RECEIVE_SUCCESS")));
    EXPECT_TRUE(player.sees(text("Goals_Already_Receive_Prize")));
    EXPECT_TRUE(buttonSays("Tahap 8", "Goals_Status_Proceed"));

    tell(Reply(kOpenedNewSysID).u8(3)); // while the window is open
    EXPECT_FALSE(player.sees(text("Goals_Already_Receive_Prize")));
    EXPECT_TRUE(buttonSays("Tahap 8", "Goals_Status_Finish"));
}

TEST_F(Goals, ABeginnerSeesTheFirstTwoSystems) {
    enterWith({});
    EXPECT_TRUE(buttonSays("Tahap 4", "Goals_Status_Proceed"));
    open();
    EXPECT_TRUE(player.sees(Target(picture("status_2.png")).beside("Susun wira dalam formasi.")));
    EXPECT_TRUE(player.sees(picture("status_1.png")));
    player.save("goals-beginner");
    localserver::goals = {};
    tell(Reply(kOpenedNewSysID).u8(55));
    player.tap(picture("invite_upSkin.png"));
    player.until(text("AWARD_RECEIVE_SUCCESS"));
}

TEST_F(Goals, OpenByWhatIsSaidUnderTheirButtonToo) {
    enterWith({{55, false}});
    player.tap("(" + text("Goals_Status_Finish") + ")");
    player.until(TITLE);
}

TEST_F(Goals, AnAwardThatIsGrantedLateIsTakenAllTheSame) {
    enterWith({{55, false}});
    open();
    player.server.answer(kAchievePrizeID, [](auto&) { return localserver::Replies{}; });
    player.tap(picture("invite_upSkin.png"));
    player.tap(picture("btnClose_upSkin.png"));
    tell(Reply(kAchievePrizeID).u8(55));
    EXPECT_TRUE(buttonSays("Tahap 5", "Goals_Status_Proceed"));
    EXPECT_FALSE(player.sees(TITLE));
}

TEST_F(Goals, TheFourthAwardWithVipExperienceLeadsToTheVipWindow) {
    for (const auto& [place, goal] : commonData::getOpenSystemWardData())
        EXPECT_EQ(goal->vipExp > 0, goal->systemID >= 3 && goal->systemID <= 11) << goal->systemID;
    enterWith({{3, true}, {4, true}, {5, true}, {6, false}, {7, false}});
    player.server.answer(kAchievePrizeID, [](auto&) {
        return localserver::Replies{Reply(kAchievePrizeID).u8(7), Reply(kLookPlayerVIPInfoID).u8(4).u32(20).u32(800)};
    });
    open();
    player.tap(picture("invite_upSkin.png"));
    player.until("20/800"); // told after the award that has brought it
    EXPECT_FALSE(player.sees(TITLE));
    goalsScene::createScene();
    tell(Reply(kAchievePrizeID).u8(6));
    EXPECT_TRUE(player.sees(TITLE));
}

TEST_F(Goals, EndWithTheLastAward) {
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::loginData(localserver::VETERAN_PLAYER); });
    enterCity(player);
    const int64_t gold = playerInfo::getCopperCoin();
    open();
    for (int awards = 0; awards < 3; ++awards) {
        player.tap(picture("invite_upSkin.png"));
        player.until(text("AWARD_RECEIVE_SUCCESS"));
        player.wait(2.5);
    }
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 25000 + 30000 + 40000);
    EXPECT_FALSE(player.sees(TITLE));
    EXPECT_EQ(goalsSubnavDlg::getBtn(), nullptr);
}

// What the local server does for people, so that the city's menu grows with them.
TEST_F(Goals, OfANewcomerAreAllAhead) {
    localserver::systemsOpenByLevel = true;
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::loginData(localserver::NEWCOMER); });
    enterCity(player);
    EXPECT_TRUE(buttonSays("Tahap 4", "Goals_Status_Proceed"));
}

TEST_F(Goals, MoreOpensOnceNoAwardIsLeft) {
    localserver::systemsOpenByLevel = true;
    enterCity(player);
    const auto mine = [] { return MenuBottom::getMenuItemByID(GEnum::EFunctionId::MineWarID) != nullptr; };
    EXPECT_FALSE(mine());
    for (const auto& [place, goal] : commonData::getOpenSystemWardData())
        if (goal->systemID != GEnum::EFunctionId::SkillID_29)
            localserver::goals.accepted.insert(goal->systemID);
    for (const int64_t before : {localserver::GOLD_BETS, int64_t{GEnum::EFunctionId::SkillID_29}})
        localserver::goals.closed.erase(before);
    goalsScene::sendAchieveRewardPack(GEnum::EFunctionId::SkillID_29);
    player.until(mine);

    localserver::household.heroes.at(localserver::PlayerData{}.role).level = 38; // there opens what was passed over
    player.server.letThingsHappen();
    player.until([] { return MenuBottom::getMenuItemByID(GEnum::EFunctionId::ZodiacID) != nullptr; });
}

} // namespace
