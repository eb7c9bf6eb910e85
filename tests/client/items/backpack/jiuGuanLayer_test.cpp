// The tavern, played against the local server.
#include "base/common/SoundPlay.h"
#include "base/common/taskData.h"
#include "base/net/NetPacketID.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/backpack/traderData.h"
#include "engine/audio.h"
#include "localserver/answers/battle.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::purse;
using localserver::Reply;

namespace {

class Tavern : public InCity {
  protected:
    Tavern() {
        playerInfo::setMainTargetComplete(LATE_QUEST); // the team has room
        jiuGuanLayer::pushScene();
        player.until("Seroja");
        player.server.forgetReceived();
    }
    void tapRowOf(const std::string& hero, const std::string& button = "Jemput") {
        player.tap(Target(button).beside(hero));
        player.wait(0.5);
    }
    static constexpr int64_t LATE_QUEST = 2012;
};

TEST_F(Tavern, WhoIsInvitedJoinsTheTeam) {
    tapRowOf("Seroja");
    ASSERT_EQ(player.sent(kInviteRoleID).size(), 1);
    EXPECT_EQ(player.sent(kInviteRoleID)[0].ReadUInt16(), 1512);
    EXPECT_TRUE(player.sees(text("Ring_InvOK")));
    EXPECT_TRUE(player.sees("Pasukan 3/"));
    EXPECT_TRUE(playerInfo::getMainCharacter().at(1512).isInGroup);
    EXPECT_TRUE(playerInfo::getRoleEquipmentList()->contains(1512)) << "with a weapon";
    EXPECT_EQ(playerInfo::getMainCharacter().at(1512).maxExp, 100) << "as anybody on his first level";
    player.wait(2);
    tapRowOf("Seroja", text("PartnersItem_alreadyInvite"));
    EXPECT_EQ(player.sent(kInviteRoleID).size(), 1);
}

TEST_F(Tavern, TwoQuickInvitationsBringTwoHeroesAndNoNewCity) {
    const auto* city = engine::runningScene();
    for (int64_t id : {kInviteRoleID, kReturnRoleID})
        player.server.answer(id, [](BuffPacket&) { return localserver::Replies(); });
    player.tap(Target("Jemput").beside("Seroja"));
    player.tap(Target(text("PartnersItem_butRejoin")).beside("Daim"));
    for (int64_t id : {kInviteRoleID, kReturnRoleID}) {
        BuffPacket request = player.sent(id).at(0);
        for (const Reply& late : localserver::preparedAnswers()[id](request))
            player.server.push(late);
    }
    player.wait(1);
    EXPECT_EQ(engine::runningScene(), city);
    EXPECT_TRUE(player.sees("Pasukan 4/"));
    EXPECT_EQ(player.count(text("PartnersItem_alreadyInvite")), 2);
}

TEST_F(Tavern, WhoIsInvitedCanFight) {
    tapRowOf("Seroja");
    player.wait(2);
    player.tap(picture("btnClose_upSkin.png"));
    embattleScene::pushScene();
    player.drag(picture("headIco/1512.png"), picture("headIco/1515.png")); // in his place
    player.wait(0.2);
    EXPECT_THAT(localserver::ownParty().fighters, testing::ElementsAre(1515, 0, 0, 0, 1502, 1512, 0, 0, 0));
}

// Who took it back stands in another city.
TEST_F(Tavern, SendsNobodyAwayForAQuestThatIsHandedIn) {
    constexpr int64_t SECOND_FRIEND = 2009;
    taskData::setMainTask(SECOND_FRIEND);
    playerInfo::setAccpetTaskID(SECOND_FRIEND);
    tapRowOf("Seroja");
    player.wait(2);
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees(picture("mapworldBG_background.png")));
}

TEST_F(Tavern, GivesTheMusicOfTheLastPlaceBack) {
    jiuGuanLayer::popScene();
    SoundPlay::sceneSound(SoundPlay::Instance);
    const std::string music = engine::audio::musicFile();
    jiuGuanLayer::pushScene();
    EXPECT_NE(engine::audio::musicFile(), music);
    jiuGuanLayer::popScene();
    EXPECT_EQ(engine::audio::musicFile(), music);
}

TEST_F(Tavern, WhoHasLeftComesBackWithHisLevel) {
    EXPECT_TRUE(player.sees("Lv: 9"));
    tapRowOf("Daim", text("PartnersItem_butRejoin"));
    EXPECT_EQ(player.sent(kReturnRoleID).size(), 1);
    EXPECT_TRUE(player.sees(text("Ring_InvOK")));
}

TEST_F(Tavern, WhoHasComeIsThereAlsoWhenTheLineBreaksBeforeTheAnswer) {
    player.server.answer(kInviteRoleID, [](BuffPacket& request) {
        localserver::preparedAnswers().at(kInviteRoleID)(request);
        return localserver::Replies{};
    });
    tapRowOf("Seroja");
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Ring_InvOK"));
    EXPECT_TRUE(player.sees("Pasukan 3/"));
}

TEST_F(Tavern, AnAcknowledgementIsNoRefusal) {
    player.server.answer(kInviteRoleID, [](BuffPacket& request) {
        localserver::Replies all{Reply(kInviteRoleID).u8(1)};
        all.add(localserver::preparedAnswers().at(kInviteRoleID)(request));
        return all;
    });
    tapRowOf("Seroja");
    EXPECT_TRUE(player.sees(text("Ring_InvOK")));
    player.wait(2);
    EXPECT_FALSE(player.sees(textList("Error_TIP", 1)));
}

TEST_F(Tavern, ARefusalIsNoSuccessAndEndsTheWaiting) {
    player.server.answer(kInviteRoleID, [](BuffPacket&) { return Reply(kInviteRoleID).u8(4); });
    tapRowOf("Seroja");
    player.until(textList("Error_TIP", 4));
    EXPECT_FALSE(player.sees(text("PartnersItem_alreadyInvite")));
}

TEST_F(Tavern, WhoIsRefusedTheHeroOfHisRechargeMayAskAgain) {
    traderData::setRecharged(true);
    player.tap(text("JiuGuan_Lable5"));
    player.server.answer(kInviteRoleID, [](BuffPacket&) { return Reply(kInviteRoleID).u8(4); });
    player.tap("Jemput");
    player.until(textList("Error_TIP", 4));
    player.wait(2);
    player.tap("Jemput");
    player.wait(0.3);
    EXPECT_EQ(player.sent(kInviteRoleID).size(), 2);
}

TEST_F(Tavern, SaysWhyNobodyComes) {
    tell(Reply(kUpdatePlayerGoldID).u32(100));
    tapRowOf("Seroja"); // he could, when the list was made
    EXPECT_TRUE(player.sees(text("Common_tipJinBiNoEnough")));
    player.until([&] { return !player.sees(text("Common_tipJinBiNoEnough")); });
    tapRowOf("Seroja", text("PartnersItem_alreadyInvite")); // so it says now, and tells why again
    EXPECT_TRUE(player.sees(text("Common_tipJinBiNoEnough")));
    player.wait(2);
    playerInfo::setMainTargetComplete(0);
    tapRowOf("Rimba");
    EXPECT_TRUE(player.sees(text("InvitePartnersWindow_labInviteErrorTip")));
    player.wait(2);
    player.tap(picture("vip_upSkin.png"));
    player.until("Raja Bara");
    tapRowOf("Raja Bara");
    EXPECT_TRUE(player.sees(text("Common_tipJinBiNoEnough")));
    player.wait(2);
    player.tap(text("JiuGuan_Lable7"));
    player.until("Penari Bulan");
    tapRowOf("Penari Bulan");
    EXPECT_TRUE(player.sees(text("Common_itemNoEnough")));
    EXPECT_TRUE(player.sent(kInviteRoleID).empty());
}

} // namespace
