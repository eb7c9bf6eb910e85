#include "base/net/NetPacketID.h"
#include "client/items/equip/forgeStage.h"
#include "client/items/equip/packetIds.h"
#include "client/items/equip/roleEquipLayer.h"
#include "engine/sectionAnimation.h"

using namespace NetPacketID;
using localserver::household;
using localserver::purse;
using localserver::Reply;

namespace {

constexpr int64_t COMPANION = localserver::COMPANION;
constexpr int64_t WEAPON = packData::ECategory::Weapon, CLOTHES = packData::ECategory::Clothes;

int guideArrows(const Node& node) {
    constexpr int64_t ARROW = 33;
    auto* animation = dynamic_cast<const engine::SectionAnimation*>(&node);
    int count = animation && animation->id() == ARROW;
    for (auto& child : node.children())
        count += guideArrows(*child);
    return count;
}

class Forge : public InForge {
  protected:
    void swipeHeroes(float by) {
        player.swipe(Target(player.find("Pengukuhan +2")->toScreen().apply({0, 0})), {by, 0});
        player.wait(1);
    }
    void say(const char* words) { // a notice that takes touches as long as it stands
        player.until(words);
        showMessageRemove();
        player.wait(0.1);
    }
};

TEST_F(Forge, StrengthensOnceAndAsOftenAsLevelAndCopperAllow) {
    player.tap("Kukuh x10");
    player.until("Pengukuhan berjaya!");
    EXPECT_LT(player.find("Pengukuhan berjaya!")->boxOnScreen().y, player.find("Kos:")->boxOnScreen().y)
        << "just above the buttons";
    EXPECT_EQ(worn(MAIN, WEAPON).refiningLevel, 12);
    EXPECT_EQ(player.count("Pengukuhan +12"), 2); // under the piece and beside it
    EXPECT_TRUE(player.sees("+34"));              // the next level's attack
    EXPECT_TRUE(player.sees("1580"));             // its price
    EXPECT_TRUE(player.sees(std::to_string(purse.gold)));
    player.until("Kuasa tempur 60");
    player.doubleTap("Kukuh x10");
    EXPECT_EQ(worn(MAIN, WEAPON).refiningLevel, 22);

    player.wait(2);
    EXPECT_TRUE(player.sees("Kukuh x2")); // up to the player's own level
    player.tap("Kukuh x2");
    player.until("Tahap tertinggi buat masa ini.");
    player.wait(2);
    player.server.forgetReceived();
    player.tap("Kukuh x0");
    player.tap(Target("Kukuhkan").beside("Kukuh x0"));
    EXPECT_TRUE(player.sent(kRefiningID).empty());
}

TEST_F(Forge, AnAnswerLeavesThePieceThatWasChosenMeanwhile) {
    player.server.answer(kRefiningID, [](auto&) { return localserver::Replies{}; });
    player.tap("Kukuh x10"); // the sword
    player.tap("Topi Besi");
    tell(Reply(kUpdatePlayerGoldID).u32(300));
    tell(Reply(kRefiningID).u32(worn(MAIN, WEAPON).id).u16(10).u16(10).u8(0));
    EXPECT_TRUE(player.sees("Pengukuhan +12"));
    EXPECT_TRUE(player.sees("Kukuh x2")) << "of the hat, with what is left";
    player.tap(picture("refining_upSkip.png"));
    player.wait(0.2);
    EXPECT_EQ(player.sent(kRefiningID).at(1).ReadUInt32(), worn(MAIN, packData::ECategory::Head).id);
}

TEST_F(Forge, SaysWhatTheServerRefusesAndChangesNothing) {
    tell(Reply(kUpdatePlayerGoldID).u32(purse.gold = 300)); // two levels cost 340
    player.tap("Topi Besi");
    EXPECT_TRUE(player.sees("Kukuh x2")) << "the cheaper hat";
    purse.gold = 10;
    player.tap("Kukuh x2");
    player.until("Emas anda tidak mencukupi.");
    EXPECT_EQ(player.count("Pengukuhan +2"), 5);
    showMessageRemove();
    player.tap(Target("Kukuhkan").beside("Kukuh x0")); // the buttons count again
    player.until("Emas anda tidak mencukupi.");
}

// What he strengthens or enchants is asked for again once the line is back, or after half a minute.
TEST_F(Forge, ALostAnswerLeavesNoButtonDead) {
    const struct {
        const char* tab;
        int64_t request;
    } cases[] = {{"Kukuhkan", kRefiningID}, {"Sihir", kEnchanBindID}};
    worn(MAIN, WEAPON) = {.id = worn(MAIN, WEAPON).id, .templeId = 5021, .refiningLevel = 3}; // it can be enchanted
    for (auto& packet : household.tell())
        tell(packet);
    for (const auto& [tab, request] : cases) {
        SCOPED_TRACE(tab);
        player.server.answer(request, [](auto&) { return localserver::Replies{}; });
        player.tap(tab);
        const auto ask = [&] {
            player.server.forgetReceived();
            player.tapQuickly(picture("refining_upSkip.png"));
            player.wait(0.3);
            return player.sent(request).size();
        };
        EXPECT_EQ(ask(), 1);
        EXPECT_EQ(ask(), 0) << "it waits";
        player.until(text("IDS_NO_ANSWER"), 35);
        player.wait(2.5);
        EXPECT_EQ(ask(), 1);
        player.server.dropConnections();
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return !player.sent(kResetConnectionID).empty(); });
        player.wait(0.3);
        EXPECT_EQ(ask(), 1);
    }
}

TEST_F(Forge, ShowsTheHeroOfTheBagAndTheBagThatOfTheForge) {
    swipeHeroes(-200);
    EXPECT_TRUE(player.sees("Cempaka"));
    EXPECT_TRUE(player.sees("Tongkat Besi"));
    player.tap(picture("character_downSkin.png"));
    player.until([] { return rolePackLayer::isOpen(); });
    player.until("Cempaka");
    player.tap(picture("refine_downSkin.png"));
    player.until("Tongkat Besi");
    EXPECT_FALSE(player.sees("Pedang Besi"));
    player.tap("Kukuh x10");
    player.until("Pengukuhan +12");
    EXPECT_EQ(worn(COMPANION, WEAPON).refiningLevel, 12);

    swipeHeroes(200); // an answer for one hero that comes on the page of another
    worn(COMPANION, CLOTHES).refiningLevel = 7;
    tell(Reply(kRefiningID).u32(worn(COMPANION, CLOTHES).id).u16(5).u16(5).u8(0));
    EXPECT_FALSE(player.sees("Pengukuhan +7"));
    swipeHeroes(-200);
    EXPECT_TRUE(player.sees("Pengukuhan +7"));
}

TEST_F(Forge, ShowsAPieceWithoutAnotherLevelAsFinished) {
    worn(MAIN, WEAPON).refiningLevel = 120; // the table ends there
    for (auto& packet : household.tell())
        tell(packet);
    EXPECT_EQ(player.count("Pengukuhan +120"), 2);
    EXPECT_TRUE(player.sees("Tahap tertinggi buat masa ini."));
    EXPECT_FALSE(player.sees("Kos:"));
    EXPECT_FALSE(player.sees("kali"));
}

// --- Better pieces

TEST_F(Forge, MakesTheNextBetterPieceOfAWornOne) {
    player.tap("Naik Taraf");
    player.until("Skrol Pedang Perak (1/1)");
    EXPECT_EQ(player.count(picture("equipUp.png")), 2); // the warehouse holds the armour's scroll
    int64_t scroll = idOf(4401), sword = worn(MAIN, WEAPON).id, power = playerInfo::getEffectivenessVal();
    const auto compound = localserver::preparedAnswers().at(kCompoundID);
    player.server.answer(kCompoundID,
                         [](auto&) { return Reply(kCompoundID).u32(0).u32(0).u32(0).u8(0).u8(0).u8(1); }); // refused
    player.tap("Gabung");
    player.wait(3);
    player.server.answer(kCompoundID, compound);
    player.tap("Gabung");
    player.until("Skrol Pedang Senja (0/1)"); // what comes next
    player.until([&] { return playerInfo::getEffectivenessVal() > power; });
    auto request = player.sent(kCompoundID).at(0);
    EXPECT_EQ(request.ReadUInt32(), scroll);
    EXPECT_EQ(request.ReadUInt32(), 4401);
    EXPECT_EQ(request.ReadUInt32(), sword);
    EXPECT_EQ(request.ReadUInt8(), 0);
    EXPECT_EQ(worn(MAIN, WEAPON).templeId, 5021);

    player.until(text("CompoundWindow_CompoundSuccess"));
    showMessageRemove();
    tell(Reply(kLookPlayerVIPInfoID).u8(4).u32(250).u32(800)); // who may pay for what is missing
    player.tap("Baju Besi");
    player.until("Skrol Baju Perak (1/1)");
    player.tap("Gabung segera"); // ore and hides are used up
    player.until("Bayar");
    int64_t coins = purse.dragonCoins;
    player.tap("Sahkan");
    player.until("Skrol Baju Senja (0/1)");
    EXPECT_LT(purse.dragonCoins, coins);
}

TEST_F(Forge, TellsHowMuchStrengthABetterPieceKeeps) {
    player.tap("Kukuh x10");
    player.until("Pengukuhan +12");
    player.tap("Naik Taraf");
    player.until("Selepas naik taraf: Pengukuhan +7");
    player.save("upgrade");
    player.tap("Gabung");
    player.until("Skrol Pedang Senja (0/1)");
    EXPECT_EQ(worn(MAIN, WEAPON).refiningLevel, 7);
}

TEST_F(Forge, PaysForThePieceOfTheHeroWhosePageIsOnItsWay) {
    tell(Reply(kLookPlayerVIPInfoID).u8(4).u32(250).u32(800));
    household.take(4201, 9); // ore
    worn(COMPANION, WEAPON).templeId = worn(MAIN, WEAPON).templeId;
    for (auto& packet : household.tell())
        tell(packet);
    player.tap("Naik Taraf");
    player.swipe(Target("Pedang Besi"), {-200, 0});
    player.frames(1);
    player.tap("Gabung segera");
    player.wait(1);
    player.tap("Sahkan");
    player.wait(0.3);
    auto request = player.sent(kCompoundID).at(0);
    request.ReadUInt32(); // the scroll's numbers
    request.ReadUInt32();
    EXPECT_EQ(request.ReadUInt32(), worn(COMPANION, WEAPON).id);
}

TEST_F(Forge, LeadsToWhereAMaterialIsFound) {
    player.tap("Naik Taraf");
    player.tap("Bijih Besi (5/5)");
    player.until([] { return equipStrengthenLayer::getCloseButton() == nullptr; });
    EXPECT_TRUE(player.sees("Sawah Terbiar"));
}

// --- Enchanting

TEST_F(Forge, EnchantsWhatIsGoodEnough) {
    player.tap("Sihir");
    player.tap(picture("refining_upSkip.png"));
    say("Tahap belum mencukupi.");
    EXPECT_TRUE(player.sent(kEnchanBindID).empty());

    worn(MAIN, WEAPON) = {.id = worn(MAIN, WEAPON).id, .templeId = 5021, .refiningLevel = 3};
    for (auto& packet : household.tell())
        tell(packet);
    player.until("Menjadi: Pedang Perak Bercahaya");
    int64_t dust = household.count(4260);
    player.tap(picture("refining_upSkip.png"));
    say("Sihir berjaya!");
    EXPECT_TRUE(player.sees("Menjadi: Pedang Perak Gemilang"));
    EXPECT_EQ(player.count("Pedang Perak Bercahaya"), 1); // in the list
    EXPECT_EQ(worn(MAIN, WEAPON).enchantingLevel, 1);
    EXPECT_EQ(household.count(4260), dust - 3);

    household.take(4260, dust - 3);
    player.tap(picture("refining_upSkip.png"));
    say("Bahan sihir anda tidak mencukupi.");
    player.tap("Kukuhkan");
    EXPECT_EQ(player.count("Bercahaya Pedang Perak"), 2);
}

TEST_F(Forge, OffersStardustForEachPalace) {
    tell(Reply(kUpdateEnterPointID).u16(purse.advancement = 80));
    player.tap("Sihir");
    player.tap("Tukar");
    player.until("Serbuk Bintang");
    EXPECT_EQ(player.count("Mata Kemajuan: "), 2); // two palaces
    int64_t dust = household.count(4260);
    player.tap(Target("Tukar").beside("Mata Kemajuan: 20"));
    say("Berjaya!");
    EXPECT_EQ(household.count(4260), dust + 1);
    player.tap(Target("Tukar").beside("Mata Kemajuan: 60")); // the very last points
    say("Berjaya!");
    EXPECT_TRUE(player.sees("Mata Kemajuan anda: 0"));
    player.server.forgetReceived();
    player.tap(Target("Tukar").beside("Mata Kemajuan: 20"));
    EXPECT_TRUE(player.sent(kExchangeStardust).empty());
}

// --- What leads here and away

TEST_F(Forge, ShowsTheTabsThatThePlayerHasReached) {
    player.tap(*equipStrengthenLayer::getCloseButton());
    auto& level = household.heroes.at(MAIN).level;
    level = 19;
    tell(Reply(kUpdatePlayerLevelID).u16(MAIN).u32(1).u16(19).u32(9));
    open();
    EXPECT_FALSE(player.sees("Naik Taraf"));
    EXPECT_TRUE(player.sees("Sihir"));
    player.tap(*equipStrengthenLayer::getCloseButton());
    equipStrengthenLayer::jumpInlayWin();
    player.until("Permata dibuka pada tahap 21.");
    EXPECT_EQ(equipStrengthenLayer::getCloseButton(), nullptr);
}

TEST_F(Forge, OpensAtTheHeroWhoIsChosen) {
    player.tap(*equipStrengthenLayer::getCloseButton());
    roleEquipLayer::pushScene();
    player.tap("Cempaka");
    player.until("Tongkat Besi");
    EXPECT_FALSE(player.sees("tahap"));
}

TEST_F(Forge, ShowsAllDigitsOfAFortuneBesideTheDotsOfSixHeroes) {
    player.tap(*equipStrengthenLayer::getCloseButton());
    for (int64_t hero : {1511, 1512, 1513, 1514})
        household.enlist(hero);
    purse.gold = 2'000'000'000;
    for (const Reply& packet : household.tell())
        tell(packet);
    open();
    const engine::Rect gold = player.find("2000000000")->boxOnScreen();
    EXPECT_LT(gold.x + gold.width, player.find(picture("pageDot_overSkin.png"))->boxOnScreen().x);
}

TEST_F(Forge, GuidesToTheFirstStrengthening) {
    player.tap(*equipStrengthenLayer::getCloseButton());
    tell(Reply(kOpenedSysListID).u8(1).u8(99).u8(0)); // strengthening has never been shown
    open();
    EXPECT_EQ(guideArrows(*equipStrengthenLayer::getCloseButton()->parent()), 1);
    player.tap("Kukuh x10");
    player.until("Pengukuhan berjaya!");
    EXPECT_EQ(guideArrows(*equipStrengthenLayer::getCloseButton()->parent()), 1);
    EXPECT_EQ(guideArrows(*equipStrengthenLayer::getCloseButton()), 1);
    player.tap(*equipStrengthenLayer::getCloseButton());
    open();
    EXPECT_EQ(guideArrows(*equipStrengthenLayer::getCloseButton()->parent()), 0);
}

} // namespace
