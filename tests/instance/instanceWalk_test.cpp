// The way through an instance, played from the city: portal, groups, battles, settlement, and back.
#include "base/common/GEnum.h"
#include "base/core/Stage.h"
#include "base/net/NetPacketID.h"
#include "client/instance/InstanceScene.h"
#include "client/player/ScenePlayerManager.h"
#include "localserver/answers/battle.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;

namespace {

class InstanceWalk : public InCity {
  protected:
    static bool runs(int64_t sceneTag) { return engine::runningScene()->tag() == sceneTag; }

    void openWindow() {
        MainScene::FindTarger(GEnum::NPCPortalID);
        player.until("Sawah Terbiar");
    }
    void enter(const char* instance) {
        openWindow();
        player.tap(instance);
        player.until([] { return InstanceScene::getInstanceState(); });
    }
    // He walks to the right until somebody stands in his way.
    void meetGroup() {
        player.until(
            [this] {
                player.tap({700, 200});
                player.wait(1);
                return runs(GEnum::EScene::eFight);
            },
            30);
    }
    // A tap leaves what a battle ends with.
    void watchBattle() {
        player.until(
            [this] {
                player.wait(1);
                if (runs(GEnum::EScene::eFight))
                    player.tap({500, 500});
                return runs(GEnum::EScene::eInstance);
            },
            300);
    }
};

TEST_F(InstanceWalk, LeadsFromThePortalToTheChestAndBack) {
    openWindow();
    const engine::Vec2 place = ScenePlayerManager::get_character()->position();
    EXPECT_EQ(Stage::popUpWindowCount(), 1);
    player.wait(1);
    player.save("instance-window");
    player.tap("Jambatan Usang");
    player.until([] { return InstanceScene::getInstanceState(); });
    EXPECT_EQ(Stage::popUpWindowCount(), 0);
    player.wait(1);
    player.save("instance-walk");

    for (int group = 0; group < 3; ++group) {
        meetGroup();
        EXPECT_EQ(player.sent(kIntoBattleID).size(), group + 1U);
        EXPECT_EQ(player.sent(kIntoBattleID).back().ReadUInt8(), group);
        player.wait(9);
        player.save("instance-fight" + std::to_string(group));
        watchBattle();
    }
    player.until("Sahkan");
    player.wait(3);
    player.save("instance-settlement");
    EXPECT_TRUE(player.sees("320")); // gold
    player.tap("Sahkan");
    player.until([] { return MainScene::getScene() != nullptr; });
    player.until("Gerbang");
    EXPECT_FALSE(InstanceScene::getInstanceState());
    EXPECT_EQ(ScenePlayerManager::get_character()->position(), place);
}

// The player goes on from where he stood when the group came, and the same one waits for him.
TEST_F(InstanceWalk, ALostOrMissingBattleIsFoughtAgain) {
    enter("Jambatan Usang");
    const engine::Vec2 start = ScenePlayerManager::get_character()->position();
    struct Case {
        const char* what;
        localserver::Replies answer;
    };
    const localserver::Party giants{.name = "", .fighters = {3018, 3018, 3018}};
    for (const Case& c :
         {Case{"lost", {localserver::battleRecord(fought(localserver::ownParty(), giants))}}, Case{"no answer", {}}}) {
        SCOPED_TRACE(c.what);
        player.server.answer(kIntoBattleID, [&](native::BuffPacket&) { return c.answer; });
        meetGroup();
        watchBattle();
        EXPECT_EQ(ScenePlayerManager::get_character()->position(), start);
        player.wait(2);
        EXPECT_TRUE(runs(GEnum::EScene::eInstance));
        EXPECT_TRUE(player.sees("Penyamun Bukit"));
    }
    for (auto& request : player.sent(kIntoBattleID))
        EXPECT_EQ(request.ReadUInt8(), 0);
}

// Neither too tired, nor refused, nor sent to an instance that the client does not know.
TEST_F(InstanceWalk, OnlyBeginsWhenTheServerNamesAnInstance) {
    openWindow();
    tell(Reply(kUpdatePlayerStrengthID).u16(4));
    player.tap("Jambatan Usang");
    EXPECT_TRUE(player.sent(kEnterCopySceneID).empty());
    tell(Reply(kUpdatePlayerStrengthID).u16(5));

    player.server.answer(kEnterCopySceneID, [](native::BuffPacket&) { return localserver::Replies{}; });
    player.tap("Jambatan Usang");
    player.tap("Jambatan Usang"); // nothing more while he waits
    player.wait(31);
    EXPECT_EQ(player.sent(kEnterCopySceneID).size(), 1U);

    player.server.answer(kEnterCopySceneID, [](native::BuffPacket&) { return Reply(kEnterCopySceneID).u16(777); });
    player.tap("Jambatan Usang");
    player.wait(1);
    EXPECT_FALSE(InstanceScene::getInstanceState());
    EXPECT_TRUE(player.sees("Sawah Terbiar"));
}

} // namespace
