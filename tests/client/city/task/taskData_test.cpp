// What the server says of quests, and that people, tracker and list say the same.
#include "base/UiFrame/LBaseDlg.h"
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/kit/modalWindow.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/GameNpc.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/packetIds.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/city/task/taskPanelLayer.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/people/email/emailScene.h"
#include "client/world/escort/escortScene.h"
#include "engine/clock.h"
#include "localserver/answers/household.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using namespace GEnum::ETaskStatus;
using localserver::Reply;

namespace {

constexpr int64_t HEADMAN = 1108, LADY = 1109, HUNTER = 1110;
constexpr int64_t WOLVES = 1004, LETTER = 1005, ORE = 3001, ABROAD = 2001;

// The player's last quest was 1003, and he could take any other one by his level.
class Quests : public InCity {
  protected:
    struct Held {
        int64_t id, first = 0, second = 0;
    };
    void tellHeld(const std::vector<Held>& held) {
        Reply list(kSendCurrentTaskID);
        list.u8(static_cast<int64_t>(held.size()));
        for (const Held& quest : held)
            list.u16(quest.id).u8(quest.first).u8(quest.second);
        tell(list);
    }
    void tellId(int64_t packetId, int64_t id) { tell(Reply(packetId).u16(id)); }
    void learn(int64_t level, int64_t hero = 1502) { // his own
        tell(Reply(kUpdatePlayerLevelID).u16(hero).u32(70).u16(level).u32(900));
    }

    static int64_t state(int64_t id) { return taskData::getTaskInfo(id)->TaskStatus; }
    static bool has(int64_t npcId, int64_t questId) {
        return testing::Value(MainScene::getNPCByID(npcId)->getDisplayTasks(),
                              testing::Contains(taskData::getTaskInfo(questId)));
    }
    bool tracks(const std::string& file) const {
        engine::Node* icon = taskAutomaticLayer::getPathfindingIcon();
        return player.sees(picture(file)) && icon && player.find(picture(file))->isInside(*icon);
    }
    void tapTracker() { player.tap(*taskAutomaticLayer::getPathfindingIcon()); }
    static void beAlone() {
        std::erase_if(playerInfo::getMainCharacter(), [](const auto& hero) { return !hero.second.isMain; });
    }
};

TEST_F(Quests, GoFromOneStateToTheNextForEverybodyWhoShowsThem) {
    EXPECT_TRUE(has(HEADMAN, WOLVES));
    EXPECT_TRUE(tracks("exclamation.png"));

    tellId(kAcceptTaskID, WOLVES);
    EXPECT_EQ(state(WOLVES), eUnComplete);
    EXPECT_TRUE(player.sees("Denai Serigala"));         // the tile of the instance
    player.until(picture("wayFinding_background.png")); // he has walked to the portal, whose window marks it
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(3);
    const engine::Rect tile = taskAutomaticLayer::getPathfindingIcon()->boxOnScreen();
    for (int taps = 0; taps < 2; ++taps) { // he stands there, and the second one doesn't close the window
        player.tap({tile.x + tile.width / 2, tile.y + tile.height / 2});
        player.wait(0.1);
    }
    player.wait(1);
    EXPECT_TRUE(player.sees(picture("wayFinding_background.png")));
    player.tap(picture("btnClose_upSkin.png"));

    tellHeld({{WOLVES, 1}});
    EXPECT_EQ(state(WOLVES), eUnComplete);

    tellHeld({{WOLVES, 2}});
    EXPECT_EQ(state(WOLVES), eComplete);
    EXPECT_TRUE(tracks("question.png"));

    tellId(kGiveupCurrentTaskID, WOLVES);
    EXPECT_EQ(state(WOLVES), eNoStart);
    EXPECT_TRUE(tracks("exclamation.png"));

    tellHeld({{WOLVES, 2}});
    tellId(kSubmitTaskID, WOLVES);
    EXPECT_EQ(state(WOLVES), eClose);
    EXPECT_FALSE(has(HEADMAN, WOLVES));
    EXPECT_TRUE(has(HEADMAN, LETTER)); // which follows
}

TEST_F(Quests, AnErrandPassesFromWhoGaveItToWhoEndsIt) {
    tellId(kSubmitTaskID, WOLVES);
    tellId(kAcceptTaskID, LETTER);
    EXPECT_EQ(state(LETTER), eComplete);
    EXPECT_FALSE(has(HEADMAN, LETTER));
    EXPECT_TRUE(has(LADY, LETTER));
    player.until("[Utama] Surat untuk Dayang"); // he has gone there by himself
}

TEST_F(Quests, LeadToAnotherCityOverTheWorldMap) {
    taskData::setMainTask(1016);
    tellId(kAcceptTaskID, ABROAD);
    player.until("[Utama] Ke Pelabuhan Senja", 30);
    EXPECT_EQ(playerInfo::getSceneID(), 1004);
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
}

TEST_F(Quests, CollectingNamesTheItem) {
    constexpr int64_t HERBS = 1013;
    taskData::setMainTask(HERBS - 1);
    tellHeld({{HERBS, 2}});
    tapTracker();
    EXPECT_TRUE(player.sees("Herba Embun:(2/3)"));
}

// A guild's leads nowhere, but it is handed in before what is unfinished: the tracker waits for the next story.
TEST_F(Quests, ACompleteOneOfTheGuildHoldsTheTrackerBack) {
    constexpr int64_t HIDES = 3002;
    const_cast<taskData::TaskRecord*>(taskData::getTaskInfo(HIDES))->TaskType = GEnum::EMissionType::eGuildTask;
    tellHeld({{WOLVES, 1}, {HIDES, 4}});
    EXPECT_TRUE(tracks("notCanAccept.png"));
    tapTracker();
    player.wait(1);
    EXPECT_FALSE(player.sees(picture("wayFinding_background.png")));
}

TEST_F(Quests, LeadOnAlsoOnceTheClockOfThePhoneIsSetBack) {
    tapTracker();
    player.until("[Utama] Denai Serigala");
    player.tap(picture("smallClose_downSkip.png"));
    engine::clock::setDeviceTime(static_cast<double>(engine::clock::deviceSeconds() - 3600));
    tapTracker();
    player.until("[Utama] Denai Serigala");
}

// Without an answer he can go on after half a minute, and the quest is still there.
TEST_F(Quests, ALostSubmissionLetsGo) {
    tellHeld({{WOLVES, 2}});
    player.server.answer(kSubmitTaskID, [](native::BuffPacket&) { return localserver::Replies{}; });
    tapTracker();
    player.tap("[Utama] Denai Serigala");
    player.tap("Jaga diri");
    EXPECT_EQ(player.sent(kSubmitTaskID).size(), 1U);
    player.wait(31);
    EXPECT_EQ(state(WOLVES), eComplete);
    player.tap("Pelayan tidak menjawab"); // the client says so
    tapTracker();
    player.until("[Utama] Denai Serigala");
}

TEST_F(Quests, OpenNothingOverABattleThatHasBegunMeanwhile) {
    constexpr int64_t RECRUITS = 1011;
    beAlone();
    taskData::setMainTask(RECRUITS - 1);
    auto battle = engine::Scene::create();
    battle->setTag(GEnum::EScene::eFight);
    engine::pushScene(battle);
    tellId(kAcceptTaskID, RECRUITS);
    EXPECT_TRUE(battle->children().empty());
    EXPECT_EQ(state(RECRUITS), eUnComplete);
}

// The server has heard of it, but the line breaks before its answer.
TEST_F(Quests, GoOnOnceALostConnectionIsBack) {
    player.server.answer(kAcceptTaskID, [](native::BuffPacket& request) {
        localserver::preparedAnswers().at(kAcceptTaskID)(request);
        return localserver::Replies{};
    });
    tapTracker();
    player.tap("[Utama] Denai Serigala");
    player.tap("Saya akan mengusir mereka.");
    player.until([&] { return !player.sent(kAcceptTaskID).empty(); });
    const engine::Scene* city = engine::runningScene();
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until("Denai Serigala");
    EXPECT_EQ(state(WOLVES), eUnComplete);
    EXPECT_EQ(engine::runningScene(), city);
}

// Whoever has two quests goes on talking once one of them is taken.
TEST_F(Quests, APersonWithTwoOffersBoth) {
    taskData::setMainTask(1013);
    MainScene::bindTaskToNPC();
    MainScene::FindTarger(HUNTER);
    player.tap("[Utama] Kubu Penyamun");
    player.tap("Kita serang sekarang.");
    player.until("[Sampingan] Kulit Serigala");
    EXPECT_EQ(state(1014), eUnComplete);
    EXPECT_TRUE(player.sees("[Utama] Kubu Penyamun"));
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
}

TEST_F(Quests, TheDivinerTellsWhoComesTooEarly) {
    constexpr int64_t DIVINER = 1106;
    newFunction::insertGuideFunList(GEnum::EFunctionId::StarID_24, false);
    MainScene::FindTarger(DIVINER);
    player.tap("ramalan bintang");
    player.until(text("System_NoOpen"));
}

// Nothing comes by itself while the server's answer is on its way: the tavern would open over it.
TEST_F(Quests, OneThatWantsAFriendOpensTheTavernAlone) {
    constexpr int64_t FRIEND = 1011;
    beAlone();
    taskData::setMainTask(FRIEND - 1);
    MainScene::bindTaskToNPC();
    MainScene::FindTarger(taskData::getTaskInfo(FRIEND)->StartNPC);
    player.tap("[Utama] Teman Seperjuangan");
    tell(Reply(kUpdatePlayerPrestigeID).u32(20000)); // new partners wait for their turn
    player.server.strictness.delay = 2;
    player.tap("Saya akan menjemputnya.");
    player.until(picture("jiuGuan/title.png"));
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
}

// The tavern can be entered from there, too, and who waits for the friend stands in another city.
TEST_F(Quests, OneThatWantsAFriendTakesNobodyOutOfAnInstance) {
    constexpr int64_t SECOND_FRIEND = 2009;
    beAlone();
    tellId(kAcceptTaskID, SECOND_FRIEND);
    enterInstance(1);
    player.until([] { return InstanceScene::getInstanceState(); });
    jiuGuanLayer::pushScene();
    player.tap(Target("Jemput").beside("Seroja"));
    player.until(text("Ring_InvOK"));
    player.wait(2);
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.3);
    EXPECT_EQ(engine::runningScene()->tag(), GEnum::EScene::eInstance);
}

// He has looked into the tavern before he was sent there.
TEST_F(Quests, OneThatWantsAFriendIsDoneWithWhoIsHereAlready) {
    for (int64_t quest : {1011, 2009}) {
        taskData::setMainTask(quest - 1);
        tellId(kAcceptTaskID, quest);
        EXPECT_EQ(state(quest), eComplete) << quest;
        EXPECT_FALSE(player.sees(picture("jiuGuan/title.png"))) << quest;
    }
}

TEST_F(Quests, OneThatWasGivenUpStaysSo) {
    constexpr int64_t FRIEND = 1011;
    tellHeld({{WOLVES, 1}});
    player.server.dropConnections(); // before the server's answer: it lists no quest any more
    player.tap(text("IDS_CONFIRM"));
    player.until([] { return state(WOLVES) == eNoStart; });

    beAlone();
    tellId(kAcceptTaskID, FRIEND);
    tellId(kGiveupCurrentTaskID, FRIEND);
    tell(localserver::partnerList()); // friends come all the same
    EXPECT_EQ(state(FRIEND), eNoStart);
}

// On his way to somebody the player has tapped an envelope.
TEST_F(Quests, NobodyTalksToWhoWaitsForSomethingElse) {
    MainScene::FindTarger(HEADMAN);
    player.server.strictness.delay = 3;
    emailScene::requestScene();
    player.until("Dari bendahara kota");
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
}

TEST_F(Quests, LeadToAnInstanceAgainAfterAWindowOnTheWay) {
    tellHeld({{WOLVES, 1}});
    tapTracker();
    player.wait(1);
    emailScene::requestScene();
    player.wait(15); // he has arrived
    player.tap(picture("btnClose_upSkin.png"));
    tapTracker();
    player.until(picture("wayFinding_background.png"));
}

TEST_F(Quests, LeadToAnotherCityAgainAfterALookAtTheMap) {
    constexpr int64_t CROCODILES = 2010;
    taskData::setMainTask(CROCODILES - 1);
    tellHeld({{CROCODILES, 1}});
    for (int looks = 0; looks < 2; ++looks) {
        player.wait(4);
        tapTracker();
        player.until(picture("mapworldBG_background.png"));
        player.tap(picture("mapworld/butBack_upSkin.png"));
    }
}

// --- Values of the player

TEST_F(Quests, GoOnWithTheExperienceUnlessAWindowIsOpen) {
    tellHeld({{WOLVES, 2}});
    tellId(kSubmitTaskID, WOLVES);
    constexpr int64_t PARTNER = 1515;
    const int64_t level = playerInfo::getExpLevel();
    learn(16, PARTNER);
    EXPECT_EQ(playerInfo::getMainCharacter()[PARTNER].expLevel, 16);
    EXPECT_EQ(playerInfo::getExpLevel(), level);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);

    for (Ref<Node> open :
         {Ref<Node>(engine::make<ModalWindow>()), Ref<Node>(engine::make<LBaseDlg>("ui/common/bg2.png"))}) {
        engine::runningScene()->addChild(open);
        learn(18);
        EXPECT_EQ(playerInfo::getMainExpVal(), 70);
        EXPECT_EQ(Stage::popUpWindowCount(), 1);
        open->removeFromParent();
    }

    learn(18);
    player.until("[Utama] Surat untuk Dayang"); // who took the last one back has the next
}

TEST_F(Quests, AreHandedInToNobodyButWhoEndsThem) {
    constexpr int64_t CAMP = 1014, HIDES = 3002; // both from the hunter, but the headman ends the first
    taskData::setMainTask(CAMP - 1);
    tellHeld({{CAMP, 1}, {HIDES, 4}});
    tellId(kSubmitTaskID, HIDES);
    learn(18);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
}

TEST_F(Quests, NobodyTalksToWhoIsElsewhere) {
    taskData::setMainTask(1013);
    MainScene::FindTarger(HUNTER); // he has two
    player.until("[Utama] Kubu Penyamun");
    player.tap(picture("smallClose_downSkip.png"));
    escortScene::pushScene(); // which is no window
    learn(18);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
    engine::popScene();
    MainScene::chanageMapID(1004);
    learn(18);
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
}

TEST_F(Quests, ComeWithTheLevelAlsoWhenABattleHasBroughtIt) {
    learn(1);
    EXPECT_TRUE(tracks("notCanAccept.png"));
    auto battle = engine::Scene::create();
    battle->setTag(GEnum::EScene::eFight);
    engine::pushScene(battle);
    learn(18);
    engine::popScene();
    EXPECT_TRUE(tracks("exclamation.png"));
}

TEST_F(Quests, TheListTurnsItsPagesAndLeadsToPeople) {
    taskPanelLayer::open();
    EXPECT_TRUE(player.sees("Anda belum menerima sebarang tugas."));
    player.tap(picture("btnClose_upSkin.png"));
    tellHeld({{1004}, {1005}, {1007}, {1008}, {1009}, {1010}, {1012}, {1013}, {ORE}});
    taskPanelLayer::open();
    player.wait(0.5);
    player.save("quest-list-held");
    EXPECT_EQ(player.count("Batalkan"), 2U); // two errands are complete
    for (int turn = 0; turn < 2; ++turn) {
        player.swipe({500, 400}, {-300, 0});
        player.wait(1);
    }
    player.until("[Sampingan] Besi untuk Awang"); // alone on the last page
    player.tapQuickly("Batalkan");                // another one comes to lie there
    ASSERT_EQ(player.sent(kGiveupCurrentTaskID).size(), 1U);
    EXPECT_EQ(player.sent(kGiveupCurrentTaskID)[0].ReadUInt16(), ORE);
    player.until("[Utama] Herba Embun"); // the page before
    player.tap(picture("available.png"));
    player.wait(0.5);
    player.save("quest-list-acceptable");
}

} // namespace
