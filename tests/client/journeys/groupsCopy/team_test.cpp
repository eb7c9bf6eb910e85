// A team's evening, played from the city: room, comrades, formation, battle, and what it brings.
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GEnum.h"
#include "base/common/Record.h"
#include "base/common/buffs.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/fight/packetIds.h"
#include "client/journeys/groupsCopy/GroupInstance.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "engine/sectionAnimation.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/household.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

class Teams : public InCity {
  protected:
    // The comrades do something.
    void step(int times = 1) {
        for (; times > 0; --times) {
            player.server.letThingsHappen();
            player.wait(0.3);
        }
    }
    void openMap() {
        player.tap(picture("Icon_groupsCopy.png"));
        player.until([] { return GroupsCopyScene::getisIngroupsCopy(); });
        player.wait(0.5);
    }
    void openRoom() {
        openMap();
        player.tap(picture("city1_upSkin.png"));
        player.until("Dewi");
    }
    void makeTeam() {
        openRoom();
        player.tap(picture("6.png"));
        player.tap("OK");
        player.until("Ketua");
    }
    bool isCalled() { // the button back to the team shines
        return std::ranges::any_of(player.find(picture("66.png"))->parent()->parent()->children(), [](auto& part) {
            return part->isVisible() && dynamic_cast<engine::SectionAnimation*>(part.get());
        });
    }
    static Reply teamIs(int64_t state) { return Reply(KTeamFullID).u16(1).u16(40).u8(state); }
    void watchBattle() {
        player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eFight; });
        player.until(
            [this] {
                player.wait(1);
                if (engine::runningScene()->tag() == GEnum::EScene::eFight)
                    player.tap({500, 500});
                return GroupsCopyScene::getisIngroupsCopy() && engine::runningScene()->tag() != GEnum::EScene::eFight;
            },
            300);
    }
};

TEST_F(Teams, TheirLeaderBringsThemToTheChest) {
    openMap();
    EXPECT_FALSE(player.sees(picture("66.png")));
    player.tap(picture("city3_upSkin.png")); // above his level
    EXPECT_TRUE(player.sent(KCopyEnterID).empty());
    player.save("team-map");
    player.tap(picture("btnHelp_upSkin.png"));
    player.save("team-help");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(picture("city1_upSkin.png"));
    player.until("Dewi");
    player.save("team-room");
    player.tap(picture("6.png"));
    player.save("team-form");
    player.tap("OK");
    player.until("Ketua");
    EXPECT_EQ(player.count(picture("btnClose_upSkin.png")), 1U); // the map's, beneath
    player.save("team-alone");

    player.tap("Panggil");
    player.until("Panggilan anda telah dihantar.");
    showMessageRemove();
    player.tap("Panggil");
    EXPECT_TRUE(player.sees("Tunggu sebentar"));
    EXPECT_EQ(player.sent(KSendrequestID).size(), 1U);
    showMessageRemove();
    step();
    player.tap("Bertarung");
    player.until("Ada ahli yang belum sedia.");
    showMessageRemove();

    // What the comrades do meanwhile is there when he comes back.
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    player.save("team-minimised");
    player.tap(picture("btnClose_upSkin.png"));
    player.until([] { return !GroupsCopyScene::getisIngroupsCopy(); });
    step(3);
    player.save("team-city");
    EXPECT_TRUE(isCalled()); // they are complete
    player.tap(picture("66.png"));
    player.until([this] { return player.count("Sudah sedia") == 2; });
    player.save("team-complete");

    player.tap("Bertarung");
    player.wait(8);
    player.save("team-battle");
    EXPECT_TRUE(player.sees("Awang"));
    watchBattle();
    player.until("Sahkan");
    player.wait(3);
    player.save("team-settlement");
    EXPECT_EQ(player.count("EXP +21500"), 3U);
    EXPECT_EQ(player.count(picture("star.png")), 3U);
    player.tap("Sahkan");
    player.until("Dewi");
    EXPECT_TRUE(player.sees("Cabaran: 2"));
    EXPECT_EQ(player.count(picture("btnClose_upSkin.png")), 2U);
}

TEST_F(Teams, AMemberIsReadyOrLeaves) {
    openRoom();
    player.tap(Target("Sertai").beside("Dewi"));
    player.until("Belum sedia");
    EXPECT_EQ(player.sent(KJoinTeamID).at(0).fields(), std::string("\0\1\0\15\0", 5));
    EXPECT_FALSE(player.sees("Formasi"));
    EXPECT_FALSE(player.sees("Bertarung"));
    EXPECT_TRUE(player.sees(picture("9.png")));
    player.doubleTap("Sedia");
    EXPECT_TRUE(player.sees("Batal")) << "its second half takes nothing back";
    EXPECT_FALSE(player.sees(picture("9.png"))); // he is expected to stay
    player.save("team-member");
    player.tap("Batal");
    player.until("Sedia");
    EXPECT_TRUE(player.sees(picture("9.png")));

    player.server.forgetReceived();
    player.tap("Keluar");
    player.tap("Sahkan");
    player.until("Tok Guru");
    EXPECT_EQ(player.sent(KExitTeamID).size(), 1U);

    // Its leader begins the battle as soon as it is complete and all are ready.
    player.tap(Target("Sertai").beside("Tok Guru"));
    player.until("Sedia");
    player.tap("Sedia");
    player.until("Batal");
    step(3);
    player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eFight; });
    watchBattle();
    player.tap("Sahkan");
    player.until("Pasukan Terbuka");
}

TEST_F(Teams, TheLongestNameLeavesRoomForTheirCount) {
    player.server.answer(KCopyEnterID, [](auto&) {
        Reply one(KCopyEnterID);
        return one.u8(0).u16(1).u16(1).u16(11).u64(7, 311).text("MAHARAJAWANGSAX").u16(2).u16(3).u8(0).u32(0).u32(0);
    });
    openMap();
    player.tap(picture("city1_upSkin.png"));
    player.until("2/3");
    const engine::Rect name = player.find("MAHARAJAWANGSAX")->boxOnScreen();
    EXPECT_LE(name.x + name.width, player.find("2/3")->boxOnScreen().x);
}

// The button that says so comes to lie where the third team of the list was joined.
TEST_F(Teams, WhoJoinsOneByADoubleTapIsNotReadyYet) {
    player.server.answer(KCopyEnterID, [](auto&) {
        Reply open(KCopyEnterID);
        open.u8(0).u16(1).u16(3);
        for (const char* leader : {"Seri Ayu", "Dewi", "Tok Guru"})
            open.u16(12).u64(7, 312).text(leader).u16(1).u16(3).u8(0).u32(0).u32(0);
        return open;
    });
    openRoom();
    player.doubleTap(Target("Sertai").beside("Tok Guru"));
    player.until("Keluar");
    EXPECT_TRUE(player.sent(KReadystateID).empty());
}

TEST_F(Teams, IsFoundAgainOverASlowLine) {
    openRoom();
    player.server.strictness.delay = 1;
    player.tap(picture("7.png"));
    player.tap(Target(picture("btnClose_upSkin.png")).beside("Pasukan Terbuka")); // before he has a team
    player.until(picture("66.png"));
    player.tap(picture("66.png"));
    player.until("Belum sedia");

    player.server.strictness.delay = 3;
    player.tap("Sedia"); // he leaves before the team's news of it are here
    player.tap("Keluar");
    player.tap("Sahkan");
    player.wait(7);
    EXPECT_TRUE(player.sees("Pasukan Terbuka"));
    EXPECT_FALSE(player.sees("Keluar"));
}

TEST_F(Teams, AreSeenAlsoBeforeTheServerHasLetThePlayerGoFromTheLastOne) {
    player.server.answer(KExitTeamID, [](auto&) { return Replies{}; });
    makeTeam();
    player.tap("Bubarkan");
    player.tap("Sahkan");
    player.tap(Target("Sertai").beside("Dewi"));
    player.until("Belum sedia");
    player.tap("Keluar");
    player.tap("Sahkan");
    player.until([this] { return player.sent(KExitTeamID).size() == 2; });
}

TEST_F(Teams, OneThatIsDismissedIsNoLongerOpen) {
    makeTeam();
    bool isThere = true;
    player.server.answer(KCopyEnterID, [&](auto&) {
        Reply open(KCopyEnterID);
        open.u8(0).u16(1).u16(isThere ? 1 : 0);
        return isThere ? open.u16(40).u64(7, 77).text("Wira Malam").u16(1).u16(3).u8(0).u32(0).u32(0) : open;
    });
    player.server.answer(KExitTeamID, [&](auto&) {
        isThere = false;
        return Replies{Reply(KExitTeamID).u8(0), teamIs(1)};
    });
    player.tap("Bubarkan");
    player.tap("Sahkan");
    player.until("Tiada pasukan ditemui");
}

TEST_F(Teams, ANewOneIsSeenAlsoIfItIsToldBeforeTheServerHasAgreed) {
    makeTeam();
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    for (const Reply& news : localserver::household.teach(50'000'000))
        tell(news);
    player.server.strictness.reversed = true;
    player.tap(picture("city2_upSkin.png"));
    player.tap(Target("Sertai").beside("Lela"));
    player.until("Belum sedia");
}

TEST_F(Teams, ADefeatLeavesTheTeamTogether) {
    makeTeam();
    player.server.answer(KFightingID, [](native::BuffPacket&) {
        using namespace localserver;
        return battleRecord(fought({.fighters = {1502}, .level = 1}, {.fighters = {3018, 3018}}), kFightgroupID);
    });
    player.tap("Bertarung");
    player.until("Pasukan anda tewas", 60);
    player.save("team-defeat");
    watchBattle();
    EXPECT_TRUE(player.sees("Bertarung"));
    EXPECT_FALSE(player.sees("Sahkan"));
}

TEST_F(Teams, TheLeaderPlacesThemOrSendsThemAway) {
    makeTeam();
    player.tap("Panggil");
    step(4);
    showMessageRemove();
    player.tap("Formasi");
    player.until("Tunjuk giliran");
    player.tap("Tunjuk giliran");
    const engine::Vec2 topRight{647, 529}, middle{512, 404}, outside{900, 404}, left{377, 404}, right{647, 404};
    player.save("team-formation");
    player.drag(middle, outside);  // back to where he stood
    player.drag(topRight, middle); // nobody there
    player.drag(middle, topRight);
    player.drag(left, right); // who changes places with him
    player.save("team-formation2");
    player.tap("Sahkan");
    player.until([this] { return !player.sent(KEmbattleID).empty(); });
    native::BuffPacket sent = player.sent(KEmbattleID).front();
    std::vector<std::pair<int64_t, int64_t>> places; // who stands where
    for (int64_t left = sent.ReadUInt16(); left > 0; --left) {
        sent.ReadUInt32();
        const int64_t who = sent.ReadUInt32();
        places.emplace_back(who, sent.ReadUInt8());
    }
    EXPECT_THAT(places, testing::ElementsAre(std::pair(77, 0), std::pair(204, 3), std::pair(201, 5)));

    player.wait(0.5); // the server tells everybody
    const Target out = Target(picture("smallClose_downSkip.png")).beside("Awang");
    player.tap(out);
    player.until("daripada pasukan?");
    player.tap("Batal");
    EXPECT_TRUE(player.sent(KKickpersonID).empty());
    player.tap(out);
    player.tap("Sahkan");
    player.until([this] { return !player.sees("Awang"); });
    EXPECT_EQ(player.sent(KKickpersonID).size(), 1U);
}

TEST_F(Teams, WhoComesWhileTheLeaderPlacesThemHasAPlaceOfHisOwn) {
    makeTeam();
    player.tap("Panggil");
    step(2);
    showMessageRemove();
    player.tap("Formasi");
    step();
    player.until([this] { return player.count("Awang") == 2; }); // in the room and here
    player.drag({647, 404}, {377, 404});                         // to where he stands
    player.tap("Sahkan");
    player.until([this] { return !player.sent(KEmbattleID).empty(); });
    EXPECT_EQ(player.sent(KEmbattleID).front().ReadUInt16(), 3);
}

TEST_F(Teams, ThatOfAnEarlierRunHasNoButton) {
    Record::setBool("MyTeam", true);
    Record::flush();
    player.restart();
    enterCity(player);
    EXPECT_FALSE(player.sees(picture("66.png")));
}

TEST_F(Teams, TheButtonBackKnowsWhetherThereIsATeam) {
    // One that is left from an earlier run leads to the map alone.
    Record::setBool("MyTeam", true);
    GroupsCopyScene::showMyTeam();
    player.server.answer(KGroupEnterSystemID, [](native::BuffPacket&) { return Replies{}; });
    player.tap(picture("66.png"));
    player.tap({512, 300}); // he waits
    GroupsCopyScene::RequestEnter();
    player.wait(31);
    EXPECT_EQ(player.sent(KGroupEnterSystemID).size(), 1U);
    showMessageRemove();
    player.server.answer(KGroupEnterSystemID, localserver::preparedAnswers().at(KGroupEnterSystemID));
    player.tap(picture("66.png"));
    player.until("Tahap 45");
    EXPECT_FALSE(player.sees(picture("66.png")));
    EXPECT_FALSE(player.sees("Pasukan Terbuka"));

    player.tap(picture("city1_upSkin.png"));
    player.tap(picture("6.png"));
    player.tap("OK");
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    tell(teamIs(0));
    player.save("team-called");
    player.tap(picture("btnClose_upSkin.png"));
    player.until([] { return !GroupsCopyScene::getisIngroupsCopy(); });
    EXPECT_TRUE(isCalled()); // wherever he goes
    openMap();
    EXPECT_TRUE(isCalled());
    player.tap(picture("city1_upSkin.png")); // leads to the team as well
    player.until("Ketua");
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    tell(teamIs(1));
    EXPECT_TRUE(player.sees("Pasukan anda sudah tiada."));
    EXPECT_FALSE(player.sees(picture("66.png")));
}

// From a line of the chat straight into the room, whoever leads it.
TEST_F(Teams, AChatLineLeadsIntoTheRoom) {
    tell(Reply(KTeamNoticeID).u8(0).u16(1).u16(13).u64(7, 313).text("Dewi"));
    player.tap("Sertai");
    player.until("Belum sedia");
    EXPECT_TRUE(player.sees("Kubu") || player.sees(picture("title_1.png")));

    const std::string name = "<font color='#FF0000'>Budi</font>";
    tell(Reply(KTeammessageID)
             .u16(1)
             .u16(13)
             .u64(7, 313)
             .u16(1)
             .u16(3)
             .u8(0)
             .u32(0)
             .u32(0)
             .u16(1)
             .u64(7, 313)
             .text(name)
             .u16(20)
             .u16(1503)
             .u32(900)
             .u8(0)
             .u8(0));
    EXPECT_TRUE(player.sees("<font color='#FF0000'>Budi</font>"));
}

TEST_F(Teams, TakeNobodyBelowTheLevelOfTheirInstance) {
    tell(Reply(KTeamNoticeID).u8(0).u16(2).u16(21).u64(7, 321).text("Awang"));
    player.tap("Sertai");
    player.until("Tahap anda belum mencukupi.");
}

TEST_F(Teams, TheNextInstanceOpensWithItsLevel) {
    openMap();
    for (const Reply& news : localserver::household.teach(50'000'000))
        tell(news);
    player.tap(picture("city2_upSkin.png"));
    player.until("Lela");
}

TEST_F(Teams, ChallengesAreBoughtWithCoinsOrPoints) {
    openMap();
    tell(Reply(KTUpdatetimeID).u8(0).u16(0).u16(5).u32(60));
    EXPECT_EQ(player.find("Cabaran: 0")->color(), ccRED);
    player.tap(picture("effective_upSkin.png"));
    player.tap("OK");
    player.until("Cabaran: 4");
    EXPECT_EQ(player.find("Cabaran: 4")->color(), ccWHITE);
    showMessageRemove();
    player.tap(picture("button7_nornal.png"));
    player.save("team-purchase");
    player.server.answer(KNumPurchasedID, [](native::BuffPacket& request) {
        EXPECT_EQ(request.ReadUInt8(), 1);
        return Reply(KNumPurchasedID).u8(7);
    });
    player.tap("OK");
    player.until("Mata bantuan anda tidak mencukupi.");
    EXPECT_TRUE(player.sees("Cabaran: 4"));
}

TEST_F(Teams, WhoHasNoChallengeLeftHelpsForPoints) {
    openMap();
    const int64_t insight = localserver::purse.experience;
    for (int battle = 0; battle < 9; ++battle) { // the last one is refused
        groupsCopyHandler::SendCreateTeam(1, false);
        groupsCopyHandler::SendSendrequest();
        player.wait(0.3);
        step(4);
        groupsCopyHandler::SendFighting();
        player.wait(0.3);
    }
    EXPECT_EQ(localserver::purse.experience, insight + 8 * 60);
    const auto& chances = GroupsCopyData::getChances();
    EXPECT_EQ(chances.challenges, 0);
    EXPECT_EQ(chances.helps, 0);
    EXPECT_EQ(chances.points, 140 + 5 * 20);

    localserver::loginData({}); // of the next evening
    groupsCopyHandler::SendEnterGroupSystem();
    player.wait(0.3);
    EXPECT_EQ(chances.challenges, 3);
}

// A chest that comes after its settlement is shown with the next one, and only there.
TEST_F(Teams, TheSettlementShowsWhatHasCome) {
    openMap();
    const Reply late = Reply(kOpenCopyChestID).u32(0).u32(20).u32(2).u32(999999).u32(1).u32(4260).u32(5);
    struct Case {
        int64_t attack, defence;
        size_t stars, marks, prizes;
        bool chestFollows;
    };
    setBuff(DOUBLE_GOLD, "x2");
    for (const Case& c : {Case{2, 1, 1, 3, 1, true}, Case{3, 3, 2, 6, 3, false}, Case{7, 0, 3, 5, 1, false}}) {
        SCOPED_TRACE(c.attack);
        tell(Reply(kInstanceSettlement).u32(500).u32(0).u32(60).u8(c.attack).u8(c.defence).u8(3));
        GroupInstance::open({}, [] {});
        player.wait(2);
        EXPECT_EQ(player.count(picture("star.png")), c.stars);
        EXPECT_EQ(player.count(picture("attack_Coefficient.png")) + player.count(picture("defense_Coefficient.png")),
                  c.marks);
        EXPECT_EQ(player.count(picture("danyunge.png")), c.prizes);
        EXPECT_EQ(player.sees("Emas 1"), c.prizes > 1); // the bonus
        if (c.chestFollows)
            tell(late);
        player.tap("Sahkan");
    }
    bool goesOn = false; // nothing has come: nothing to show
    GroupInstance::open({}, [&] { goesOn = true; });
    EXPECT_TRUE(goesOn);
    EXPECT_FALSE(player.sees("Sahkan"));
}

// In the city, where it may reach him, too.
TEST_F(Teams, WhoSkipsTheBattleWaitsForWhatItHasBrought) {
    using namespace localserver;
    player.server.push(battleRecord(fought(ownParty(), {.fighters = {3001}}), kFightgroupID));
    player.until(picture("skipFight.png"));
    player.tap(picture("skipFight.png"));
    player.wait(1);
    tell(Reply(kInstanceSettlement).u32(500).u32(0).u32(60).u8(5).u8(5).u8(3));
    player.until("Sahkan");
}

TEST_F(Teams, WhoStillFightsElsewhereHearsWhatTheirBattleHasBrought) {
    using namespace localserver;
    FightScene::pushScene();
    for (const Reply& packet : battle({.fighters = {3001}}))
        player.server.push(packet);
    player.until(picture("skipFight.png"));
    player.server.push(battleRecord(fought(ownParty(), {.fighters = {3001}}), kFightgroupID));
    tell(Reply(kInstanceSettlement).u32(500).u32(0).u32(60).u8(5).u8(5).u8(3));
    FightScene::onLeave();
    player.tap(picture("skipFight.png"));
    player.until("Sahkan");
}

} // namespace
