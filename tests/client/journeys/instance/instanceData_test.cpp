// What a city offers of its instances, and how far a walk has come.
#include "base/common/playerInfo.h"
#include "client/journeys/instance/instanceData.h"
#include "client/shipped.h"
#include "engine/files.h"
#include "localserver/Reply.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using localserver::Reply;
using testing::ElementsAre;

namespace {

constexpr int64_t CITY = 1003;

class InstanceData : public testing::Test {
  protected:
    InstanceData() {
        engine::files::setResourceFolders(shippedFolders());
        playerInfo::setAccpetTaskID(9999);
        playerInfo::setExpLevel(10);
    }

    // Those that can be entered, and those that are shown locked.
    struct Listed {
        std::vector<int64_t> open, locked, swept;
    };
    static Listed list(const instanceData::Instances& instances) {
        Listed listed;
        for (auto* instance : instances) {
            (instance->enable ? listed.open : listed.locked).push_back(instance->instanceID);
            if (instance->pass)
                listed.swept.push_back(instance->instanceID);
        }
        return listed;
    }
    static void rate(std::initializer_list<std::pair<int64_t, int64_t>> ratings) {
        Reply packet(405);
        packet.u16(static_cast<int64_t>(ratings.size()));
        for (auto [id, score] : ratings)
            packet.u16(id).u8(score);
        BuffPacket received = packet.packet();
        instanceData::receiveEnterFubenScore(received);
    }
};

TEST_F(InstanceData, ListsWhatIsReachedAndThreeMore) {
    Listed beginner = list(instanceData::getCrrCityInstanceArr(CITY));
    EXPECT_THAT(beginner.open, ElementsAre(1));
    EXPECT_THAT(beginner.locked, ElementsAre(2, 3, 4));

    // Instance 7 needs level 11, so it is one of the locked ones although the player has come that far.
    playerInfo::setNormalInstance(7);
    rate({{1, 3}, {8888, 1}, {2, 1}}); // one that does not exist is passed over
    Listed later = list(instanceData::getCrrCityInstanceArr(CITY));
    EXPECT_THAT(later.open, ElementsAre(1, 2, 3, 4, 5, 6));
    EXPECT_THAT(later.locked, ElementsAre(7, 8, 9));
    EXPECT_THAT(later.swept, ElementsAre(1, 2)); // the others were passed without stars
}

TEST_F(InstanceData, OpensTheFirstHeroicInstanceOnceItsConditionHolds) {
    EXPECT_THAT(list(instanceData::getCrrCityHeroArr(CITY)).open, ElementsAre());
    playerInfo::setNormalInstance(36);
    Listed heroic = list(instanceData::getCrrCityHeroArr(CITY));
    EXPECT_THAT(heroic.open, ElementsAre(2000));
    EXPECT_THAT(heroic.locked, ElementsAre(2001, 2002, 2003, 2004));
}

TEST_F(InstanceData, CountsTheGroupsOfAWalk) {
    struct Case {
        int64_t instance;
        std::vector<int64_t> monsters;
        bool boss;
    };
    for (const Case& c : {Case{6, {3004, 3002, 3004}, false}, Case{1, {3001, 3001}, false}, Case{4, {3005}, true}}) {
        instanceData::setBaoXiang({.copper = 5}); // of the walk before
        instanceData::setEnterInstanceID(c.instance);
        EXPECT_EQ(instanceData::getBaoXiang().copper, 0);
        EXPECT_EQ(instanceData::getBossState(), c.boss);
        for (int64_t monster : c.monsters) {
            EXPECT_FALSE(instanceData::isLastMonster());
            EXPECT_EQ(instanceData::getMonsterInfo()->id, monster);
            instanceData::MeetMonster();
        }
        EXPECT_TRUE(instanceData::isLastMonster()) << c.instance;
        instanceData::MeetMonster();
        EXPECT_TRUE(instanceData::isLastMonster());
    }
}

} // namespace
