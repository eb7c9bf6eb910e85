#include "base/staticData/commonData.h"

#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/kit/forgetPlayer.h"
#include "client/journeys/instance/instanceData.h"
#include "tests/base/staticData/tableFiles.h"

using namespace commonData;
using testing::ElementsAre;

TEST_F(TableFiles, ATemplateIsAnItemElseAPotionElseEquipment) {
    write("item", "ItemID,Name,IconID,Rating\n1,item,50,\n2,potion,1,3\n3,other potion,60,1\n");
    write("equipment", "ItemID,Name\n1,hidden\n60,hidden\n70,sword\n");
    for (auto [id, name] :
         std::map<int64_t, std::string>{{1, "item"}, {2, "potion"}, {60, "other potion"}, {70, "sword"}})
        EXPECT_EQ(getGoodTempInfo(id)->goodName, name) << id;
    EXPECT_EQ(getGoodTempInfo(50), nullptr);
    EXPECT_EQ(getPotionInfo(1)->goodName, "potion");
    EXPECT_EQ(getPotionDataArr().size(), 2U);
}

TEST_F(TableFiles, RefiningCostsByQualityLevelAndSlot) {
    write(
        "refiningcost",
        "Quality,Level,Weapon,Ring,Head,Clothes,Feet,Necklace\n2,1,10,1,2,3,4,5\n2,2,20,1,2,3,4,5\n2,3,30,1,2,3,4,5\n");
    GoodTemplate sword{.categoryId = 12, .quality = 2}, ring{.categoryId = 17, .quality = 2};
    GoodTemplate rare{.categoryId = 12, .quality = 3}, potion{.categoryId = 7, .quality = 2};

    EXPECT_EQ(getEquipedRefineCost(sword, 2), 20);
    EXPECT_EQ(getEquipedRefineCost(ring, 2), 1);
    EXPECT_EQ(getEquipedRefineCost(sword, 4), std::nullopt);
    EXPECT_EQ(getEquipedRefineCost(rare, 1), std::nullopt);
    EXPECT_EQ(getEquipedRefineCost(potion, 1), std::nullopt);

    EXPECT_EQ(sellEquipPrice(sword, 0), 0);
    EXPECT_EQ(sellEquipPrice(sword, 2), 30);
    EXPECT_EQ(sellEquipPrice(sword, 8), 60);
    EXPECT_EQ(sellEquipPrice(rare, 1), std::nullopt);
}

TEST_F(TableFiles, TheFirstRangeOfRanksAnswers) {
    write("arenareward", "mv2_rank_from,mv2_rank_to,mv2_reward_jinbi\n1,3,100\n2,10,50\n");
    EXPECT_EQ(getArenawardData(2)->reward_jinbi, 100);
    EXPECT_EQ(getArenawardData(10)->reward_jinbi, 50);
    EXPECT_EQ(getArenawardData(11), nullptr);
}

TEST_F(TableFiles, CitiesBesideACity) {
    write("ditu", "id,name,open\n1,A,0\n2,B,0\n3,C,2005\n");
    EXPECT_EQ(getPerCityIDAndName(2).cityName, "A");
    EXPECT_EQ(getPerCityIDAndName(1).cityID, 0);
    EXPECT_EQ(getNextCityIDAndName(1).cityID, 2);
    EXPECT_EQ(getNextCityIDAndName(2).cityName, "");
    playerInfo::setEliteInstance(2005);
    EXPECT_EQ(getNextCityIDAndName(2).cityID, 3);
}

TEST_F(TableFiles, AFigureIsAPersonElseAHeroElseAMonster) {
    write("npc", "id,name,npc_image\n1,Salim,11\n4,Salim,14\n");
    write("charactertemplate",
          "mv2_characterTemplateID,mv2_characterName,mv2_image,mv2_zhiye\n1,hidden,0,1\n2,Wira,12,1\n5,Suri,15,2\n");
    write("monstertemlate", "mv2_id,mv2_name,mv2_url\n2,hidden,0\n3,Naga,13\n");
    write("zhiye", "mv2_ZhiYeID,mv2_type2\n1,0\n2,1\n");
    for (int64_t id : {1, 2, 3})
        EXPECT_EQ(getAnimateTempInfo(id)->imageId, 10 + id);
    EXPECT_FALSE(getAnimateTempInfo(9));
    EXPECT_EQ(getNpcInfoByName("Salim")->id, 4);
    EXPECT_TRUE(isRemote(5));
    EXPECT_FALSE(isRemote(2));
}

TEST_F(TableFiles, InstancesByIdAndInTheOrderOfTheirFile) {
    write("fuben", "mv2_GUID,mv2_fubenName\n2,first\n1,b\n,no id\n2,later\n");
    EXPECT_EQ(instanceData::getInstanceInfo(2)->subName, "later");
    std::vector<std::string> names;
    for (const auto& instance : instanceData::getInstanceIndexArr())
        names.push_back(instance.subName);
    EXPECT_THAT(names, ElementsAre("first", "b", "no id", "later"));
    EXPECT_EQ(instanceData::getInstanceInfo(3), nullptr);
}

TEST_F(TableFiles, VipLevelsOpenAndAdd) {
    write("vipextratimes", "mv2_vipLevel,mv2_key,mv2_times\n3,15,2\n3,16,\n");
    write("guideconfig", "id,open_condition,value\n39,3,3\n12,0,3\n");
    EXPECT_EQ(getVipTimesInfo(3, 15), 2);
    EXPECT_EQ(getVipTimesInfo(3, 16), 0);
    EXPECT_EQ(getVipTimesInfo(3, 17), 0);
    EXPECT_EQ(getVipTimesInfo(4, 15), 0);
    EXPECT_FALSE(getGuideConfigData(39, 2));
    EXPECT_TRUE(getGuideConfigData(39, 3));
    EXPECT_FALSE(getGuideConfigData(12, 9));
    EXPECT_FALSE(getGuideConfigData(40, 9));
}

TEST_F(TableFiles, AnEventIsToldByItsFirstRow) {
    write("openserver", "ID,eventID,eventname\n1,9,first\n2,,no event\n3,9,second\n");
    EXPECT_EQ(getActivityByID(9)->eventname, "first");
    EXPECT_EQ(getRewardListByID(9)->size(), 2U);
    EXPECT_EQ(getActivityByID(9), getRewardListByID(9)->front());

    write("eventnew", "ID,eventID,eventname,beizhu\n1,9,first,5\n2,9,second,6\n,9,no id,8\n1,9,again,7\n");
    EXPECT_EQ(getEventNewByID(9)->eventname, "first");
    EXPECT_THAT(getEventNewByID(9)->rewardList, ElementsAre(1, 2, 1));
    EXPECT_EQ(eventNewRewardList().at(1)->rewardID, 5);
}

TEST_F(TableFiles, SlotsListTheItemsOfTheirPairs) {
    write("laba", "id,item_win,item_lose\n1,\"101,5;102:7\",201 3\n");
    EXPECT_THAT(getSlotsData().at(1)->goodIDList, ElementsAre(101, 102, 201));
}

TEST_F(TableFiles, BetsStandUnderEveryTenLevels) {
    write("jinbiaosaixiazhu",
          "jieduan,sixteen,eight,four,two,one\n\"15,19\",a,b,c,d,e\n5,low,,,,\nx,none,,,,\n10,later,,,,\n");
    EXPECT_EQ(getChampionshipGamble(1)->front(), "later");
    EXPECT_EQ(getChampionshipGamble(0)->front(), "low");
    EXPECT_EQ(getChampionshipGamble(2), nullptr);
}

TEST_F(TableFiles, DropsOfATeamInstance) {
    write("teamdrop", "mv2_ID,fubenID,count\n3,1,30\n1,1,10\n2,2,20\n");
    std::vector<int64_t> counts;
    for (const TeamDrop* drop : getFubendropdata(1))
        counts.push_back(drop->count);
    EXPECT_THAT(counts, ElementsAre(10, 30));
    EXPECT_TRUE(getFubendropdata(3).empty());
}

TEST_F(TableFiles, AnotherPlayerFindsQuestsAndInstancesAsTheyWere) {
    write("renwu", "mv2_id,mv2_type\n1001,\n");
    write("fuben", "mv2_GUID\n1\n");
    const auto* quest = taskData::getTaskDataArr().at(1001);
    const auto* instance = instanceData::getInstanceInfo(1);
    EXPECT_EQ(quest->TaskType, std::nullopt);
    quest->TaskStatus = 3;
    instance->score = 2;

    forgetPlayer();
    EXPECT_EQ(quest->TaskStatus, 0);
    EXPECT_EQ(instance->score, 0);
}
