// The altar, opened from the city's reminders and played against the local server.
#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "client/contests/altar/AltarRequestHandler.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarWindow.h"
#include "client/contests/altar/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/altar.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using altarData::Exp, altarData::Gold, altarData::PillarRecord;
using GEnum::EFunctionId::AltarID_15;
using localserver::altar, localserver::COMPANION, localserver::Replies, localserver::Reply;
using testing::ElementsAre, testing::Eq, testing::Optional;

namespace {

Target free(int pillar) { return picture("unlock_level0_" + std::to_string(pillar) + "_background.png"); }
const Target EXP = picture("hg_background.png"), GOLD = picture("tc_background.png");
const std::string YES = "Sahkan";

class Altar : public InCity {
  protected:
    Altar() { tell(Reply(kLookPlayerVIPInfoID).u8(7).u32(250).u32(800)); }

    void know(const std::vector<PillarRecord>& pillars) {
        altar.pillars = pillars;
        AltarRequestHandler::SendRefreshAltarStatusPacket();
        player.wait(0.3);
    }
    void open(const std::vector<PillarRecord>& pillars) {
        know(pillars);
        altarWindow::showAltarWindow();
        player.until("Kristal naga");
        player.wait(0.3);
    }
    void untilNoticesPass() { player.wait(2.1); } // before that a tap only closes them
    size_t busy() const { return static_cast<size_t>(altarData::getSummonedOrCoolDownPillarsNum()); }
};

TEST_F(Altar, GivesAPartnerTheExperienceThatWasSummonedForHim) {
    know({{}, {}, {}});
    player.tap(picture("leftList_upSkin.png"));
    player.tap("0/3 tiang");
    player.until("Kristal naga");
    player.tap(free(1));
    player.tap(EXP);
    player.until("Gred: Besi");
    player.tap(YES);
    player.until([&] { return busy() == 1; });
    player.wait(1);
    player.save("altar-summoned");

    const int64_t before = playerInfo::getMainCharacter().at(COMPANION).templeExp;
    player.tap(free(1));
    player.until("Pengalaman +7200");
    player.save("altar-picked");
    EXPECT_EQ(playerInfo::getMainCharacter().at(COMPANION).templeExp, before + 7200);
    EXPECT_TRUE(player.sees("01:29:5") || player.sees("01:30:00")) << "it rests now";

    player.wait(0.5); // until a double tap is over
    player.tap(free(1));
    player.until(format(text("ALTAR_REDUCE_COOL_DOWN_TIME"), 40)); // two begun hours
    player.tap(YES);
    player.until([&] { return busy() == 0; });
    EXPECT_FALSE(player.sees(picture("coolDown_background.png")));
}

TEST_F(Altar, ADoubleTapOnWhatIsPickedPaysForNoShorterRest) {
    open({{.summonType = Exp, .partnerId = COMPANION, .partnerLevel = 21}});
    setAsksFirst("Alter_CollingSpend", false);
    player.tap(free(1));
    player.until([] { return altarData::getRemainTime(1) > 0; }); // the answer is quicker than the finger
    player.tap(free(1));
    player.wait(0.5);
    EXPECT_TRUE(player.sent(kAltarReduceCoolDownTimeID).empty());
}

TEST_F(Altar, OpensOnePillarAfterTheOther) {
    const Target fifth = picture("lock_4_background.png"), sixth = picture("lock_3_background.png");
    open({{}, {}, {}, {}});
    player.tap(sixth);
    player.wait(0.2);
    EXPECT_FALSE(player.sees(YES));
    player.tap(fifth);
    player.until(format(text("Altar_BuildMC"), 100));
    player.tap(text("IDS_TIP_NEVER"));
    player.tap(YES);
    player.until([] { return altarData::getOpenedPillarsNum() == 5; });
    EXPECT_FALSE(player.sees(fifth));

    // The request names no pillar: a second tap would open, and pay for, the one behind it.
    player.server.answer(kAltarOpenPillarID, [](auto&) { return Replies{}; });
    player.wait(0.2);
    player.tap(sixth);
    AltarRequestHandler::SendRefreshAltarStatusPacket(); // as the window does when it opens: that is no answer to it
    player.wait(0.3);
    player.tap(sixth);
    player.wait(0.5);
    EXPECT_EQ(player.sent(kAltarOpenPillarID).size(), 2);
    player.until(text("IDS_NO_ANSWER"), 35);
    player.wait(2.5);
    player.tap(sixth); // no answer is a refusal: he may try again
    player.wait(0.2);
    EXPECT_EQ(player.sent(kAltarOpenPillarID).size(), 3);
}

TEST_F(Altar, SellsNoPillarBeforeItKnowsThem) {
    player.server.answer(kAltarRefreshStatusID, [](auto&) { return Replies{}; });
    player.restart();
    enterCity(player);
    altarWindow::showAltarWindow();
    constexpr Vec2 FIRST{352, 155};
    player.tap(FIRST);
    player.wait(0.2);
    EXPECT_FALSE(player.sees(YES));
}

TEST_F(Altar, EachPillarHasItsPrices) {
    constexpr int64_t OPENED[] = {0, 50, 50, 100, 100, 200, 200, 400};
    constexpr int64_t RAISED[][2] = {{200, 1000}, {300, 1200}, {400, 1400}, {500, 1600},
                                     {600, 1800}, {700, 2000}, {800, 2200}, {900, 2400}};
    for (int64_t pillar = 1; pillar <= 8; ++pillar) {
        const auto i = static_cast<size_t>(pillar - 1);
        EXPECT_EQ(altarData::getOpenPillarCost(pillar), OPENED[i]) << pillar;
        for (int64_t level : {0, 1})
            EXPECT_EQ(altarData::getUpgradePillarCost(pillar, level), RAISED[i][level]) << pillar;
    }
}

TEST_F(Altar, RaisesThePillarsInTurn) {
    const struct {
        std::vector<int64_t> levels;
        std::optional<int64_t> next;
    } cases[] = {{{1, 1, 1, 0, 0, 0, 0}, {}},
                 {{1, 1, 1, 0, 0, 0, 0, 0}, 4},
                 {{1, 1, 1, 1, 1, 1, 1, 1}, 1},
                 {{2, 2, 2, 2, 2, 2, 2, 1}, 8},
                 {{2, 2, 2, 2, 2, 2, 2, 2}, {}}};
    for (const auto& [levels, next] : cases) {
        std::vector<PillarRecord> pillars;
        for (int64_t level : levels)
            pillars.push_back({.pillarLevel = level});
        know(pillars);
        EXPECT_THAT(altarData::getUpgradeIndex(), Eq(next));
    }
    std::vector<PillarRecord> pillars(8);
    pillars[0].pillarLevel = 1;
    pillars[7] = {.summonType = Gold, .summonQuality = 4, .partnerId = COMPANION, .partnerLevel = 21};
    open(pillars);
    player.save("altar-all-open");
    constexpr Vec2 EDGE{647, 250}; // of what floats over the eighth pillar
    player.tap(EDGE);
    player.until([] { return altarData::getSummonedPillars().empty(); });
    player.tap("Naik taraf");
    player.until(format(text("Altar_UpdateMCSpend"), 300, 2) + text("Altar_PurpleMC"));
    player.tap(YES);
    player.until([] { return altarData::getUpgradeIndex() == 3; });
    EXPECT_EQ(playerInfo::getLongBi(), 660);
}

TEST_F(Altar, SummonsOnAllFreePillarsAndPicksThemAtOnce) {
    altar.crystals = 2;
    tell(Reply(kUpdatePlayerFragonCrystalID).u8(2));
    open({{.time = 1'400'100'000}, {}, {}, {}, {}});
    player.tap("Seru semua");
    player.tap(GOLD);
    player.until("Gred: Emas");
    player.save("altar-batch");
    player.tap("Segarkan");
    player.until(text("Altar_HasedFullLevel"));
    untilNoticesPass();
    player.tap(Target("Seru semua").beside("Peti Emas"));
    player.until(format(text("ALTAR_BATCH_SUMMON") + text("Altar_CallTreasureChests"), 200));
    player.tap(YES);
    player.until([&] { return busy() == 3; });
    EXPECT_THAT(altarData::getSummonedPillars(), ElementsAre(2, 3)) << "a crystal each";

    player.tap("Seru semua"); // the others are free
    player.tap(GOLD);
    player.until(text("Altar_NoHeroCrytal"));
    untilNoticesPass();
    player.tap(EXP);
    player.tap(Target("Seru semua").beside("Cawan Emas"));
    player.tap(YES);
    player.until("Kutip semua");
    player.tap("Kutip semua");
    player.until([] { return altarData::getSummonedPillars().empty(); });
    EXPECT_EQ(player.sent(kAltarPickID).size(), 4);
}

TEST_F(Altar, AsksAgainWhenAnotherPillarIsFreeBehindTheQuestion) {
    const std::string question = text("ALTAR_BATCH_SUMMON") + text("Altar_CallHolyGrail");
    open({{}, {.time = engine::clock::deviceSeconds() + 5}});
    player.tap("Seru semua");
    player.tap(EXP);
    player.tap(Target("Seru semua").beside("Cawan Emas"));
    player.until(format(question, 100));
    player.wait(6);
    player.tap(YES);
    player.until(format(question, 200));
    EXPECT_TRUE(player.sent(kAltarBatchSummonID).empty());
    player.tap(YES);
    player.until([] { return altarData::getSummonedPillars().size() == 2; });
}

TEST_F(Altar, TellsOfTheLevelsThatOnePickAfterTheOtherBrings) {
    const PillarRecord summon{.summonType = Exp, .summonQuality = 4, .partnerId = COMPANION, .partnerLevel = 21};
    playerInfo::getMainCharacter().at(COMPANION).templeExp = 27300 - 10000 - 5000; // half of the second one is missing
    open({summon, summon});
    const double gain = altarData::getSummonGainValue(Exp, 1, 21, 4);
    playerInfo::getMainCharacter().at(COMPANION).templeExp = 27300 - static_cast<int64_t>(gain) - 1;
    player.tap("Kutip semua");
    player.until(format(text("ALTAR_PARTNER_UPGRADE"), 22));
    EXPECT_TRUE(player.sees(format("Pengalaman +%s", gain)));
    player.save("altar-batch-picked");
}

TEST_F(Altar, RaisesTheQualityAsFarAsThePartnerMayLearn) {
    open({{}});
    player.tap(free(1));
    player.tap(EXP);
    player.until("Gred: Besi");
    player.save("altar-summon");
    player.server.answer(kAltarRefreshQualityID, [](auto&) { return Replies{}; });
    player.tap("Segarkan");
    AltarRequestHandler::SendRefreshAltarStatusPacket(); // tells the qualities, too
    player.wait(0.3);
    player.tap("Segarkan"); // not before the answer to the first one
    EXPECT_EQ(player.sent(kAltarRefreshQualityID).size(), 1);
    player.until(text("IDS_NO_ANSWER"), 35); // but not for good
    player.wait(2.5);
    player.server.answer(kAltarRefreshQualityID, localserver::preparedAnswers().at(kAltarRefreshQualityID));
    player.doubleTap("Segarkan");
    player.until("Gred: Gangsa");
    player.tap("Segarkan");
    player.until("Gred: Perak");
    player.tap("Terus emas");
    player.until(format(text("ALTAR_TOP_LEVEL_COST"), 100));
    player.tap(YES);
    player.until("Gred: Emas");
    EXPECT_EQ(playerInfo::getLongBi(), 840);

    playerInfo::getMainCharacter().at(COMPANION).expLevel = 23;
    playerInfo::getMainCharacter().at(COMPANION).templeExp = 32000;
    player.tap(picture("smallClose_downSkip.png"));
    player.tap(free(1));
    player.tap(EXP);
    player.tap(YES);
    player.until(text("Altar_NotHigherMain"));
    EXPECT_TRUE(player.sent(kAltarSummonID).empty());
}

// Only what he will learn counts, not what was picked before or summoned as gold.
TEST_F(Altar, CountsTheExperienceThatWaitsForAPartner) {
    PartnerRecord partner = playerInfo::getMainCharacter().at(COMPANION);
    const auto gain = static_cast<int64_t>(altarData::gainOf(Exp, 24, 4, 0));
    partner.expLevel = 23;
    partner.templeExp = 32660 + playerInfo::getMainRoleInfo()->templeExp - gain; // room for one more
    const PillarRecord held{.summonQuality = 4, .partnerId = COMPANION, .partnerLevel = 23};
    auto with = [&](int64_t type) {
        PillarRecord other = held;
        other.summonType = type;
        know({{}, other});
        return altarData::canPartnerSummon({1}, partner, 4);
    };
    EXPECT_TRUE(with(altarData::Idle));
    EXPECT_TRUE(with(Gold));
    EXPECT_FALSE(with(Exp));
}

TEST_F(Altar, BringsMoreInTheHolidays) {
    know({{.pillarLevel = 2}, {.pillarLevel = 1}});
    EXPECT_EQ(altarData::getSummonGainValue(Gold, 2, 30, 4), (30 * 2000 + 270000) * 1.2);
    EXPECT_EQ(altarData::getSummonGainValue(Exp, 1, 21, 0, true), 3600 * 1.4);
    engine::clock::setDeviceTime(1'419'900'000); // the end of a December
    player.wait(6);                              // the server's heartbeat tells
    EXPECT_DOUBLE_EQ(altarData::getSummonGainValue(Exp, 1, 21, 4, true), altarData::gainOf(Exp, 24, 4, 2) * 1.8);
    open({{.pillarLevel = 2}});
    player.tap(picture("unlock_level2_1_background.png"));
    player.tap(GOLD);
    player.until("Seru");
    player.until(picture("Christmas_socks4.png"));
    player.save("altar-holidays");
    player.tap(YES);
    player.until([&] { return busy() == 1; });
    player.wait(1);
    const int64_t gold = playerInfo::getCopperCoin();
    player.tap(picture("unlock_level2_1_background.png"));
    player.until([&] { return playerInfo::getCopperCoin() != gold; });
    EXPECT_EQ(playerInfo::getCopperCoin() - gold, (21 * 2000 + 40000) * 1.4 * 1.3);
}

TEST_F(Altar, SellsCrystalsUpToEight) {
    altar.crystals = 7;
    open({{}});
    tell(Reply(kUpdatePlayerFragonCrystalID).u8(7));
    player.tap("Beli");
    player.until(format(text("Altar_BuyCrystal"), 10, 8));
    player.tap(YES);
    player.until("Kristal naga: 8");
    player.tap("Beli");
    player.wait(0.3);
    EXPECT_FALSE(player.sees(YES));
    tell(Reply(kUpdatePlayerFragonCrystalID).u8(7));
    player.tap("Beli");
    player.until(YES);
}

TEST_F(Altar, GuidesANewcomerThroughHisFirstSummon) {
    newhandGuide::setNewhandTab(AltarID_15, 2);
    open({{}});
    auto arrow = [&]() -> Node* {
        for (int frame = 1; frame <= 20; ++frame)
            if (Node* seen = player.find(picture("33/" + std::to_string(frame) + ".png")))
                return seen;
        return nullptr;
    };
    auto isPointedAt = [&](const Target& target) {
        constexpr float NEAR = 90;
        player.until([&] { return arrow() != nullptr; });
        const Rect at = arrow()->boxOnScreen(), box = player.find(target)->boxOnScreen();
        return std::abs(at.x + at.width - box.x) < NEAR &&
               std::abs(at.y + at.height / 2 - box.y - box.height / 2) < NEAR;
    };
    const Target steps[] = {free(1), EXP, "Segarkan", YES, free(1), picture("btnClose_upSkin.png")};
    for (const Target& step : steps) {
        player.wait(0.5);
        EXPECT_TRUE(isPointedAt(step)) << step.description();
        player.save("altar-guide-" + std::to_string(&step - steps));
        player.tap(step);
    }
    player.wait(0.2);
    EXPECT_FALSE(player.sees("Kristal naga"));
    EXPECT_THAT(newhandGuide::getNewhandValue(AltarID_15), Eq(std::nullopt));
}

} // namespace
