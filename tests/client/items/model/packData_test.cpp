// The item model over the shipped tables: what an item's tip says, what can be made of it, who may wear and eat it.
#include "base/common/GameString.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/staticData/growthTables.h"
#include "client/items/backpack/packData_buttons.h"
#include "client/items/model/packData_recipes.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace packData;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr int64_t SWORD = 5001, SILVER_SWORD = 5021, STAFF = 5002, SWORD_SCROLL = 4401, IRON = 4201, LEATHER = 4202;
constexpr int64_t STRENGTH_PILL = 4100, PILL_RECIPE = 4118, WARRIOR = 1502;

// A warrior of level 10 with a silver sword's scroll, and all but one of what it needs.
class PackDataTest : public testing::Test {
  protected:
    PackDataTest() {
        engine::files::setResourceFolders(shippedFolders());
        GameString::load();
        playerInfo::setMainCharacter(
            {{WARRIOR, {.templeId = WARRIOR, .name = "Wira", .isMain = true, .expLevel = 10}}});
        setCurrentRoleId(WARRIOR);
        playerInfo::setRoleGoodList({{1, {SWORD_SCROLL, 1, 0}}, {2, {IRON, 3, 1}}, {3, {LEATHER, 2, 2}}});
        playerInfo::setRoleStorageGoodList({{4, {IRON, 9, 0}}, {5, {SWORD, 1, 1}}});
        playerInfo::setRoleEquipmentList({{WARRIOR, {{6, {.wuPingTempleId = SWORD, .refiningLevel = 8}}}}});
    }
};

TEST_F(PackDataTest, ATipSaysWhatAMerchantPays) {
    struct {
        int64_t templateId;
        GoodRecord item;
        std::optional<int64_t> price;
    } cases[] = {
        {STRENGTH_PILL, {.goodCount = 7}, 420},                                // 200 each
        {SWORD_SCROLL, {.goodCount = 7}, 90},                                  // one of them
        {SWORD, {.goodCount = 1}, 60},          {6201, {.goodCount = 1}, 100}, // a transformation card, whole
        {4371, {.goodCount = 1}, std::nullopt},
    };
    for (auto& expected : cases)
        EXPECT_EQ(getGoodInfo(*getGoodTemple(expected.templateId), expected.item)->price, expected.price)
            << expected.templateId;
    auto& sword = *getGoodTemple(SWORD);
    int64_t refined = *commonData::sellEquipPrice(sword, 3);
    EXPECT_EQ(getGoodInfo(sword, {.refiningLevel = 3})->price, (200 + refined) * 3 / 10);
}

TEST_F(PackDataTest, EquipmentGrowsWithRefiningAndEnchanting) {
    GoodTemplate piece{.categoryId = ECategory::Weapon, .attack = 100, .hp = 50};
    piece.rvAttack = 10;
    piece.eaAttack = 5;
    piece.ebAttack = 2;
    EXPECT_EQ(getEquimentNormalSx(piece, 2)[0].val, 120);
    EXPECT_EQ(getEquimentNormalSx(piece, 2, 1)[0].val, 129);
    EXPECT_EQ(getEquimentNormalSx(piece, 2)[1].val, 50);
    EXPECT_EQ(getEquimentNormalSx(piece, 2).size(), 2);
    for (int64_t level = 1; commonData::getEnchantingInfo(level); ++level)
        EXPECT_FALSE(text("Enchant_No", level).empty()) << level;
}

TEST_F(PackDataTest, AButtonForEverythingThatAnItemCanDo) {
    playerInfo::setRoleGoodList({{1, {4371, 1}},
                                 {2, {4371, 2}},
                                 {3, {6201, 1}},
                                 {4, {.wuPingTempleId = 6201, .goodCount = 1, .changeCardStatus = 1}},
                                 {5, {6203, 1}},
                                 {6, {IRON, 1}}});
    auto buttons = [](int64_t item) {
        std::vector<std::string> names;
        auto tip = getWuPingInfo(item, TipPlace::Pack);
        for (auto& button : tip->buttonTab)
            names.push_back(button.name);
        return names;
    };
    EXPECT_THAT(buttons(1), ElementsAre("Guna"));
    EXPECT_THAT(buttons(2), ElementsAre("Guna", "Buka semua"));
    EXPECT_THAT(buttons(3), ElementsAre("Sahkan", "Buang"));
    EXPECT_THAT(buttons(4), ElementsAre("Jelma", "Buang"));
    EXPECT_THAT(buttons(5), ElementsAre("Jelma", "Rakan", "Buang"));
    EXPECT_THAT(buttons(6), ElementsAre("Buang"));
    EXPECT_FALSE(getWuPingInfo(1, TipPlace::Worn));
}

TEST_F(PackDataTest, AnEmptySlotOffersWhatTheBagHasOrTheMerchant) {
    EXPECT_EQ(getBuyGoodInfo(ECategory::Head)->tip.buttonTab[0].name, "Beli");
    EXPECT_EQ(getBuyGoodInfo(ECategory::Head)->tip.price, 300);
    playerInfo::getRoleGoodList()[9] = {5006, 1, 5};
    EXPECT_EQ(getBuyGoodInfo(ECategory::Head)->tip.buttonTab[0].name, "Pakai");
    EXPECT_EQ(getBuyGoodInfo(ECategory::Head)->wuPingId, 9);
    EXPECT_FALSE(getBuyGoodInfo(ECategory::Weapon));
}

TEST_F(PackDataTest, AScrollWantsWhatBagAndWarehouseHoldTogether) {
    auto materials = getZhiZuoYuanLiao(SWORD_SCROLL);
    ASSERT_EQ(materials.caiLiaoInfo.size(), 3);
    EXPECT_EQ(materials.caiLiaoInfo[0].templeId, SWORD); // the equipment first
    EXPECT_EQ(materials.caiLiaoInfo[1].count, 5);        // of 12, no more than are needed
    EXPECT_EQ(materials.caiLiaoInfo[2].count, 2);        // of 3
    EXPECT_FALSE(materials.isFull);
    EXPECT_EQ(getQueShaoCaiLiaoPrice(SWORD_SCROLL), 2); // one piece of leather
    playerInfo::getRoleStorageGoodList().erase(5);
    EXPECT_EQ(getQueShaoCaiLiaoPrice(SWORD_SCROLL), 12); // and a sword: the worn one is no material
    EXPECT_EQ(getQueShaoCaiLiaoPrice2(SWORD_SCROLL), 2);
    EXPECT_EQ(getHeChengInfo(SWORD_SCROLL)->refiningLevel, 0);
    EXPECT_EQ(getHeChengInfo(SWORD_SCROLL, 6)->refiningLevel, 3); // of 8
    EXPECT_FALSE(getEquipNextLevelYuanLiao(SWORD_SCROLL, false).isFull);
    EXPECT_EQ(getHeChengInfo(PILL_RECIPE)->sx[0].val, 80);
    EXPECT_FALSE(getHeChengInfo(IRON));
}

TEST_F(PackDataTest, AnArrowShowsWhatTheHeroCanWearOnceItIsImproved) {
    EXPECT_TRUE(getEquipmentToPos(WARRIOR)[ECategory::Weapon].isUp);
    playerInfo::getMainCharacter()[WARRIOR].expLevel = 9;
    EXPECT_FALSE(getEquipmentToPos(WARRIOR)[ECategory::Weapon].isUp);
    playerInfo::getMainCharacter()[WARRIOR].expLevel = 10;
    playerInfo::getRoleGoodList().erase(1);
    EXPECT_FALSE(getEquipmentToPos(WARRIOR)[ECategory::Weapon].isUp);
}

TEST_F(PackDataTest, HeroesWearWhatTheirLevelAndClassAllow) {
    playerInfo::setRoleGoodList({{1, {SILVER_SWORD, 1}}, {2, {STAFF, 1}}, {3, {5031, 1}}, {4, {5006, 1}}});
    EXPECT_EQ(dressCheck(1), "");
    EXPECT_EQ(dressCheck(2), text("PackDataProxy_ProfessionalDiscrepancy"));
    EXPECT_EQ(dressCheck(3), text("PackDataProxy_CharacterLevelNoEnough"));
    EXPECT_EQ(dressCheck(4), "");
}

TEST_F(PackDataTest, EachFurtherPotionAddsLess) {
    auto question = [](int64_t eaten) {
        setPotionRecord({{WARRIOR, {{STRENGTH_PILL, eaten}}}});
        return usePotionDisplay(STRENGTH_PILL, false);
    };
    EXPECT_THAT(question(0), HasSubstr("Kekuatan +40"));
    EXPECT_THAT(question(1), HasSubstr("Kekuatan +35"));
    EXPECT_THAT(question(9), HasSubstr("Kekuatan +-5"));
    EXPECT_THAT(usePotionDisplay(STRENGTH_PILL, true), HasSubstr("10 Syiling Naga"));
}

TEST_F(PackDataTest, APotionIsOfferedUntilItsLimitAndForCoinsToThoseWhoMay) {
    struct {
        int64_t eaten, owned, vip;
        bool offered;
    } cases[] = {{1, 1, 0, true}, {2, 1, 7, false}, {1, 0, 0, false}, {1, 0, 7, true}};
    newFunction::insertGuideFunList(GEnum::EFunctionId::DirectTakePillsID_58_VIP5);
    for (auto& expected : cases) {
        setPotionRecord({{WARRIOR, {{STRENGTH_PILL, expected.eaten}}}});
        playerInfo::setRoleGoodList({});
        if (expected.owned > 0)
            playerInfo::setRoleGoodList({{1, {STRENGTH_PILL, expected.owned}}});
        playerInfo::setVipInfo({.vipLevel = expected.vip});
        EXPECT_EQ(isDisplayOption(STRENGTH_PILL, 1).isOption, expected.offered)
            << expected.eaten << " eaten, " << expected.owned << " owned, VIP " << expected.vip;
    }
}

} // namespace
