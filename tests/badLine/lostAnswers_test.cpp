// The server has done what the player asked for, and paid for, but the line broke before its answer. What he sees once
// he is back is how things stand, so that he neither pays again nor waits for what is there.
#include "badLine/badLine.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/contests/arena/arenaLayer.h"
#include "client/contests/dragonLair/dragonLairDlg.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/contests/dragonLair/receiveCrystalDlg.h"
#include "client/hero/advance/packetIds.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDetail.h"
#include "client/hero/practice/practiceDialogBoxLayer.h"
#include "client/hero/zodiac/zodiacScene.h"
#include "client/items/backpack/equipTraderLayer.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/beset/besetScene.h"
#include "client/items/beset/packetIds.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/packetIds.h"
#include "client/items/gem/packetIds.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/packetIds.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/luck/sweepstake/sweepstakeLayer.h"
#include "client/luck/treasureHouse/packetIds.h"
#include "client/luck/treasureHouse/treasure.h"
#include "client/offers/activity/ValentinesActivity.h"
#include "client/offers/activity/packetIds.h"
#include "client/world/escort/escortScene.h"
#include "client/world/escort/packetIds.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"
#include "localserver/answers/dragonLair.h"
#include "localserver/answers/meditation.h"
#include "localserver/answers/prizeWheel.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class LostAnswers : public BadLine {
  protected:
    void tapAll(const std::vector<Target>& targets) {
        for (const Target& target : targets) {
            player.tap(target);
            player.wait(0.3);
        }
    }
    void payUnheard(void (*window)(), const std::vector<Target>& taps, int64_t request, double look = 0) {
        loseAnswers(request);
        open(window);
        player.wait(look);
        tapAll(taps);
        EXPECT_EQ(player.sent(request).size(), 1);
    }
};

TEST_F(LostAnswers, WhatWasPaidForIsThereOnceThePlayerIsBack) {
    const struct {
        const char* name;
        void (*open)();
        std::vector<Target> taps;
        int64_t request;
        Target truth;
    } PAYMENTS[] = {
        {"crystals",
         besetScene::requestScene,
         {"Sabar Jingga", text("BesetUserItem_butPolish"), text("PolishAttributeItem_butOpenAtt"), "Sahkan"},
         KBesetPropertyBarOpenID,
         text("PolishAttributeItem_lockCb")}, // which a single bar hasn't
        {"dragon cards", wFindDragonScene::pushScene, {"Cari naga"}, kFlipOneTimesID, "Sahkan"},
        {"dragon lair",
         [] {
             localserver::dragonLair.today = 20;
             playerInfo::setTodayRecord(20);
             dragonLairDlg::openDragonChallenge(1);
         },
         {"Ulang", "Sahkan"},
         PID_DRAGON_REFRESH,
         "Tikus Padi"}, // on the first floor
        {"flowers", ValentinesActivity::SendRequestPackte, {"Serahkan"}, KSacrificeID, "15 Syiling Naga"},
        {"gems",
         equipStrengthenLayer::pushScene,
         {text("Gem_Label2"), text("Gem_StartSynthesis")},
         Gem_SynthesisID,
         "12/4"}, // of the next kind
        {"merchant",
         [] { equipTraderLayer::requestScene(1104); },
         {text("BusinessmanWindow_tbRepurchase"), picture("goodIco/4202.png"), text("PackWindow_tipMenuName5"),
          "Sahkan"},
         kSellGoodID,
         picture("advance_upSkin.png").beside("Kulit")},
        {"potions",
         rolePackLayer::pushScene,
         {text("IDS_MEDICINE"), "Makan", "Sahkan"},
         kUseMedinceID,
         "Pil Kekuatan VI 1/7"},
        {"queen's pool",
         [] { escortScene::pushScene(true); },
         {text("Ring_To_MAX_Btn"), text("IDS_CONFIRM"), Target(text("IDS_CONFIRM")).beside(text("IDS_CANCEL"))},
         kEscortZhaoHuanBuddhaID,
         "500/500"},
        {"horoscopes",
         huntScene::pushScene,
         {"Tukar", Target("Tukar").beside("[Helang]"), "Sahkan"},
         kExchangeHoroscope,
         "Serpihan bintang: 5"},
        {"stardust",
         zodiacScene::createScene,
         {"Tukar", text("BesetWindow_butExchange")},
         kExchangeStardust,
         "Mata Kemajuan anda: 2300"},
        {"wings",
         godWingData::wingBeginRequest,
         {picture("ui/godWing/pay_btn.png"), "Sahkan"},
         kGodWingBuyFragmentID,
         "1/1"},
    };
    for (const auto& payment : PAYMENTS) {
        SCOPED_TRACE(payment.name);
        payUnheard(payment.open, payment.taps, payment.request, 1.5);
        cut();
        player.until(payment.truth);
        EXPECT_TRUE(player.sent(payment.request).empty());
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

TEST_F(LostAnswers, TheDaysCrystalsAreNotSoldAgain) {
    payUnheard(receiveCrystalDlg::openCrystalInterface, {"*3", "Sahkan"}, kReceiveRewoardID);
    cut();
    EXPECT_FALSE(player.sees("*3"));
}

TEST_F(LostAnswers, WhoHasAdvancedBearsHisNewTitle) {
    payUnheard(roleLayer::pushScene, {"Maju", "Sahkan"}, kAdvanceID);
    cut();
    player.until([&] { return player.count("Perwira\nMuda") == 2; });
}

// The next one may be dearer, or destroy what nobody has seen yet.
TEST_F(LostAnswers, NoSecondPurchaseIsOfferedBeforeTheFirstIsAnswered) {
    const Target hurry = picture("butCD_upSkin.png"), compound = "Gabung segera";
    const Target eagle = Target("Tukar").beside("[Helang]");
    const Target polish = text("BesetUserItem_butPolish"), openBar = text("PolishAttributeItem_butOpenAtt"),
                 tenTimes = text("PolishAttributeWindow_butBatchPolish");
    const struct {
        const char* name;
        void (*open)();
        std::vector<Target> taps;
        int64_t request;
    } PURCHASES[] = {
        {"advancement", roleLayer::pushScene, {"Maju", "Sahkan", "Maju"}, kAdvanceID},
        {"bishop", huntScene::pushScene, {"Panggil paderi", "Sahkan", "Panggil paderi"}, kCallEnvoy},
        {"crystal",
         besetScene::requestScene,
         {"Sabar Jingga", polish, openBar, "Sahkan", openBar},
         KBesetPropertyBarOpenID},
        {"ten times",
         besetScene::requestScene,
         {"Sabar Jingga", polish, tenTimes, tenTimes, "Sahkan", tenTimes},
         KBesetBatchBaptizeID},
        {"horoscope", huntScene::pushScene, {"Tukar", eagle, "Sahkan", eagle}, kExchangeHoroscope},
        {"hurry", arenaLayer::pushScene, {hurry, "Sahkan", hurry}, kCancelCDID},
        {"potion", rolePackLayer::pushScene, {text("IDS_MEDICINE"), "Makan", "Sahkan", "Makan"}, kUseMedinceID},
        {"upgrade", equipStrengthenLayer::pushScene, {"Naik Taraf", compound, "Sahkan", compound}, kCompoundID},
    };
    localserver::household.take(4201, 9); // ore for the upgrade
    for (const Reply& packet : localserver::household.tell())
        player.server.push(packet);
    player.server.push(localserver::dailyLimit(GEnum::EFunctionConfig::ArenaChallenge, 3, 1, 600)); // a rest
    for (const auto& purchase : PURCHASES) {
        SCOPED_TRACE(purchase.name);
        payUnheard(purchase.open, purchase.taps, purchase.request);
        EXPECT_FALSE(player.sees("Sahkan"));
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

// On a slow line they come seconds after the connection, and that may have been away for longer than he would wait for
// an answer.
TEST_F(LostAnswers, NothingIsOfferedAgainBeforeThePlayersDataAreBack) {
    payUnheard(rolePackLayer::pushScene, {text("IDS_MEDICINE"), "Makan", "Sahkan"}, kUseMedinceID);
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::Replies{}; });
    cut(30);
    tapAll({"Makan"});
    EXPECT_FALSE(player.sees("Sahkan"));
    for (const Reply& packet : localserver::loginData(localserver::VETERAN_PLAYER))
        player.server.push(packet);
    player.wait(0.3);
    tapAll({"Makan"});
    EXPECT_TRUE(player.sees("Sahkan"));
}

// What was free, or had its ticket or key, may cost coins by now.
TEST_F(LostAnswers, NoLuckIsTriedAgainBeforeThePlayersDataAreBack) {
    const Target egg = picture("egg1.png"), start = picture("sweepStakeRoundmin.png");
    const struct {
        const char* name;
        void (*open)();
        std::vector<Target> taps;
        int64_t request;
    } TURNS[] = {{"egg", smashEggScene::requestScene, {egg}, KsmashEggID},
                 {"treasure", treasure::createWindow, {"Cabut sekali", "Sahkan"}, Treasure_ExploreID},
                 {"wheel", sweepstakeLayer::requestDataSweepstake, {start}, kSweepstakeBeginID},
                 {"prizes", sweepstakeLayer::requestDataSweepstake, {"Tukar: 10"}, kSweepstakeRefulshID}};
    localserver::prizeWheel.freeTurns = 2;
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::Replies{}; });
    for (const auto& turn : TURNS) {
        SCOPED_TRACE(turn.name);
        payUnheard(turn.open, turn.taps, turn.request);
        cut();
        tapAll({turn.taps.front()});
        EXPECT_TRUE(player.sent(turn.request).empty());
        EXPECT_FALSE(player.sees("Sahkan"));
    }
}

// His data tell of it somewhere in the middle.
TEST_F(LostAnswers, ABottleThatWasEmptiedIsShownEmpty) {
    loseAnswers(kPracticeDrawEXPID);
    open(practiceDialogBoxLayer::showPracticeDialog);
    const std::string before = std::to_string(practiceDetail::getTotalPracticeExp());
    player.tap(picture("btnDrawExp_upSkin.png"));
    player.server.answer(kPlayerDataID, [](auto&) { return localserver::meditationToday(); });
    cut();
    player.wait(2.5); // the notice of what was in it has passed
    EXPECT_FALSE(player.sees(before));
}

TEST_F(LostAnswers, NothingIsBoughtThatHasComeBehindTheQuestion) {
    const struct {
        const char* name;
        void (*open)();
        Target tap;
        Reply news;
        int64_t request;
    } PURCHASES[] = {
        {"bishop", huntScene::pushScene, "Panggil paderi", Reply(kUpdateNpc).u8(0b1001).u8(0), kCallEnvoy},
        {"colosseum", abattoirScene::pushScene, text("Common_reset"), Reply(kAbattoirFightOverID).u8(0),
         kAbattoirRefreshID},
        {"heroic instances", InstanceHeroWindow::openAgain, text("HEROIC_INSTANCE_REFRESH"),
         Reply(kEliteCopyRecordID).u16(2).u16(2001).u8(0).u16(2003).u8(0), kRefreshHeroicInstanceID},
    };
    player.server.push(Reply(kAbattoirFightOverID).u8(1).u16(1)); // there is something to reset
    for (const auto& purchase : PURCHASES) {
        SCOPED_TRACE(purchase.name);
        open(purchase.open);
        player.wait(0.5);
        player.tap(purchase.tap);
        player.server.push(purchase.news);
        player.wait(0.3);
        player.tap("Sahkan");
        player.wait(0.3);
        EXPECT_TRUE(player.sent(purchase.request).empty());
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

} // namespace
