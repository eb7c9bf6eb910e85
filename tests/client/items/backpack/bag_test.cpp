#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/lib/libAnimation.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/MainScene.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/inventoryStage.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/packData_buttons.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/model/packAlert.h"
#include "client/luck/sweepstake/packetIds.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::household;
using localserver::Replies;
using localserver::Reply;

namespace {

using BagTest = InBag;

constexpr int64_t MAIN_ROLE = 1502, COMPANION = localserver::COMPANION;
constexpr int64_t GIFT = 4371, STRENGTH_PILL = 4100, SCROLL = 4118, HERB = 4205, SWORD = 5021;

void reopen(Player& player) {
    rolePackLayer::popScene();
    player.wait(0.1);
    rolePackLayer::pushScene();
    player.wait(0.5);
}

std::vector<int64_t> shownItems(const SlotGrid& pack) {
    std::vector<int64_t> items;
    for (int64_t pos = 0; pos < packData::PACK_CELLS; ++pos) {
        gameItem& cell = const_cast<SlotGrid&>(pack).cell(pos);
        items.push_back(cell.getHasItem() ? cell.getID() * 1000 + cell.getCount() : 0);
    }
    return items;
}

TEST_F(BagTest, ShowsTheServersChangesAtOnceAndTheSameWhenItIsOpenedAgain) {
    household.remove(idOf(SWORD));
    household.give(GIFT, 2);
    int64_t free = household.freeSlot(household.bag);
    household.move(household.bag, 0, household.bag, free);
    for (const Reply& change : household.tell())
        player.server.push(change);
    player.wait(0.3);
    auto shown = shownItems(screen().pack());
    EXPECT_EQ(shown[0], 0);
    EXPECT_NE(shown[free], 0);
    reopen(player);
    EXPECT_EQ(shownItems(screen().pack()), shown);
    player.server.push(Reply(kUpdatePlayerLevelID).u16(MAIN_ROLE).u32(77).u16(98).u32(9999));
    player.until("77/9999");
}

TEST_F(BagTest, TwoTapsDoWhatAnItemIsFor) {
    twoTaps(pack(posOf(SWORD)));
    EXPECT_EQ(player.sent(kDressEquipmentID).size(), 1);
    EXPECT_EQ(household.heroes[MAIN_ROLE].worn[12].templeId, SWORD);

    size_t gifts = static_cast<size_t>(household.count(GIFT));
    twoTaps(pack(posOf(GIFT)));
    EXPECT_EQ(player.sent(kUseItemID).size(), 1);
    EXPECT_EQ(household.count(GIFT), gifts - 1);

    twoTaps(pack(posOf(STRENGTH_PILL)));
    player.tap(text("IDS_CONFIRM"));
    player.wait(0.5);
    EXPECT_EQ(player.sent(kUseMedinceID).size(), 1);
    player.wait(3);

    household.move(household.bag, posOf(HERB), household.warehouse, household.freeSlot(household.warehouse));
    for (const Reply& change : household.tell()) // what lies there counts, too
        player.server.push(change);
    player.wait(0.3);
    twoTaps(pack(posOf(SCROLL)));
    player.tap(text("CompoundWindow_compound"));
    player.until(text("CompoundWindow_CompoundSuccess"));
    player.wait(3);

    twoTaps(worn(12));
    EXPECT_EQ(player.sent(kUndressEquipmentID).size(), 1);
    EXPECT_FALSE(worn(12).getHasItem());
}

TEST_F(BagTest, AChestAndItsKeyOpenEachOther) {
    constexpr int64_t GOLDEN_CHEST = 6283, GOLDEN_KEY = 6287;
    household.give(GOLDEN_CHEST, 2);
    household.give(GOLDEN_KEY, 2);
    for (const Reply& change : household.tell())
        player.server.push(change);
    player.wait(0.3);
    for (int64_t item : {GOLDEN_CHEST, GOLDEN_KEY}) {
        screen().pack().showSlot(posOf(item));
        player.wait(0.5);
        twoTaps(pack(posOf(item)));
        player.until("Delima Berkilau");
        player.wait(3);
    }
    EXPECT_EQ(household.count(GOLDEN_CHEST) + household.count(GOLDEN_KEY), 0);
}

TEST_F(BagTest, ACardTransformsAlsoWhereAServerTellsNoMoreThanItHasTo) {
    constexpr int64_t FAIRY = 6203;
    player.server.strictness.alone = true;
    const int64_t power = playerInfo::getEffectivenessVal();
    rolePackLayer::shapesShift(idOf(FAIRY));
    player.wait(1);
    EXPECT_EQ(playerInfo::getShapeshiftId(), FAIRY);
    EXPECT_EQ(playerInfo::getEffectivenessVal(), power + 50);
    ItemsRequestHandler::SendShapeshiftChangePacket(1);
    player.wait(1);
    EXPECT_EQ(playerInfo::getEffectivenessVal(), power);
}

TEST_F(BagTest, TellsOfTheHeroWhoWasTapped) {
    player.server.strictness.delay = 2;
    packReceive::updateCombatVal(); // of the first one: it is on its way
    const Target hero(230, 400);
    player.swipe(hero, {-200, 0});
    player.frames(20);
    player.tap(hero);
    player.until([] { return engine::topWindow() != openInventory::window(); });
    EXPECT_THAT(player.texts(), testing::Contains("Cempaka"));
}

TEST_F(BagTest, TheSheetNamesTheSkillThatTheMartialSoulHasGiven) {
    packData::setSoulSchool(3);
    player.tap(Target(230, 400));
    player.until(" Terkaman Naga");
}

TEST_F(BagTest, ATicketTurnsTheWheelByTwoTapsAndByItsButton) {
    constexpr int64_t TICKET = 6376;
    auto opensTheWheel = [&](const std::function<void()>& use) {
        reopen(player);
        screen().pack().showSlot(posOf(TICKET));
        player.wait(0.5);
        player.server.forgetReceived();
        use();
        player.until([&] { return !player.sent(kSweepstakeEnterID).empty(); });
        return !rolePackLayer::isOpen();
    };
    EXPECT_TRUE(opensTheWheel([&] { twoTaps(pack(posOf(TICKET))); }));
    EXPECT_TRUE(opensTheWheel([&] {
        player.tap(pack(posOf(TICKET)));
        player.tap(text("PackWindow_tipMenuName3"));
    }));
}

TEST_F(BagTest, AsksOnlyOnceForAPieceThatIsBeingPutOn) {
    player.server.answer(kDressEquipmentID, [](native::BuffPacket&) { return Replies{}; });
    twoTaps(pack(posOf(SWORD)));
    twoTaps(pack(posOf(SWORD)));
    EXPECT_EQ(player.sent(kDressEquipmentID).size(), 1);
    reopen(player); // the answer that never came holds nothing up
    twoTaps(pack(posOf(SWORD)));
    EXPECT_EQ(player.sent(kDressEquipmentID).size(), 2);
}

TEST_F(BagTest, AsksBeforeAnythingIsThrownAway) {
    int64_t pos = posOf(SWORD);
    player.tap(pack(pos));
    player.wait(0.3);
    player.tap(text("PackWindow_tipMenuName6"));
    player.until(text("PackWindow_tipGoodsDiscard"));
    EXPECT_TRUE(player.sent(kDestroyItemsID).empty());
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !pack(pos).getHasItem(); });
}

TEST_F(BagTest, PotionsTakeThePacksPlaceUntilASecondTap) {
    Vec2 hammer = packAlert::getWordPos(pack(0));
    player.tap(text("IDS_MEDICINE"));
    player.until("Pil Kekuatan I");
    EXPECT_FALSE(player.sees(pack(0)));
    player.tap(hammer);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Tukul Emas")) << "what the potions hide";
    player.tap(Target("Makan").beside("Pil Kekuatan II "));
    player.tap(text("IDS_CONFIRM"));
    player.until("Pil Kekuatan II 1/3");
    player.wait(3);
    player.tap(text("IDS_MEDICINE"));
    EXPECT_TRUE(player.sees(pack(0)));
    EXPECT_FALSE(player.sees("Pil Kekuatan I"));
}

TEST_F(BagTest, APotionIsEatenByWhomTheQuestionNames) {
    player.tap(text("IDS_MEDICINE"));
    player.swipe(worn(13), {-200, 0});
    player.frames(1); // the next hero is on his way
    player.tap(Target("Makan").beside("Pil Kekuatan II "));
    player.until("Cempaka makan");
    player.tap("Sahkan");
    player.wait(0.3);
    EXPECT_EQ(player.sent(kUseMedinceID).at(0).ReadUInt16(), COMPANION);
}

TEST_F(BagTest, APartnerWhoLeavesTakesHisPageAlong) {
    int64_t& power = playerInfo::getMainCharacter()[COMPANION].combatEffectiveness;
    power = 1; // from before his weapon was strengthened
    player.swipe(worn(13), {-200, 0});
    player.wait(0.6);
    EXPECT_EQ(packData::getCurrentRoleId(), COMPANION);
    EXPECT_GT(power, 1);
    reopen(player); // on the same hero
    EXPECT_TRUE(player.sees("Cempaka"));
    player.tap(text("Figure_butLeave"));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return packData::getCurrentRoleId() == MAIN_ROLE; });
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Cempaka Lv:"));
    EXPECT_TRUE(player.sees(text("Figure_butPal")));
}

TEST_F(BagTest, ATipThatOpenedBeforeTheAnswerPaysForNothingAgain) {
    const int64_t ring = packData::getBuyGoodInfo(packData::ECategory::Ring)->tip.spId;
    player.server.strictness.delay = 1;
    for (int tip = 0; tip < 2; ++tip) {
        rolePackLayer::shapesShiftActive(idOf(6201));
        rolePackLayer::shapesShift(idOf(6203));
        packClickEvent::clickBuy(ring);
        player.frames(10);
    }
    player.wait(2);
    EXPECT_EQ(player.sent(kShapesShiftActiveID).size(), 1);
    EXPECT_EQ(player.sent(kUseItemID).size(), 1);
    EXPECT_EQ(player.sent(KbuyEquipmentID).size(), 1);
}

TEST_F(BagTest, TellsWhoCanWearABetterPieceBeforeItIsMade) {
    heChengClickEvent::equipmentUp(worn(packData::ECategory::Weapon).getID());
    player.until("Tahap diperlukan");
}

// Were it closed, the first one's success would seem to be its own.
TEST_F(BagTest, APieceThatIsNotMadeYetKeepsItsPanel) {
    player.server.answer(kCompoundID, [](native::BuffPacket&) { return Replies{}; });
    for (int64_t part : {packData::ECategory::Weapon, packData::ECategory::Clothes}) {
        heChengClickEvent::equipmentUp(worn(part).getID());
        player.tap(text("CompoundWindow_compound"));
        player.wait(0.3);
    }
    EXPECT_EQ(player.sent(kCompoundID).size(), 1);
    EXPECT_TRUE(player.sees(text("CompoundWindow_compound")));
}

TEST_F(BagTest, SaysWhyAPieceForAnEmptySlotIsNotSold) {
    constexpr int64_t LEVEL_TOO_LOW = 6;
    const int64_t ring = packData::getBuyGoodInfo(packData::ECategory::Ring)->tip.spId;
    player.server.answer(KbuyEquipmentID, [](native::BuffPacket&) { return Reply(KbuyEquipmentID).u8(LEVEL_TOO_LOW); });
    for (size_t times = 1; times <= 2; ++times) {
        packClickEvent::clickBuy(ring);
        player.until("Tahap anda belum mencukupi.");
        EXPECT_EQ(player.sent(KbuyEquipmentID).size(), times);
        player.wait(4);
    }
}

TEST_F(BagTest, DisguisesAnotherPlayerOfAGoodName) {
    packClickEvent::otherShapesShift(idOf(6201));
    auto tryName = [&](const std::string& name, const char* refusal) {
        player.tap(picture("textInput_background.png"));
        player.erase(12);
        player.type(name);
        player.tap(text("Common_comfirm"));
        EXPECT_TRUE(player.sees(text(refusal))) << name;
        player.wait(3);
    };
    tryName("", "IDS_NICKNAME_EMPTY");
    tryName("a b", "CreateRole_SpecialChar");
    tryName(playerInfo::getNick(), "ShapesShift_tip3");
    EXPECT_TRUE(player.sent(kShapesShiftUseID).empty());
    player.tap(picture("textInput_background.png"));
    player.erase(12);
    player.type("Lela "); // as keyboards write suggested words
    player.tap(text("Common_comfirm"));
    player.until("Kad penjelmaan kini aktif.");
    EXPECT_EQ(player.sent(kShapesShiftUseID).size(), 1);
}

TEST_F(BagTest, TheGuidesHandStaysOnItsButtonWhenThePageTurns) {
    rolePackLayer::popScene();
    newhandGuide::setNewhandTab(GEnum::EGuideList::UsePotion, 1); // the menu's entry has been used
    rolePackLayer::pushScene();
    player.wait(0.5);
    player.swipe(worn(13), {-200, 0});
    player.wait(0.6);
    EXPECT_TRUE(libAnimation::isBoultInSight());
    player.tap(text("IDS_MEDICINE"));
    player.swipe(Target(230, 400), {200, 0});
    player.wait(0.6);
    EXPECT_FALSE(libAnimation::isBoultInSight());
}

// The first gift pack: opening it, wearing what was in it, and the transformation card.
TEST_F(BagTest, TheGuideLeadsThroughTheFirstGiftPack) {
    constexpr int64_t FIRST_GIFT = 4300, ARMOUR = 5007, CARD = 6203, GUIDE = GEnum::EGuideList::OpenGiftbag;
    rolePackLayer::popScene();
    for (int64_t pos = 5; pos < 40; ++pos)
        household.bag.erase(pos);
    household.give(FIRST_GIFT);
    household.give(CARD);
    player.server.answer(kUseItemID, [&](native::BuffPacket&) {
        household.take(FIRST_GIFT);
        household.give(ARMOUR);
        return household.tell(Reply(kUseItemID).u8(1).u16(0).u32(0).u8(0));
    });
    for (const Reply& change : household.tell())
        player.server.push(change);
    player.wait(0.3);

    newhandGuide::setNewhandTab(GUIDE, 2); // the menu's entry has been used
    rolePackLayer::pushScene();
    player.wait(0.5);
    EXPECT_EQ(newhandGuide::getNewhandValue(GUIDE), 3);
    twoTaps(pack(posOf(FIRST_GIFT)));
    EXPECT_EQ(newhandGuide::getNewhandValue(GUIDE), 6);
    twoTaps(pack(posOf(ARMOUR)));
    EXPECT_EQ(newhandGuide::getNewhandValue(GUIDE), 8);
    EXPECT_EQ(household.heroes[MAIN_ROLE].worn[14].templeId, ARMOUR);
    player.tap(pack(posOf(6201))); // costs coins first
    player.wait(0.5);
    EXPECT_EQ(newhandGuide::getNewhandValue(GUIDE), 8) << "the hand isn't on this one";
    newhandGuide::setNewhandTab(GUIDE, 7);
    household.take(CARD);
    household.give(SWORD);
    for (const Reply& change : household.tell())
        player.server.push(change);
    player.wait(0.3);
    rolePackLayer::dressEquipment(idOf(SWORD));
    EXPECT_FALSE(libAnimation::isBoultInSight()) << "where there is no card";
}

} // namespace
