// The combat-power window, played from the city against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/hero/fighting/fightingData.h"
#include "client/hero/fighting/packetIds.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/stunt/packetIds.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/model/packData.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::ElementsAre;

namespace {

TEST(CombatPowerRatios, AreWholePercentRoundedDown) {
    const std::pair<double, int64_t> CASES[] = {{1.2, 100},       {0.999, 99}, {0.5799, 57}, {57.0 / 100, 57},
                                                {29.0 / 100, 29}, {0.009, 0},  {0, 0}};
    for (auto [ratio, percent] : CASES)
        EXPECT_EQ(fightingData::numFormat(ratio), percent) << ratio;
}

class CombatPower : public InCity {
  protected:
    static constexpr int64_t MAIN = 1502, PARTNER = 1515;

    void open() {
        player.tap(picture("effective_upSkin.png"));
        player.until(picture("fighting/fighting.png"));
        player.wait(0.3);
    }
    void close() {
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.3);
    }
    std::vector<int64_t> progress() {
        std::vector<int64_t> all;
        for (const auto& row : fightingData::getAllProgress())
            all.push_back(row.progress);
        return all;
    }
};

// Two heroes with something of everything, at a level where each sum is known.
TEST_F(CombatPower, MeasuresElevenWaysToGrow) {
    EXPECT_EQ(progress()[7], 50); // what the crystals of both give, in three slots each
    auto& heroes = playerInfo::getMainCharacter();
    heroes[PARTNER].isInGroup = true;
    playerInfo::setEmbattle({{4, MAIN}, {5, PARTNER}, {0, 0}});
    playerInfo::setExpLevel(30);
    playerInfo::setHighestRecord(50);
    GoodRecord sword{.refiningLevel = 30}, ring{.refiningLevel = 6};
    sword.gemGroveTab = {{.status = 2, .gemTempletID = 6524}, {.status = 2, .gemTempletID = 6523}, {.status = 1}};
    ring.crystalPropTab = {{.propId = 4, .val = 10}, {.propId = 5, .val = 10}};
    playerInfo::setRoleEquipmentList({{MAIN, {{1, sword}}}, {PARTNER, {{2, ring}}}});
    packData::setPotionRecord({{MAIN, {{4100, 40}, {4101, 20}}}, {PARTNER, {{4100, 21}}}});
    tell(Reply(kRoleHoroscope).u8(1).u32(MAIN).u8(2).u8(0).u32(1).u32(6).u32(0).u8(1).u32(2).u32(16).u32(0));
    tell(Reply(kTrainingRequestData).u8(2).u16(MAIN).u16(100).u16(68).u16(0).u16(PARTNER).u16(0).u16(100).u16(68));
    tell(Reply(kTalentListPacket).u16(2).u16(1).u16(30).u16(2).u16(24)); // seven have been raised before
    tell(Reply(kStuntCurInfoPacket).u8(1).u8(4).u32(0));

    int64_t talents = 30 + 24 + 6 + 4 + 3 + 2 + 1;
    EXPECT_THAT(progress(), ElementsAre(10,                  // 36 of 2 x 6 x 30 levels
                                        25,                  // 10 of 2 x 2 x 10
                                        5,                   // 9 of 2 x 90
                                        talents * 100 / 270, // nine are open
                                        50,                  // 336 of 672
                                        50,                  // 81 of 162
                                        44,                  // 4 of 9
                                        25,                  // 2 of 2 x 4
                                        0,                   // not before level 70
                                        0, 0));              // nothing told yet

    heroes[MAIN].expLevel = 90;
    heroes[MAIN].advancedLevel = 2;
    heroes[PARTNER].advancedLevel = 1;
    EXPECT_EQ(progress()[8], 30) << "3 of 2 x 5";
    playerInfo::setEmbattle({});
    EXPECT_EQ(progress()[0], 0) << "nobody fights";
}

TEST_F(CombatPower, AsksForThePetAndTheWing) {
    playerInfo::setgodWingID(8);
    player.server.answer(kGodWingUpdateID, [](auto&) { return Reply(kGodWingUpdateID).u8(0).u16(8).u16(0).u32(0); });
    open();
    EXPECT_EQ(player.sent(KPetInfoUpdateID).size(), 1);
    EXPECT_FALSE(player.sees("88%"));
    player.swipe("Latihan", {0, 250});
    player.until("88%"); // 8 x 30 of 270
    player.wait(1);
    EXPECT_TRUE(player.sees("32%"));
    EXPECT_FALSE(player.sees(picture("dramaItemArrow_background.png")));
    tell(Reply(kGodWingUpdateID).u8(0).u16(9).u16(0).u32(0));
    player.until("100%"); // the list has stayed where it was
    tell(Reply(kGodWingUpdateID).u8(1));
    EXPECT_TRUE(player.sees("100%")) << "a refusal changes nothing";
}

TEST_F(CombatPower, RanksThePlayers) {
    player.server.answer(kZhanDouLiRankID, [](auto&) { return localserver::Replies{}; });
    open();
    player.tap(picture("fightingRank_downSkin.png"));
    player.until(picture("noRank.png"));
    auto ranking = [](int64_t own) {
        return Reply(kZhanDouLiRankID).u32(own).u16(1).u16(1).u64(7, 900).text("<u>Tuah").u16(61).u32(41189).text("");
    };
    tell(ranking(50));
    player.until("<u>Tuah");
    EXPECT_TRUE(player.sees(picture("myRank.png")));
    tell(ranking(51));
    EXPECT_TRUE(player.sees(picture("noRank.png")));
    tell(Reply(kGodWingUpdateID).u8(0).u16(3).u16(0).u32(0));
    EXPECT_TRUE(player.sees("<u>Tuah")) << "news of the wing leave the ranking on show";
    close();

    player.server.answer(kZhanDouLiRankID, localserver::preparedAnswers().at(kZhanDouLiRankID));
    open();
    player.tap(picture("fightingRank_downSkin.png"));
    player.until("Tok Guru");
}

TEST_F(CombatPower, LeadsToWhereThePlayerGetsStronger) {
    struct Way {
        const char* link;
        Target there;
    };
    const Way WAYS[] = {{"Kukuhkan", "Pengukuhan"},
                        {"Buru bintang", picture("npc1_up.png")},
                        {"Pasang Permata", "Permata dalam beg"},
                        {"Tingkatkan", "Badan Besi"},
                        {"Latih wira", picture("character_upSkin.png")},
                        {"Makan pil", picture("character_upSkin.png")},
                        {"Pasang kristal", text("BesetWindow_changeCharacter")},
                        {"Majukan teman", picture("partners.png")}};
    for (const Way& way : WAYS) {
        open();
        player.tap(way.link);
        player.until(way.there);
        player.wait(0.5);
        close();
    }
    open();
    player.tap("Bangkitkan");
    player.until(picture("ui/stunt/grid.png"));
    player.tap(picture("btnBack_upSkin.png"));
    player.wait(0.5);
    for (const Way& way :
         {Way{"Latih haiwan", picture("beiBao_upSkin.png")}, Way{"Kuatkan sayap", picture("godWingTitle.png")}}) {
        open();
        player.swipe("Latihan", {0, 250});
        player.wait(1);
        player.tap(way.link);
        player.until(way.there);
        player.wait(0.5);
        close();
    }
}

} // namespace
