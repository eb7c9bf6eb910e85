// The story as its tables tell it.
#include "base/common/GEnum.h"
#include "base/common/taskData.h"
#include "base/staticData/commonData.h"
#include "client/city/task/conversation.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "client/shipped.h"
#include "engine/files.h"
#include "localserver/answers/household.h"
#include "localserver/answers/player.h"

#include <gtest/gtest.h>
#include <set>

using taskData::TaskRecord;

namespace {

TEST(Conversation, IsReadAsItIsWritten) {
    struct Case {
        const char* written;
        std::vector<std::pair<std::string, std::string>> pages;
    };
    for (const Case& c : {Case{"Hello", {{"Hello", ""}}}, Case{"Hello@Bye", {{"Hello", "Bye"}}},
                          Case{"Hello@Who?|Me@Bye", {{"Hello", "Who?"}, {"Me", "Bye"}}},
                          Case{"Hello@Who?|Me", {{"Hello", "Who?"}, {"Me", ""}}},
                          Case{"Hello@Meet me @ noon", {{"Hello", "Meet me @ noon"}}}, Case{"", {{"", ""}}}}) {
        SCOPED_TRACE(c.written);
        std::vector<std::pair<std::string, std::string>> read;
        for (auto& page : Conversation::of(c.written).pages)
            read.emplace_back(page.speech, page.answer);
        EXPECT_EQ(read, c.pages);
    }
}

// Goes through an instance on the local server, with the team that he has from the beginning.
bool wins(int64_t instanceId, int64_t level) {
    using namespace localserver;
    household = startingHousehold(1502, "Wira", level);
    auto ask = [](int64_t packetId, const Reply& request) {
        native::BuffPacket packet = request.packet();
        preparedAnswers().at(packetId)(packet);
    };
    ask(NetPacketID::kEnterCopySceneID, Reply(0).u16(instanceId));
    for (int64_t group = 0; group < std::max<int64_t>(1, instanceData::getInstanceInfo(instanceId)->isBoss); ++group)
        ask(NetPacketID::kIntoBattleID, Reply(0).u8(group));
    return progress.normal == instanceId;
}

// Whoever plays the story and the instances that it leads to is always strong enough for its next quest.
TEST(Story, LeadsThroughAllThreeCities) {
    engine::files::setResourceFolders(shippedFolders());
    int64_t level = 1, experience = 0, passed = 0;
    std::set<int64_t> cities;
    auto learn = [&](int64_t gained) {
        experience += gained;
        for (const int64_t* next; (next = recordOf(commonData::levelExpData(), level)) && experience >= *next; ++level)
            experience -= *next;
    };
    const TaskRecord* last = nullptr;
    for (const TaskRecord* quest = taskData::getNextMainTaskInfo(0); quest;
         quest = taskData::getNextMainTaskInfo(quest->TaskID)) {
        SCOPED_TRACE(quest->TaskName);
        EXPECT_GE(level, quest->AccpetLevel);
        for (int64_t npc : {quest->StartNPC, quest->EndNPC}) {
            const auto* city = commonData::getMapInfo(commonData::getNpcCity(npc));
            ASSERT_TRUE(city);
            EXPECT_LE(city->instanceID, std::max(passed, quest->TargetInstance.value_or(0)));
            cities.insert(city->cityID);
        }
        while (passed < quest->TargetInstance.value_or(0)) {
            const auto* instance = instanceData::getInstanceInfo(++passed);
            EXPECT_GE(level, instance->conditionValue) << instance->subName;
            EXPECT_TRUE(wins(passed, level)) << instance->subName << " at level " << level;
            learn(instance->getExp);
        }
        learn(quest->JingYang);
        last = quest;
    }
    EXPECT_EQ(cities.size(), 3U);
    ASSERT_TRUE(last);
    EXPECT_EQ(last->TaskName, "Naga Bara");
}

// Their instances are passed by then, and a sweep knows only by the beasts when it is enough: or it takes all stamina.
TEST(Story, SideQuestsAskForBeasts) {
    engine::files::setResourceFolders(shippedFolders());
    for (int64_t id : {3001, 3002})
        EXPECT_EQ(taskData::getTaskInfo(id)->TargetType1, GEnum::ETaskTargetType::eKillMonster) << id;
}

} // namespace
