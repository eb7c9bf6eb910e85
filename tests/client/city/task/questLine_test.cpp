// The quests of the story, played from the city.
#include "base/common/GEnum.h"
#include "base/common/taskData.h"
#include "base/core/Stage.h"
#include "base/net/NetPacketID.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

// A new player, who follows the tracker and nothing else.
class Novice : public testing::Test {
  protected:
    Novice() {
        player.server.answer(kPlayerDataID, [](native::BuffPacket&) {
            return localserver::loginData({.level = 1, .mainQuest = 0, .instances = 0});
        });
        enterCity(player);
    }

    static int64_t state(int64_t quest) { return taskData::getTaskInfo(quest)->TaskStatus; }

    void goOn() {
        const int64_t scene = engine::runningScene()->tag();
        if (scene == GEnum::EScene::eFight)
            player.tap({500, 500});
        else if (player.sees("Sahkan"))
            player.tap("Sahkan");
        else if (scene == GEnum::EScene::eInstance)
            player.tap({700, 200});
        else if (player.sees(picture("instanceWinBG_background.png")))
            player.tap(picture("bgInstanceTip_background.png"));
        else if (Stage::popUpWindowCount() > 0)
            player.tap(picture("taskChildBack.png").beside(picture("smallClose_downSkip.png"))); // the highest
        else
            player.tap(*taskAutomaticLayer::getPathfindingIcon());
        player.wait(1);
    }

    Player player;
};

TEST_F(Novice, PlaysTheFirstTenQuestsByFollowingTheTracker) {
    constexpr int PATIENCE = 200; // taps for one quest, most of them in battles
    for (int64_t quest = 1001; quest <= 1010; ++quest) {
        for (int taps = 0; state(quest) != GEnum::ETaskStatus::eClose && taps < PATIENCE; ++taps)
            goOn();
        ASSERT_EQ(state(quest), GEnum::ETaskStatus::eClose) << quest;
    }
}

} // namespace
