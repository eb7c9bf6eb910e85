// A bad line: windows whose connection is cut while they are open, and quick taps on what pays. A new window that asks
// the server gets a line in the first table, one that pays without a question a line in the second.
#include "badLine/badLine.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/kit/spend.h"
#include "base/lib/Common.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/request.h"
#include "client/city/gameNotice/noticeScene.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarSummonWindow.h"
#include "client/contests/altar/altarWindow.h"
#include "client/contests/altar/packetIds.h"
#include "client/contests/arena/arenaLayer.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/dragonLair/dragonLairScene.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/contests/faction/factionWindow.h"
#include "client/contests/faction/packetIds.h"
#include "client/contests/henchman/henchmanWindow.h"
#include "client/contests/henchman/packetIds.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumScene.h"
#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/weeklyRankingWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/sealFiendDlg.h"
#include "client/guilds/worldSacrifice/packetIds.h"
#include "client/guilds/worldSacrifice/worldSacrificeScene.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/fighting/fightingLayer.h"
#include "client/hero/fighting/packetIds.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/addJinjiTip.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petData.h"
#include "client/hero/pet/petWindow.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDialogBoxLayer.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/hero/zodiac/zodiacScene.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/beset/besetScene.h"
#include "client/items/beset/packetIds.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/packetIds.h"
#include "client/items/model/packData.h"
#include "client/luck/gamble/gambleWindow.h"
#include "client/luck/gamble/packetIds.h"
#include "client/luck/question/QuestionDlg.h"
#include "client/luck/question/packetIds.h"
#include "client/luck/slots/packetIds.h"
#include "client/luck/slots/slotsWindow.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "client/luck/sweepstake/packetIds.h"
#include "client/luck/sweepstake/sweepstakeLayer.h"
#include "client/luck/treasureHouse/packetIds.h"
#include "client/luck/treasureHouse/treasure.h"
#include "client/offers/eventNew/EventNewWin.h"
#include "client/offers/eventNew/packetIds.h"
#include "client/offers/monthCard/monthCardDlg.h"
#include "client/offers/monthCard/packetIds.h"
#include "client/offers/weekendActive/packetIds.h"
#include "client/offers/weekendActive/weekendActiveScene.h"
#include "client/people/email/emailScene.h"
#include "client/people/email/packetIds.h"
#include "client/world/escort/escortScene.h"
#include "client/world/escort/packetIds.h"
#include "client/world/mineWarfare/mineWarScene.h"
#include "client/world/mineWarfare/packetIds.h"

using namespace NetPacketID;
using localserver::Replies, localserver::Reply;

namespace {

TEST_F(BadLine, AnOpenWindowAsksAgainForWhatItShows) {
    const struct {
        const char* name;
        void (*open)();
        int64_t request;
    } WINDOWS[] = {
        {"altar", altarWindow::showAltarWindow, kAltarRefreshStatusID},
        {"arena", arenaLayer::pushScene, kRefreshArenaListID},
        {"captives", henchmanWindow::showHenchmanWindow, PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID},
        {"convoys", [] { escortScene::pushScene(); }, kEscortListID},
        {"crystals", besetScene::requestScene, KBesetPackContentID},
        {"dragon lairs", dragonLairScene::openDragonChoose, PID_DRAGON_RANKINMG},
        {"eggs", smashEggScene::requestScene, KsmashEggPanelID},
        {"factions", factionWindow::showFactionWindow, PID_FACTION_TOGGLE_FACTION_STATE_ID},
        {"horoscopes", huntScene::pushScene, kUpdateNpc},
        {"mail", emailScene::requestScene, kEmailListID},
        {"mines", mineWarScene::createScene, kMineAreaInfoID},
        {"month card", monthCardDlg::requestWindow, KMonthcardEnterSystemID},
        {"new events", EventNewWin::createWindow, kEventNewListID},
        {"pets", petWindow::requestWindow, KPetEnterSystemID},
        {"pets' bag", [] { askServer(KPetBackpackID, PetHandler::SendPetBackpack, petData::receivePetBackpack); },
         KPetBackpackID},
        {"power", fightingLayer::pushScene, kZhanDouLiRankID},
        {"prize wheel", sweepstakeLayer::requestDataSweepstake, kSweepstakeEnterID},
        {"quiz", QuestionDlg::openQuestionDlg, mQuestionTopic},
        {"ranking", weeklyRankingWindow::showWeeklyRankingWindow, PID_RANKING_QUERY_RANKING_INFO_ID},
        {"roulette", gambleWindow::showGambleWindow, PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS},
        {"slots", slotsWindow::showSlotsWindow, PID_SLOTS_ENTER_ID},
        {"tower", pandemoniumScene::requestScene, kPandemoniumInfoID},
        {"treasure house", treasure::createWindow, Treasure_OpenID},
        {"weekend", weekendActiveScene::requestScene, kWeekendActiveRequestID},
        {"wings", godWingData::wingBeginRequest, kGodWingBeginID},
        {"world shrine", worldSacrificeScene::pushScene, PID_SACRIFICE_2232},
    };
    for (const auto& window : WINDOWS) {
        SCOPED_TRACE(window.name);
        open(window.open);
        ASSERT_FALSE(player.sent(window.request).empty());
        cut();
        EXPECT_FALSE(player.sent(window.request).empty());
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

int64_t talentLevel(int64_t id) { return thaumaturgyData::getUpdateTalentData().at(id).level; }

void joinTheSeal() {
    sealFiendScene::pushScene();
    sendRequest(PID_SEALFIEND_2242, u8(0));
}

TEST_F(BadLine, AQuickTapPaysOnce) {
    const struct {
        const char* name;
        void (*open)();
        const char* tap; // the key of the button's text
        int64_t request;
        const char* askKey = ""; // the player has ticked not to be asked
    } PAYMENTS[] = {
        {"arena", arenaLayer::pushScene, "Arena_AddTimes1", kPlusArenaChallengeTimesID, "Arena_AddChallenge"},
        {"fiend's seal", joinTheSeal, "GuildPicsBtn_dare", PID_SEALFIEND_2243, "FYMS_LongBiZhaoHuanTianShi"},
        {"bishop", huntScene::pushScene, "StartAstrologyView_butCallNpcItem", kCallEnvoy, "AstrologyCallBishop"},
        {"hero crystal", altarWindow::showAltarWindow, "Altar_Buy", kAltarBuyDragonCrystalID, "BuyHeroCrytal"},
        {"meditation", practiceDialogBoxLayer::showPracticeDialog, "PRACTICE_QUICKEN_HALF_HOUR", kPracticeStartID},
        {"pet pills", addJinjiTip::pushScene, "Common_comfirm", KPetPayID},
        {"pet's talent", petWindow::requestWindow, "Pet_Label53", KPetTalentLearningID},
        {"world shrine", worldSacrificeScene::pushScene, "MyClan_Shrine_btn", PID_SACRIFICE_2233},
    };
    for (const auto& payment : PAYMENTS) {
        SCOPED_TRACE(payment.name);
        player.server.answer(payment.request, [](auto&) { return Replies{}; });
        if (*payment.askKey)
            setAsksFirst(payment.askKey, false);
        open(payment.open);
        player.tapQuickly(text(payment.tap), 3);
        player.server.push(localserver::dailyLimit(GEnum::EFunctionConfig::SmashEggTimes, 3, 1)); // no answer to it
        sendRequest(PID_SEALFIEND_2241, u8(0));
        player.wait(0.3);
        player.tap(text(payment.tap));
        player.wait(0.3);
        EXPECT_EQ(player.sent(payment.request).size(), 1);
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

// The day's count, by which prices rise, may come a little after the purse.
TEST_F(BadLine, NothingMoreIsBoughtBeforeItsPriceIsKnown) {
    const struct {
        const char* name;
        void (*open)();
        Target buy;
        int64_t request;
    } PURCHASES[] = {
        {"altar", [] { altarSummonWindow::showAltarSummonWindow(1, altarData::Exp); }, text("Altar_Refresh"),
         kAltarRefreshQualityID},
        {"arena", arenaLayer::pushScene, text("Arena_AddTimes1"), kPlusArenaChallengeTimesID},
        {"hero crystal", altarWindow::showAltarWindow, text("Altar_Buy"), kAltarBuyDragonCrystalID},
        {"meditation", practiceDialogBoxLayer::showPracticeDialog, text("PRACTICE_QUICKEN_HALF_HOUR"),
         kPracticeStartID},
        {"stamina", [] {}, picture("butAddTili_upSkin.png"), kBuyStrengthID},
    };
    for (const auto& purchase : PURCHASES) {
        SCOPED_TRACE(purchase.name);
        Replies counts;
        player.server.answer(purchase.request, [&](auto& asked) {
            Replies all = localserver::preparedAnswers().at(purchase.request)(asked);
            for (const Reply& reply : all)
                if (reply.packet().GetPacketID() == kPlayerAbilityID)
                    counts.push_back(reply);
            std::erase_if(all, [](const Reply& reply) { return reply.packet().GetPacketID() == kPlayerAbilityID; });
            return all;
        });
        auto buy = [&] {
            player.tap(purchase.buy);
            player.wait(0.3);
            if (player.sees(text("IDS_CANCEL")))
                player.tap(text("IDS_CONFIRM"));
            player.wait(0.3);
        };
        open(purchase.open);
        buy();
        buy();
        EXPECT_EQ(player.sent(purchase.request).size(), 1);
        for (const Reply& packet : counts)
            player.server.push(packet);
        player.wait(0.4);
        buy();
        EXPECT_EQ(player.sent(purchase.request).size(), 2);
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

TEST_F(BadLine, AButtonThatWaitsComesBackWhenItsAnswerIsLost) {
    const struct {
        const char* name;
        void (*open)();
        Target way, button; // the first one leads to the second
        int64_t request;
    } WINDOWS[] = {
        {"automatic hunt", huntScene::pushScene, picture("npc1_up.png"), text("StartAstrologyView_butAuto"), kHuntOnce},
        {"training", rolePackLayer::pushScene, text("trainingwindowtitle"), picture("advance_upSkin.png"),
         kTrainingRequestID},
    };
    for (const auto& window : WINDOWS) {
        SCOPED_TRACE(window.name);
        open(window.open);
        player.tap(window.way);
        player.wait(0.5);
        player.server.answer(window.request, [](auto&) { return Replies{}; });
        player.tap(window.button);
        player.wait(31);
        player.server.forgetReceived();
        player.tap(window.button);
        player.wait(0.3);
        EXPECT_FALSE(player.sent(window.request).empty());
    }
}

// What the player owns and has learnt is told at the login only: what he has changed since counts without its window.
TEST_F(BadLine, BooksWhatIsAnsweredOnceItsWindowIsClosed) {
    constexpr int64_t TALENT = 1, PILL = 4100, WAREHOUSE = 2;
    const auto [hero, worn] = *playerInfo::getRoleEquipmentList()->begin();
    const auto [item, before] = *worn.begin();
    const int64_t slots = playerInfo::getRoleStorageCapacity(), talent = talentLevel(TALENT);
    const int64_t pills = packData::getPotionRecord(hero, PILL);
    player.server.push(Reply(kRefiningID).u32(item).u16(2).u16(2).u8(0));
    player.server.push(Reply(kEnchanBindID).u8(0).u32(item));
    player.server.push(Reply(kExpandInventoryID).u8(WAREHOUSE).u16(3).u8(0));
    player.server.push(Reply(kUseMedinceID).u16(hero).u32(PILL).u8(0));
    player.server.push(Reply(kAddTalentPacket).u16(TALENT).u8(0).u16(talent + 1));
    player.wait(0.3);
    const GoodRecord& now = *equipStrengthenLayer::getRoleEquipmentList(item);
    EXPECT_EQ(now.refiningLevel, before.refiningLevel + 2);
    EXPECT_EQ(now.enchantingLevel, before.enchantingLevel + 1);
    EXPECT_EQ(playerInfo::getRoleStorageCapacity(), slots + 3);
    EXPECT_EQ(packData::getPotionRecord(hero, PILL), pills + 1);
    EXPECT_EQ(talentLevel(TALENT), talent + 1);
}

TEST_F(BadLine, BooksWhatIsAnsweredAfterThePlayerHasGivenItUp) {
    player.server.answer(kSigninSysID, [](auto&) { return Replies{}; });
    noticeScene::sendSignInPack();
    player.until(text("IDS_NO_ANSWER"), 35);
    EXPECT_FALSE(noticeScene::isTodaySigned());
    player.server.push(Reply(kSigninSysID).u8(1));
    player.until(noticeScene::isTodaySigned);
}

TEST_F(BadLine, ASkippedBattleTellsWhatItHasBroughtHoweverLate) {
    const struct {
        const char* name;
        void (*open)();
        Target fight;
        int64_t request;
        const char* gain;
    } BATTLES[] = {
        {"colosseum", abattoirScene::pushScene, text("DragonLair_Challenge"), kAbattoirFightID, "Pengalaman +"},
        {"palaces", zodiacScene::createScene, picture("zodiac/start_upSkin.png"), kZodiacPlayID, "Jiwa Tempur +"},
    };
    for (const auto& battle : BATTLES) {
        SCOPED_TRACE(battle.name);
        Replies late;
        player.server.answer(battle.request, [&](auto& asked) {
            late = localserver::preparedAnswers().at(battle.request)(asked);
            const Reply record = late.front();
            late.erase(late.begin());
            return record;
        });
        open(battle.open);
        player.tap(battle.fight);
        player.tap(picture("skipFight.png"));
        player.wait(1);
        for (const Reply& packet : late)
            player.server.push(packet);
        player.until(battle.gain);
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

// Whoever walks there is told after the answer to entering it.
TEST_F(BadLine, FillsAStreetThatWasEnteredJustBefore) {
    constexpr int64_t ANOTHER_CITY = 1005;
    const auto enter = localserver::preparedAnswers().at(kEnterSceneID);
    player.server.answer(kEnterSceneID, [enter](auto& request) { return Replies{enter(request).front()}; });
    MapRequestHandler::SendEnterScenePacket(ANOTHER_CITY, INIT_PLAYERX, INIT_PLAYERY, true);
    player.until([] { return playerInfo::getSceneID() == ANOTHER_CITY; });
    player.server.answer(kEnterSceneID, enter);
    cut();
    player.until("Lela");
}

// What is left of the day comes unasked: nothing shown for free is paid for.
TEST_F(BadLine, BringsTheDaysCountsAgain) {
    constexpr int64_t LIMIT = GEnum::EFunctionConfig::SmashEggTimes;
    localserver::dailyLimit(LIMIT, 3, 1); // the client doesn't hear of it
    cut();
    player.until([] { return FunctionConfig::getRemainCount(LIMIT) == 3; });
}

} // namespace
