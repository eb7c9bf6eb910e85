// Rules of merchants and of the tavern, over the shipped tables.
#include "base/common/GameString.h"
#include "client/items/backpack/traderData.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace traderData;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

class TraderDataTest : public testing::Test {
  protected:
    TraderDataTest() {
        engine::files::setResourceFolders(shippedFolders());
        GameString::load();
    }
};

std::vector<int64_t> heroes(const std::vector<TavernRow>& rows) {
    std::vector<int64_t> ids;
    for (auto& row : rows)
        ids.push_back(row.role.templateId);
    return ids;
}
const TavernRow& rowOf(const std::vector<TavernRow>& rows, int64_t hero) {
    return *std::find_if(rows.begin(), rows.end(), [&](auto& row) { return row.role.templateId == hero; });
}

TEST_F(TraderDataTest, PrestigeRisesInSteps) {
    struct {
        int64_t prestige, step;
    } cases[] = {{0, 1}, {99, 2}, {100, 3}, {719999, 17}, {720000, 18}, {1600000, 25}, {9000000, 25}};
    for (auto [prestige, step] : cases)
        EXPECT_EQ(getInvitePrestige(prestige), step) << prestige;
}

TEST_F(TraderDataTest, TheTavernListsWhomThePlayerCanHopeFor) {
    playerInfo::setSheengWang(150); // the third step
    playerInfo::setCopperCoin(7999);
    playerInfo::setMainTargetComplete(1010);
    playerInfo::setMainCharacter({});
    auto rows = getJiuGuanHuoBanInfo();
    EXPECT_THAT(heroes(rows), ElementsAre(1511, 1512, 1513, 1514)); // a step beyond his own, and one by his quests
    EXPECT_TRUE(rowOf(rows, 1512).isInvite);
    EXPECT_FALSE(rowOf(rows, 1513).isInvite); // costs 8000
    EXPECT_FALSE(rowOf(rows, 1514).isInvite);

    playerInfo::setMainCharacter({{1512, {.templeId = 1512, .expLevel = 7, .isInGroup = true}},
                                  {1514, {.templeId = 1514, .expLevel = 9, .hp = 900}}});
    rows = getJiuGuanHuoBanInfo();
    EXPECT_THAT(heroes(rows), Not(Contains(1512)));
    EXPECT_TRUE(rowOf(rows, 1514).isInvite && rowOf(rows, 1514).isInGrouped);
    EXPECT_EQ(rowOf(rows, 1514).expLevel, 9);
    EXPECT_EQ(rowOf(rows, 1514).role.hp, "900");

    playerInfo::setVipInfo({.vipLevel = 4});
    playerInfo::setCopperCoin(90000);
    EXPECT_TRUE(rowOf(getVipHuoBan(), 1547).isInvite);
    EXPECT_FALSE(rowOf(getVipHuoBan(), 1548).isInvite);
    EXPECT_THAT(getChongZhiHuoBan(), IsEmpty()); // before the server has told of a recharge
    EXPECT_FALSE(rowOf(getFestivalInfo(), 1550).isInvite);
    playerInfo::setRoleGoodList({{1, {6401, 20}}});
    EXPECT_TRUE(rowOf(getFestivalInfo(), 1550).isInvite);
}

TEST_F(TraderDataTest, TheStorySaysHowManyHeroesMayBeInTheTeam) {
    playerInfo::setMainCharacter({{1502, {.templeId = 1502, .isInGroup = true}}, {1511, {.templeId = 1511}}});
    playerInfo::setMainTargetComplete(0);
    EXPECT_FALSE(getCanHuoBanTotal());
    EXPECT_TRUE(isHuoBanFull());
    playerInfo::setMainTargetComplete(1011);
    EXPECT_GT(*getCanHuoBanTotal(), 1);
    EXPECT_FALSE(isHuoBanFull());
}

TEST_F(TraderDataTest, MerchantsRefuseSomeThings) {
    playerInfo::setRoleGoodList(
        {{1, {5001, 1}}, {2, {.wuPingTempleId = 5001, .goodCount = 1, .crystalPropTab = {{1, 5}}}}, {3, {6150, 1}}});
    EXPECT_EQ(refusesToBuy(1), "");
    EXPECT_EQ(refusesToBuy(2), text("Error_GoodsCrytalNoSell"));
    EXPECT_EQ(refusesToBuy(3), text("Error_GoodsNoSell"));
}

TEST_F(TraderDataTest, TheMysteriousShopHasItsOwnOrder) {
    setMysticalBuyListInfo(
        {.npcId = 1101, .goodInfoTab = {{6520, false}, {5021, false}, {4201, true}, {4404, false}, {4100, false}}});
    std::vector<int64_t> order;
    for (auto& offer : getMysticalBuyListInfo()->goodInfoTab)
        order.push_back(offer.wuPingTempleId);
    EXPECT_THAT(order, ElementsAre(4201, 4100, 5021, 4404)); // the gem has no place
}

} // namespace
