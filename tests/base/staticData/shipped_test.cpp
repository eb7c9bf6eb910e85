// The tables that a build ships: every one is whole, and what one names stands in the other.
#include "base/common/GEnum.h"
#include "base/common/taskData.h"
#include "base/staticData/MapData.h"
#include "base/staticData/Table.h"
#include "base/staticData/commonData.h"
#include "client/journeys/instance/instanceData.h"
#include "client/shipped.h"
#include "engine/files.h"
#include "engine/log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <iterator>
#include <regex>

using namespace commonData;

namespace {

class Shipped : public testing::Test {
  protected:
    Shipped() { engine::files::setResourceFolders(shippedFolders()); }
};

// All the numbers in a text like "4201,30,4100,5" or "<2,3005><4,3002>"; of each group only one of them.
std::vector<int64_t> numbersIn(const std::string& text, size_t groupOf, size_t wanted) {
    std::vector<int64_t> numbers;
    size_t count = 0;
    for (size_t at = text.find_first_of("0123456789"); at != std::string::npos;) {
        size_t end = text.find_first_not_of("0123456789", at);
        if (count++ % groupOf == wanted)
            numbers.push_back(std::stoll(text.substr(at, end - at)));
        at = text.find_first_of("0123456789", end);
    }
    return numbers;
}

bool isItem(int64_t id) { return getGoodTempInfo(id); }
bool isMonster(int64_t id) { return getMonsterInfoByID(id); }
bool isProperty(int64_t id) { return getPlayerProperty(id); }
bool isFunction(int64_t id) { return getGuideConfigInfo(id); }
bool isLimit(int64_t id) { return getFunConfigInfo().contains(id); }

// Everything that a reward text gives.
void expectRewards(const std::string& text, const std::string& where) {
    for (size_t at = 0; at < text.size();) {
        size_t end = std::min(text.find(',', at), text.size());
        std::vector<int64_t> fields = numbersIn(text.substr(at, end - at), 1, 0);
        ASSERT_GE(fields.size(), 2U) << where << ": " << text;
        int64_t code = fields[0], id = code > 10 && code != 14 ? fields.at(2) : 0;
        EXPECT_GT(id != 0 ? fields.at(3) : fields[1], 0) << where << ": " << text;
        bool isThere = code == 11   ? isItem(id)
                       : code == 12 ? getHoroscopeById(id) != nullptr
                       : code == 13 ? getCrystalData(id) != nullptr
                       : code == 15 ? getRoleInfo(id) != nullptr
                                    : getPlayerPointData(code) != nullptr || code == 14;
        EXPECT_TRUE(isThere) << where << ": " << text;
        at = end + 1;
    }
}

// Walks records and tells which of them name something that is not there.
template <typename Records, typename Ids, typename Exists>
void expectAll(const char* what, const Records& records, Ids idsOf, Exists exists) {
    EXPECT_FALSE(records.empty()) << what;
    for (const auto& [key, record] : records)
        for (int64_t id : std::vector<int64_t>(idsOf(*record)))
            EXPECT_TRUE(exists(id)) << what << " of " << key << " names " << id;
}
using Ids = std::vector<int64_t>;
Ids ifAny(std::optional<int64_t> id) { return id.value_or(0) != 0 ? Ids{*id} : Ids{}; }

} // namespace

TEST_F(Shipped, EveryTableIsWhole) {
    std::vector<std::string> complaints;
    engine::setLogSink([&](const std::string& line) { complaints.push_back(line); });
    for (tables::AnyTable* table : tables::AnyTable::described())
        table->load();
    engine::setLogSink({});
    EXPECT_THAT(complaints, testing::IsEmpty());
    EXPECT_GT(tables::AnyTable::described().size(), 80U);
}

TEST_F(Shipped, HeroesSkillsAndGrowth) {
    expectAll(
        "career", getAllRoleInfo(), [](auto& r) { return Ids{r.zhiYeID}; }, getCarrerInfo);
    expectAll(
        "skill", getAllRoleInfo(), [](auto& r) { return Ids{r.skillId}; }, getSkillInfo);
    expectAll(
        "weapon", getAllRoleInfo(), [](auto& r) { return ifAny(r.wuqi); }, getEquimentInfo);
    expectAll(
        "token", getAllRoleInfo(),
        [](auto& r) {
            return numbersIn(r.appearRequireItem, 2, 0).size() > 0 && r.appearRequireItem != "0"
                       ? Ids{numbersIn(r.appearRequireItem, 2, 0)[0]}
                       : Ids{};
        },
        isItem);
    expectAll(
        "skill", getAllmonsterDataArr(), [](auto& m) { return Ids{m.skill}; }, getSkillInfo);
    expectAll(
        "property", getTalentArr(), [](auto& t) { return Ids{t.talentProperty}; }, isProperty);
    for (auto [school, record] : getSchoolSkillArr()) {
        for (int64_t career : {1, 2, 3})
            EXPECT_TRUE(getUniqueSkill(school, career) && getSkillInfo(getUniqueSkill(school, career)->skillID));
        ASSERT_TRUE(getSpecialSkill(school));
        expectAll(
            "property", *getSpecialSkill(school), [](auto& l) { return Ids{l.Property}; }, isProperty);
    }
    expectAll(
        "next level", getHoroInfo(), [](auto& h) { return ifAny(h.mv2_lvl_up_to_id); }, getHoroscopeById);
    for (int64_t known : {0, 1, 362}) // to the program: worthless, fragments and pure experience
        EXPECT_TRUE(getHoroscopeById(known)) << known;
    for (int64_t id = 1; id <= 24; ++id) { // the program sells them by their colour, six to each
        ASSERT_TRUE(getCrystalData(id)) << id;
        EXPECT_EQ(getCrystalData(id)->type2, (id - 1) / 6) << id;
    }
    expectAll(
        "synthesis", getAllGemInfo(), [](auto& g) { return ifAny(g.hechengToId); }, getGemData);
    expectAll(
        "item", getAllGemInfo(), [](auto& g) { return Ids{g.id}; }, getGoodInfo);
    expectAll(
        "offer", getStardustPriceArr(), [](auto& o) { return Ids{o.id}; }, isItem);
    expectAll(
        "opponent", getAllAdvanceData(), [](auto& a) { return ifAny(a.warImage); }, isMonster);
    expectAll(
        "evolution", getPetCsvData(), [](auto& p) { return ifAny(p.evolutionId); }, getPetCsvDataById);
    expectAll(
        "skill", getPetCsvData(), [](auto& p) { return Ids{p.skillId}; }, getSkillInfo);
    expectAll(
        "egg and fragments", getPetCsvData(),
        [](auto& p) {
            return Ids{*p.eggItemId, p.chipId};
        },
        isItem);
    expectAll(
        "skill", getPetSkillCsvData(), [](auto& s) { return Ids{s.id}; }, getSkillInfo);
    std::map<int64_t, std::set<int64_t>> stages;
    for (auto [id, pet] : getPetCsvData()) {
        stages[pet->petType].insert(pet->stage);
        EXPECT_LE(pet->quality, 4) << id; // no places for talents are known beyond
    }
    for (const auto& [kind, reached] : stages)
        EXPECT_THAT(reached, testing::ElementsAre(1, 2, 3)) << "pets of kind " << kind;
    auto isFor = [](const EnchantStep& step) {
        return std::ranges::any_of(getAllEquipmentData(),
                                   [&](auto& piece) { return piece.second->requiredLevel >= step.level; });
    };
    for (int64_t level = 1; level <= 12; ++level)
        EXPECT_TRUE(isItem(getEnchantingInfo(level)->material) && isFor(*getEnchantingInfo(level))) << level;
}

TEST_F(Shipped, CitiesTheirPeopleInstancesAndQuests) {
    using namespace instanceData;
    using namespace taskData;
    expectAll(
        "medal", mapData(), [](auto& c) { return Ids{c.paizi}; }, isItem);
    expectAll(
        "way there", mapData(), [](auto& c) { return ifAny(c.instanceID); }, getInstanceInfo);
    for (auto [city, record] : mapData()) {
        auto map = MapData::getMapData(city);
        EXPECT_GT(map.NPC.size(), 5U) << city;
        for (const MapData::MapNpc& npc : map.NPC)
            EXPECT_TRUE(getNpcInfoByID(npc.npcID)) << city << " shows " << npc.npcID;
    }

    auto lineup = [](auto& i) { return numbersIn(i.positionInfo1 + i.positionInfo2 + i.positionInfo3, 2, 1); };
    auto drops = [](auto& i) { return numbersIn(i.dropid, 2, 0); };
    expectAll(
        "city", getInstanceArr(), [](auto& i) { return Ids{i.cityID}; }, getMapInfo);
    expectAll("line-up", getInstanceArr(), lineup, isMonster);
    expectAll(
        "group", getInstanceArr(), [](auto& i) { return Ids{i.war1_image}; }, isMonster);
    expectAll("drop", getInstanceArr(), drops, isItem);
    expectAll(
        "battle map", getInstanceArr(), [](auto& i) { return Ids{i.warSceneID}; },
        [](int64_t map) { return MapData::getMapData(map).Width > 0; });

    expectAll(
        "quest before", getTaskDataArr(), [](auto& t) { return ifAny(t.FrontLimitTask); },
        [](int64_t id) { return getTaskDataArr().contains(id); });
    expectAll(
        "person", getTaskDataArr(),
        [](auto& t) {
            return Ids{t.StartNPC, t.EndNPC};
        },
        getNpcInfoByID);
    for (auto [id, quest] : getTaskDataArr()) // what the quest asks for is found where it sends the player
        for (auto [kind, target] :
             {std::pair(quest->TargetType1, quest->TargetID1), std::pair(quest->TargetType2, quest->TargetID2)}) {
            if (kind == 0) // no second target
                continue;
            if (kind == GEnum::ETaskTargetType::eDialogize) {
                EXPECT_TRUE(getNpcInfoByID(*target)) << id;
                continue;
            }
            const InstanceRecord* instance = getInstanceInfo(*quest->TargetInstance);
            ASSERT_TRUE(instance) << id;
            bool isKill = kind == GEnum::ETaskTargetType::eKillMonster;
            EXPECT_THAT(isKill ? lineup(*instance) : drops(*instance), testing::Contains(*target)) << id;
            EXPECT_LE(instance->conditionValue, quest->AccpetLevel) << id;
        }
}

TEST_F(Shipped, ItemsShopsAndPackages) {
    for (const auto* table : {&getGoodDataArr(), &getAllEquipmentData()}) {
        expectAll(
            "category", *table, [](auto& g) { return Ids{g.categoryId}; }, getGoodTypeInfo);
        expectAll(
            "instance", *table, [](auto& g) { return ifAny(g.instanceId); }, instanceData::getInstanceInfo);
        for (auto [id, item] : *table) // who is sent there for it finds it there
            if (item->instanceId != 0) {
                EXPECT_THAT(numbersIn(instanceData::getInstanceInfo(item->instanceId)->dropid, 2, 0),
                            testing::Contains(id));
            }
    }
    constexpr int64_t UPGRADE_SCROLL = 18, PILL_RECIPE = 19, GIFT_PACKAGE = 6, CARD = 24;
    for (auto [id, item] : getGoodDataArr()) {
        if (item->categoryId == UPGRADE_SCROLL || item->categoryId == PILL_RECIPE) {
            ASSERT_TRUE(getCaiLiao(id) && getCraftingInfo(id)) << id;
            EXPECT_TRUE(isItem(getCraftingInfo(id)->productId)) << id;
            for (const CraftingMaterial* material : *getCaiLiao(id))
                EXPECT_TRUE(isItem(material->materialId)) << id;
        }
        if (item->categoryId == GIFT_PACKAGE) {
            EXPECT_TRUE(getGiftPackageData(id)) << id;
            ASSERT_TRUE(getGiftPackageContentData(id)) << id;
            for (const GiftContent* content : *getGiftPackageContentData(id))
                EXPECT_TRUE(isItem(content->lowerItemId)) << id << " holds " << content->lowerItemId;
            for (const GiftPoint* points : *getGiftPackagePointData(id))
                EXPECT_TRUE(getPlayerPointData(points->pointId)) << id;
        }
        if (item->categoryId == CARD) {
            ASSERT_TRUE(getTurnedCardInfo(id)) << id;
            EXPECT_TRUE(isMonster(getTurnedCardInfo(id)->resourceId)) << id;
        }
    }
    expectAll(
        "goods", getCommodityData(), [](auto& c) { return Ids{c.goodId}; }, isItem);
    expectAll(
        "package", *getPaymentbonusData(3), [](auto& b) { return Ids{b.giftPackageId}; }, getGiftPackageData);
    expectAll(
        "symbol", getSlotsData(), [](auto& s) { return s.goodIDList; }, getGoodInfo);
    expectAll(
        "treasure", getTreasureData(), [](auto& t) { return Ids{t.itemID}; }, getGoodInfo);
    constexpr int64_t BEST = 3;
    EXPECT_EQ(std::ranges::count_if(getTreasureData(), [&](auto& t) { return t.second->type == BEST; }), 2);
}

// Before the player pays he reads what he would get "instead of 600", or "worth 600".
TEST_F(Shipped, NothingIsCalledDearerThanItIs) {
    auto price = [](int64_t item) { return getGoodTempInfo(item)->rmPrice; };
    auto worth = [&](int64_t package) { // to one career
        constexpr int64_t CAREER = 1, DRAGON_COINS = 2;
        int64_t sum = 0;
        for (const GiftContent* content : *getGiftPackageContentData(package))
            if (content->classId.value_or(CAREER) == CAREER)
                sum += price(content->lowerItemId) * content->goodCount;
        for (const GiftPoint* points : *getGiftPackagePointData(package))
            sum += points->pointId == DRAGON_COINS ? points->val : 0;
        return sum;
    };
    for (auto [package, bonus] : *getPaymentbonusData(3))
        EXPECT_LE(getGiftPackageData(package)->price, worth(package)) << package;
    enum Kind : int64_t { VipLevel = 0, Package = 1 };
    for (int64_t id = 1; const DiscountOffer* offer = getPreferentiaById(id); ++id)
        if (offer->rewardType != VipLevel) {
            EXPECT_LE(offer->costOringin,
                      offer->rewardType == Package ? worth(offer->rewardNum) : price(offer->rewardNum))
                << offer->name;
        }
}

TEST_F(Shipped, RewardsAndEvents) {
    for (auto [id, day] : getSignInRewardData())
        expectRewards(day->reward, "sign-in");
    for (int64_t day = 1; day <= 7; ++day)
        expectRewards(getLianxudengluInfo(day)->reward, "login");
    for (const auto& [event, rows] : rewardList()) {
        EXPECT_TRUE(getEventInfo(event)) << event;
        for (const ActivityRow* row : rows)
            expectRewards(row->reward, row->eventname);
    }
    for (const auto& [event, record] : eventNewList())
        EXPECT_TRUE(getEventInfo(event)) << event;
    for (auto [id, row] : eventNewRewardList())
        expectRewards(row->reward, "new event");
    for (const auto* offers : {&superValue(), &rechargEveList(), &zaiChongLiBaoData()})
        for (auto [id, offer] : *offers)
            if (offer->reward != "0")
                expectRewards(offer->reward, "offer");
}

TEST_F(Shipped, FunctionsAndChallenges) {
    expectAll(
        "function", warloseData(), [](auto& t) { return Ids{t.sysytemId}; }, isFunction);
    expectAll(
        "function", *getAllRightTipInfo(0), [](auto& t) { return Ids{t.popId}; }, isFunction);
    expectAll(
        "function", getOpenSystemWardData(), [](auto& g) { return Ids{g.systemID}; }, isFunction);
    for (const WorldEvent* event : worldEventInfo())
        EXPECT_TRUE(isFunction(event->wEventId) && (event->wEventtype == 0 || isLimit(event->wEventtype)))
            << event->wEventName;
    const std::string functions = engine::files::read("src/base/common/functionIds.h").value_or("");
    const std::regex unlocked(R"((\w+) = (\d{1,3}),)");
    const std::sregex_iterator first(functions.begin(), functions.end(), unlocked), end;
    EXPECT_GT(std::distance(first, end), 50);
    for (auto function = first; function != end; ++function)
        EXPECT_TRUE(isFunction(std::stoll((*function)[2]))) << (*function)[1];

    expectAll(
        "monster", getDragonLairData(), [](auto& f) { return Ids{f.warMonster}; }, isMonster);
    expectAll(
        "crystal", getDragonLairData(), [](auto& f) { return numbersIn(f.dropid, 2, 0); }, getCrystalData);
    EXPECT_EQ(getDragonLairData().rbegin()->first, static_cast<int64_t>(getDragonLairData().size()));
    EXPECT_EQ(getDragonLairData().size() % 25, 0U);
    expectAll(
        "box", getAllWanmodianReward(), [](auto& r) { return numbersIn(r.baoXiangJiangLi, 2, 0); }, getGoodInfo);
    expectAll(
        "drop", getAllWanmodianMonster(), [](auto& m) { return Ids{m.itemId}; }, getGoodInfo);
    expectAll(
        "team instance", getgroupsdropCsvData(), [](auto& d) { return Ids{d.FubenID}; },
        [](int64_t id) { return getgroupsCopyCsvData().contains(id); });
    expectAll(
        "drop", getgroupsdropCsvData(), [](auto& d) { return ifAny(d.wupingID); }, getGoodInfo);
    for (int64_t tier = 0; tier <= 10; ++tier)
        EXPECT_TRUE(getChampionshipGamble(tier) && getCrossServerGamble(tier)) << tier;
}
