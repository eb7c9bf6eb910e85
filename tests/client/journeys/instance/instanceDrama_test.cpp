// The story of a quest, told in its instance before the first battle and after the last.
#include "base/common/GEnum.h"
#include "base/common/taskData.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/fight/packetIds.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "client/journeys/instance/InstanceDrama.h"
#include "client/journeys/instance/onWalk.h"
#include "engine/files.h"
#include "localserver/answers/battle.h"

#include <filesystem>
#include <fstream>

namespace {

constexpr int64_t QUEST = 1003; // in "Sawah Terbiar", where two groups wait

class Drama : public OnWalk {
  protected:
    void enter() {
        taskData::setPlotTaskTrace(*taskData::getTaskInfo(QUEST));
        MainScene::FindTarger(GEnum::NPCPortalID);
        player.until("Sawah Terbiar");
        player.tap("Sawah Terbiar");
        player.until([] { return InstanceScene::getInstanceState(); });
    }
    void touch() { player.tap({500, 500}); }
};

TEST_F(Drama, FramesTheBattles) {
    enter();
    touch(); // somebody is still walking
    player.until("Tikus sebesar kucing");
    player.save("drama-speech");
    EXPECT_FALSE(player.sees(picture("butBack_upSkin.png")));
    touch();
    player.until("Berapa ekor");
    player.save("drama-answer");
    touch();
    EXPECT_TRUE(player.sees("Hati-hati, Wira Malam!"));
    touch();
    player.until("Tikus Padi");
    player.save("drama-over");
    EXPECT_TRUE(player.sees(picture("butBack_upSkin.png")));
    EXPECT_FALSE(player.sees("Dayang Sari"));
    EXPECT_EQ(ScenePlayerManager::get_character()->feet().x, 150);

    fightAll();
    player.until("Sudah senyap");
    player.save("drama-after");
    touch();
    touch();
    player.until("Sahkan"); // the settlement
}

TEST_F(Drama, IsSkippedByPartsAndToldOnce) {
    enter();
    player.tap(picture("skip.png")); // once she has come
    player.until("Tikus Padi");
    fightAll();
    player.until("Sudah senyap");
    player.tap(picture("skip.png"));
    player.tap("Sahkan");
    player.until("Gerbang");
    player.wait(1);
    enter();
    EXPECT_TRUE(player.sees("Tikus Padi"));
}

// His team may begin its battle meanwhile.
TEST_F(Drama, GoesOnAfterABattleThatComesInBetween) {
    auto runs = [](int64_t scene) { return [=] { return engine::runningScene()->tag() == scene; }; };
    enter();
    player.until("Tikus sebesar kucing");
    player.server.push(localserver::battleRecord({}, NetPacketID::kFightgroupID));
    player.until(runs(GEnum::EScene::eFight));
    FightScene::popScene();
    player.until(runs(GEnum::EScene::eInstance));
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Tikus Padi"));
    player.tap(picture("skip.png"));
    EXPECT_EQ(player.count("Tikus Padi"), 1U);
}

// What a script may hold, and what it tells before and after the battles.
TEST_F(Drama, FollowsItsScript) {
    const std::string one = R"(<step type="say" name="0" msg="Satu"/>)",
                      two = R"(<step type="say" name="0" msg="Dua"/>)", battle = R"(<step type="battle"/>)",
                      end = R"(<step type="end"/>)",
                      nobody = R"(<step type="say" name="77777" msg="?"/><step type="move" name="77777" x="9" y="9"/>)";
    struct Case {
        const char* what;
        std::string script;
        const char *before, *after; // the first speech of each part
    };
    int64_t id = 90000;
    const taskData::TaskRecord& quest = *taskData::getTaskInfo(QUEST);
    const std::string folder = engine::files::updatedResources() + "drama/";
    std::filesystem::create_directories(folder);
    for (const Case& c : {Case{"both", one + battle + two, "Satu", "Dua"}, Case{"only after", end + two, "", "Dua"},
                          Case{"only before", one + two, "Satu", ""}, Case{"mark at the end", one + battle, "Satu", ""},
                          Case{"unknown role", nobody + one, "Satu", ""}, Case{"broken", "<step", "", ""}}) {
        SCOPED_TRACE(c.what);
        std::ofstream(folder + std::to_string(++id) + ".xml") << "<drama>" + c.script + "</drama>";
        taskData::TaskRecord told = quest;
        told.StoryXML = id;
        taskData::setPlotTaskTrace(told);
        instanceData::setEnterInstanceID(1);
        InstanceScene::replaceScene();
        player.wait(0.2);
        EXPECT_EQ(InstanceDrama::getDramaStart(), *c.before != 0);
        if (*c.before != 0) {
            EXPECT_TRUE(player.sees(c.before));
            player.tap(picture("skip.png"));
        }
        EXPECT_TRUE(player.sees("Tikus Padi"));
        EXPECT_EQ(InstanceDrama::isShowDrama(InstanceDrama::AfterBattles), *c.after != 0);
    }
    taskData::setPlotTaskTrace(quest);
}

TEST_F(Drama, ANewHeroFightsAfterHisStory) {
    InstanceDrama::setCreateRoleDrama(QUEST);
    InstanceDrama::isShowCreateDrama();
    player.until("Tikus sebesar kucing");
    player.save("drama-new-hero");
    player.tap(picture("skip.png"));
    player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eFight; });
    player.until(
        [this] {
            player.tap({500, 500});
            player.wait(1);
            return engine::runningScene()->tag() == GEnum::EScene::eMainScene;
        },
        300);
    InstanceDrama::setCreateRoleDrama(QUEST);
    EXPECT_EQ(InstanceDrama::getCreateRoleDrama(), 0);
}

} // namespace
