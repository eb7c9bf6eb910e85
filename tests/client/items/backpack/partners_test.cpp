// The partners, played against the local server: overview, advancement, training and imparting.
#include "base/net/NetPacketID.h"
#include "client/hero/advance/packetIds.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/roleLayer.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"

using namespace NetPacketID;
using localserver::household;
using localserver::purse;
using localserver::Reply;

namespace {

std::vector<int64_t> numbers(BuffPacket packet, const std::vector<int>& bytes) {
    std::vector<int64_t> read;
    for (int width : bytes)
        read.push_back(width == 1 ? packet.ReadUInt8() : width == 2 ? packet.ReadUInt16() : packet.ReadUInt32());
    return read;
}
using Numbers = std::vector<int64_t>;

constexpr int64_t MAIN = 1502, FRIEND = 1515;

// --- The overview. Partners advance when the player has come far.

class Overview : public testing::Test {
  protected:
    Overview() {
        player.server.answer(kPlayerDataID,
                             [](BuffPacket&) { return localserver::loginData(localserver::VETERAN_PLAYER); });
        enterCity(player);
    }
    void open() { // by the bag's button back
        player.tap(Target(68, 690));
        player.until([] { return rolePackLayer::isOpen(); });
        player.tap(picture("blank_upSkin.png"));
        player.until(picture("partners.png"));
        player.wait(0.3);
    }
    void tell(const Reply& packet) {
        player.server.push(packet);
        player.wait(0.2);
    }
    Player player;
};

TEST_F(Overview, AdvancesAFriendForPoints) {
    open();
    player.tap(Target("Maju").beside("Cempaka"));
    player.until("Guna 200 mata kemajuan untuk gelaran Perwira Muda? HP bertambah 500. Anda memiliki 2400 mata.");
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return player.count("Perwira\nMuda") == 2; });
    ASSERT_EQ(player.sent(kAdvanceID).size(), 1);
    EXPECT_EQ(numbers(player.sent(kAdvanceID)[0], {1, 4, 4}), (Numbers{1, FRIEND, 1}));
    EXPECT_EQ(playerInfo::getEnterPoint(), 2200);
}

TEST_F(Overview, SaysWhatAnAdvancementNeeds) {
    auto& partners = playerInfo::getMainCharacter();
    partners[FRIEND].expLevel = 69;
    open();
    player.tap(Target("Maju").beside("Cempaka")); // looks disabled, and is
    player.tap(picture("btnHelp_upSkin.png"));
    player.until(format(text("Advance_tip1"), 70));
    player.wait(3);
    partners[FRIEND].expLevel = 75;
    tell(Reply(kUpdateAdvanceAttriID).u16(FRIEND).u16(1));
    tell(Reply(kUpdateEnterPointID).u16(300));
    player.tap(Target(picture("btnHelp_upSkin.png")).beside("Cempaka"));
    player.until(format(text("Advance_tip2"), 400));
    tell(Reply(kUpdateAdvanceAttriID).u16(FRIEND).u16(8));
    EXPECT_TRUE(player.sees(text("AdvanceWindow_highest")));
    EXPECT_EQ(player.count("Maju"), 1);
    EXPECT_TRUE(player.sent(kAdvanceID).empty());
}

TEST_F(Overview, OpensTheBagOnWhomIsTapped) {
    for (int64_t id : {1512, 1513, 1514})
        playerInfo::getMainCharacter()[id] = {.templeId = id, .expLevel = 20, .isInGroup = true};
    open();
    player.swipe("Cempaka", {-300, 0});
    player.wait(1);
    player.tap("Seroja"); // the last of five
    player.tap("Seroja");
    player.until([] { return rolePackLayer::isOpen(); });
    EXPECT_TRUE(player.sees("Seroja Lv:20"));
    EXPECT_FALSE(roleLayer::getIsEnter());
}

TEST_F(Overview, FightsForAnAdvancement) {
    open();
    player.tap(Target("Maju").beside("Wira Malam"));
    player.until(text("Advance_label3"));
    EXPECT_TRUE(player.sees("Guna 400 mata kemajuan"));
    player.save("advance");
    const int64_t power = playerInfo::getEffectivenessVal();
    player.tap(text("Advance_label2"));
    player.tap(text("Advance_label5"));
    player.tap(Target("75").beside(text("IMPART_OCCUPATION_TIP")));
    player.tap(text("Advance_StartAdvance"));
    player.until(picture("skipFight.png"));
    ASSERT_EQ(player.sent(kAdvanceID).size(), 1);
    EXPECT_EQ(numbers(player.sent(kAdvanceID)[0], {1, 4, 4}), (Numbers{0, MAIN, FRIEND}));
    EXPECT_LT(player.find("Wira\nMalam")->boxOnScreen().x, player.find("Cempaka")->boxOnScreen().x)
        << "in the back row";
    player.until("gelaran baharu ialah Perwira Gagah", 120);
    player.save("advance_result");
    EXPECT_GT(playerInfo::getEffectivenessVal(), power);
}

TEST_F(Overview, WhoSkipsTheBattleHearsOfTheNewTitle) {
    open(); // also when the server tells of it later
    player.server.answer(kAdvanceID, [](auto&) { return localserver::battle({.fighters = {3004}}); });
    player.tap(Target("Maju").beside("Wira Malam"));
    player.until(text("Advance_label3"));
    player.tap(text("Advance_StartAdvance"));
    player.tap(picture("skipFight.png"));
    player.until("gelaran baharu ialah Perwira Gagah", 1);
}

// --- Training, in the bag

class Training : public InBag {
  protected:
    Training() {
        purse.dragonCoins = 960;
        player.server.answer(kTrainingRequestID, [this](BuffPacket&) { return attempt; });
        openPanel();
    }
    void openPanel() {
        player.tap("Latihan");
        player.until("24/116");
    }
    void train() {
        player.tap(picture("advance_upSkin.png"));
        player.wait(0.3);
        player.wait(0.3); // he looks at what has come
    }
    static Reply outcome(int64_t hero, const Numbers& changes) {
        Reply reply(kTrainingRequestID);
        reply.u16(hero);
        for (int64_t change : changes)
            reply.i16(change);
        return reply;
    }
    localserver::Replies attempt = outcome(MAIN, {5, 0, 3});
};

TEST_F(Training, SavesAnAttempt) {
    const int64_t& power = playerInfo::getMainCharacter()[MAIN].combatEffectiveness;
    const int64_t before = power;
    player.server.answer(kTrainingRequestID, localserver::preparedAnswers()[kTrainingRequestID]);
    player.tap("Kukuh");
    train();
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(0), {2, 1, 1}), (Numbers{MAIN, 1, 0}));
    EXPECT_TRUE(player.sees("-3")); // asks before he loses something
    player.tap(text("TrainingWindow_butSave"));
    player.tap(text("IDS_CONFIRM"));
    player.until("30/116");
    EXPECT_TRUE(player.sees("12/116"));
    player.until([&] { return power == before + 3; });
    EXPECT_EQ(playerInfo::getLongBi(), 958);
    EXPECT_FALSE(player.sees(text("TrainingWindow_butSave")));
}

TEST_F(Training, OffersNoSavedResultAgainWhenTheLineBreaksBeforeTheQuestionIsAnswered) {
    player.server.answer(kTrainingRequestID, localserver::preparedAnswers()[kTrainingRequestID]);
    train();
    player.tap(text("TrainingWindow_butSave"));
    player.until(text("TrainingWindow_tipbutSaveHandler"));
    player.server.dropConnections();
    player.until("Sambungan ke pelayan terputus");
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !player.sent(kTrainingRequestValue).empty(); });
    player.wait(0.3);
    player.tap(text("IDS_CONFIRM"));
    player.until("29/116");
    EXPECT_FALSE(player.sees(text("TrainingWindow_butSave")));
}

TEST_F(Training, BeginsWithTheCheapestGradeForTheNextPlayer) {
    player.tap("Kukuh");
    train();
    player.restart();
    enterCity(player);
    player.tap(Target(68, 690)); // the own head
    openPanel();
    train();
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(1), {2, 1, 1}), (Numbers{MAIN, 0, 0}));
}

TEST_F(Training, MarksNoOtherGradeThanTheOneThatWasChosen) {
    household.give(6614);
    for (auto& change : household.tell())
        tell(change);
    player.tap("Guna kitab");
    player.tap("Latihan sakti");
    train();
    player.tap(text("TrainingWindow_butCancel"));
    player.tap("Latihan"); // closes the panel
    openPanel();
    train();
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(1), {2, 1, 1}), (Numbers{MAIN, 0, 0}));
    player.tap(text("TrainingWindow_butCancel"));
    player.tap("Kukuh");
    player.swipe(Target(230, 400), {-200, 0});
    player.wait(0.6);
    train();
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(2), {2, 1, 1}), (Numbers{FRIEND, 1, 0}));
}

TEST_F(Training, DecidesNothingBeforeTheAnswer) {
    const auto answer = std::exchange(attempt, {});
    train();
    player.tap(text("TrainingWindow_butSave"));
    player.tap(text("TrainingWindow_butCancel"));
    player.tap("Guna kitab"); // nor does he choose anew
    player.wait(0.2);
    EXPECT_TRUE(player.sent(kTrainingRequestSave).empty() && player.sent(kTrainingRequestDel).empty());
    EXPECT_FALSE(player.sees("Latihan asas"));
    tell(answer[0]);
    player.tap(text("TrainingWindow_butSave"));
    player.wait(0.2);
    EXPECT_EQ(player.sent(kTrainingRequestSave).size(), 1);
}

TEST_F(Training, ADoubleTapNeitherDiscardsAResultNorPaysForAnother) {
    const Vec2 place = player.find(picture("advance_upSkin.png"))->toScreen().apply({40, 20});
    auto tapTwice = [&] {
        player.tap(place);
        player.wait(0.15);
        player.tap(place);
        player.wait(0.5);
    };
    tapTwice(); // on Train
    EXPECT_TRUE(player.sent(kTrainingRequestDel).empty());
    tapTwice(); // on Discard, which lies there now
    EXPECT_EQ(player.sent(kTrainingRequestDel).size(), 1);
    EXPECT_EQ(player.sent(kTrainingRequestID).size(), 1);
}

TEST_F(Training, ADoubleTapOpensItsPanel) {
    player.wait(0.3);
    player.tap("Latihan"); // closes it
    player.doubleTap("Latihan");
    EXPECT_TRUE(player.sees("24/116"));
}

TEST_F(Training, KeepsAResultThatComesOnceItsPanelIsClosed) {
    const auto answer = std::exchange(attempt, {});
    train();
    player.tap(text("IDS_MEDICINE"));
    tell(answer[0]);
    openPanel();
    EXPECT_TRUE(player.sees(text("TrainingWindow_butSave")));
}

TEST_F(Training, TrainsNobodyElseBeforeTheAnswer) {
    attempt = {};
    train();
    player.swipe(Target(230, 400), {-200, 0});
    player.until("Cempaka Lv:");
    train();
    EXPECT_EQ(player.sent(kTrainingRequestID).size(), 1) << "the first result would be lost";
}

TEST_F(Training, AsksBeforeAResultIsLostForAnotherHeros) {
    train();
    player.swipe(Target(230, 400), {-200, 0});
    player.wait(0.6);
    train();
    EXPECT_EQ(player.sent(kTrainingRequestID).size(), 1);
    player.until("Hasil latihan Wira Malam");
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.3);
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(1), {2}), Numbers{FRIEND});
}

TEST_F(Training, ShowsAResultOnItsHeroUntilItIsDiscarded) {
    attempt = outcome(FRIEND, {7, 0, -2});
    train();
    EXPECT_FALSE(player.sees("+7"));
    const Vec2 hero{230, 400};
    player.swipe(hero, {-200, 0});
    player.until("+7");
    player.tap(text("TrainingWindow_butSave"));
    player.until(text("TrainingWindow_tipbutSaveHandler") + "?");
    player.tap(text("IDS_CANCEL"));
    player.until([&] { return !player.sees("+7"); });
    EXPECT_EQ(player.sent(kTrainingRequestDel).size(), 1);
    EXPECT_TRUE(player.sent(kTrainingRequestSave).empty());
}

TEST_F(Training, IsForTheHeroWhosePageIsOnItsWay) {
    player.swipe(Target(230, 400), {-200, 0});
    player.frames(1);
    train();
    EXPECT_EQ(numbers(player.sent(kTrainingRequestID).at(0), {2}), Numbers{FRIEND});
}

TEST_F(Training, SaysWhatIsMissing) {
    player.tap("Guna kitab");
    player.tap("Latihan lanjutan");
    train();
    player.until(text("Common_itemNoEnough"));
    player.wait(3);
    tell(Reply(kUpdatePlayerDragonCoinID).u32(1));
    train();
    player.until(text("Common_tipLongBiNoEnough"));
    player.wait(3);
    player.tap("Latihan asas");
    tell(Reply(kUpdatePlayerGoldID).u32(1007)); // a scroll asks for gold too
    train();
    player.until(text("Common_tipJinBiNoEnough"));
    EXPECT_TRUE(player.sent(kTrainingRequestID).empty());
}

// --- Imparting

class Imparting : public InBag {
  protected:
    Imparting() {
        household.heroes[1511].isInTeam = true;
        playerInfo::getMainCharacter()[1511].isInGroup = true;
        player.swipe(Target(230, 400), {-200, 0});
        player.wait(1);
        player.tap("Wariskan");
        player.until(text("IMPART_SOURCE"));
    }
    void impart() {
        player.tap(text("IMPART_SELECT_IMPART_TARGET_MSG"));
        player.tap("Daim");
        player.tap(picture("redBtn0.png"));
        player.until("Wariskan ilmu dengan 10K emas?");
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.5);
    }
};

TEST_F(Imparting, TeachesAFriend) {
    player.tap(picture("redBtn0.png"));
    player.until(text("IMPART_PLEASE_SELECT_IMPART_TARGET_MSG"));
    player.wait(3);
    impart();
    EXPECT_EQ(numbers(player.sent(PID_IMPART_ID).at(0), {2, 2, 1}), (Numbers{1511, FRIEND, 0}));
    EXPECT_EQ(purse.gold, playerInfo::getCopperCoin());
    EXPECT_TRUE(player.sees(text("Impart_Success")));
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("IMPART_SOURCE")));
    player.tap("Wariskan"); // once only
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("IMPART_SOURCE")));
}

TEST_F(Imparting, TeachesAllOfItForDragonCoins) {
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(0));
    player.tap(picture("smallClose_downSkip.png"));
    player.wait(0.5);
    player.tap("Wariskan");
    player.until(text("IMPART_SOURCE"));
    player.tap(text("IMPART_SELECT_IMPART_TARGET_MSG"));
    player.tap("Daim");
    player.tap(text("IMPART_PERFECT_IMPART"));
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Impart_Success"));
    const auto &taught = playerInfo::getMainCharacter()[1511], &teacher = playerInfo::getMainCharacter()[FRIEND];
    EXPECT_EQ(taught.expLevel, teacher.expLevel);
    EXPECT_EQ(taught.maxExp, teacher.maxExp);
}

TEST_F(Imparting, PassesOnWhatPotionsHaveDone) {
    household.heroes[FRIEND].eaten = {{4100, 2}};
    packData::setPotionRecord({{FRIEND, {{4100, 2}}}});
    impart();
    player.tap(text("IDS_CONFIRM"));
    player.swipe(Target(230, 400), {-200, 0});
    player.until("Daim Lv:");
    player.tap(text("IDS_MEDICINE"));
    player.tap(Target("Makan").beside("Pil Kekuatan I 1/2"));
    player.until("Daim makan buat kali ke-2: Pil Kekuatan I. Kekuatan +35");
}

TEST_F(Imparting, IsNotOfferedAgainWhenTheAnswerWasLostWithTheConnection) {
    player.server.answer(PID_IMPART_ID, [](BuffPacket& request) {
        localserver::preparedAnswers().at(PID_IMPART_ID)(request);
        return localserver::Replies{};
    });
    impart();
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.wait(3);
    player.tap(picture("redBtn0.png"));
    player.until(text("Impart_Success"));
}

TEST_F(Imparting, IsNotPaidForWhenTheOtherOneKnowsItAll) {
    playerInfo::getMainCharacter()[1511].expLevel = playerInfo::getMainCharacter()[FRIEND].expLevel;
    player.tap(text("IMPART_SELECT_IMPART_TARGET_MSG"));
    player.tap("Daim");
    player.tap(picture("redBtn0.png"));
    player.until(text("Impart_NoGain"));
    EXPECT_FALSE(player.sees("Wariskan ilmu dengan"));
}

TEST_F(Imparting, ARefusalLeavesNoMark) {
    player.server.answer(PID_IMPART_ID, [](BuffPacket&) { return Reply(PID_IMPART_ID).u8(0); });
    impart();
    EXPECT_TRUE(player.sees(text("IMPART_SOURCE")));
}

} // namespace
