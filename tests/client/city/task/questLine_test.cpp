// The quests of the story, played from the city.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/journeys/instance/instanceData.h"
#include "localserver/answers/goals.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

// A new player, who follows the tracker and nothing else.
class Novice : public testing::Test {
  protected:
    Novice() { // as the local server's program has it
        localserver::systemsOpenByLevel = true;
        player.server.answer(kPlayerDataID,
                             [](native::BuffPacket&) { return localserver::loginData(localserver::NEWCOMER); });
        enterCity(player);
    }

    static bool wantsFriend() {
        const auto* quest = taskData::getTaskInfo(playerInfo::getAccpetTaskID());
        return playerInfo::getMainCharacter().size() < heroesFor(*quest).value_or(0);
    }
    static const char* cheapest() { return playerInfo::getMainCharacter().size() == 1 ? "Daim" : "Seroja"; }
    // What may be gone, or another one, before he has tapped.
    static engine::Vec2 placeOf(const engine::Node* node) {
        const engine::Rect box = node ? node->boxOnScreen() : engine::Rect{500, 500, 0, 0};
        return {box.x + box.width / 2, box.y + box.height / 2};
    }
    static int64_t state(int64_t quest) { return taskData::getTaskInfo(quest)->TaskStatus; }

    // The one that is marked, or those that have to be passed before it.
    void enterInstance() {
        for (const char* mark : {"bgInstanceTip_background.png", "wayFinding_background.png"})
            if (player.sees(picture(mark)))
                return player.tap(picture(mark));
        player.tap(instanceData::getInstanceInfo(playerInfo::getNormalInstance() + 1)->subName);
    }

    // To the right, but for the end of the screen.
    void walkOn() {
        const float x = ScenePlayerManager::get_character()->boxOnScreen().x;
        player.tap({x < 750 ? 950.0F : 600.0F, 200});
    }

    void goOn() {
        player.server.letThingsHappen();
        const int64_t scene = engine::runningScene()->tag();
        if (scene == GEnum::EScene::eFight)
            player.tap(placeOf(player.find(picture("skipFight.png"))));
        else if (player.sees("Sahkan"))
            player.tap("Sahkan");
        else if (scene == GEnum::EScene::eInstance)
            walkOn();
        else if (player.sees(picture("instanceWinBG_background.png")))
            enterInstance();
        else if (player.sees(picture("jiuGuan/title.png")))
            player.tap(wantsFriend() ? Target("Jemput").beside(cheapest()) : picture("btnClose_upSkin.png"));
        else if (player.sees(picture("recruitGuide/title.png")))
            player.tap(picture("advance_upSkin.png"));
        else if (Stage::popUpWindowCount() > 0)
            player.tap(picture("taskChildBack.png").beside(picture("smallClose_downSkip.png"))); // the highest
        else
            player.tap(placeOf(taskAutomaticLayer::getPathfindingIcon()));
        player.wait(1);
    }

    Player player;
};

TEST_F(Novice, PlaysTheWholeStoryByFollowingTheTracker) {
    constexpr int PATIENCE = 200; // taps for one quest, most of them in battles
    for (const auto* quest = taskData::getTaskInfo(1001); quest; quest = taskData::getNextMainTaskInfo(quest->TaskID)) {
        for (int taps = 0; state(quest->TaskID) != GEnum::ETaskStatus::eClose && taps < PATIENCE; ++taps)
            goOn();
        ASSERT_EQ(state(quest->TaskID), GEnum::ETaskStatus::eClose) << quest->TaskID;
    }
}

// Each time before the server's answer is here.
TEST_F(Novice, GetsOnAlthoughTheLineBreaksAgainAndAgain) {
    constexpr int64_t WITH_A_FRIEND = 1012;
    constexpr int PATIENCE = 1000; // taps
    bool isLost = false;
    for (const auto& [id, answer] : localserver::preparedAnswers())
        if (id != kResetConnectionID && id != kPlayerDataID)
            player.server.answer(id, [&isLost, answer](native::BuffPacket& request) {
                localserver::Replies all = answer(request);
                return isLost ? localserver::Replies{} : all;
            });
    int next = 7;
    for (int taps = 0; state(WITH_A_FRIEND) != GEnum::ETaskStatus::eClose && taps < PATIENCE; ++taps) {
        isLost = taps == next;
        goOn();
        if (!std::exchange(isLost, false))
            continue;
        next += 7 + taps % 6; // in no rhythm, as his battles have one
        player.server.dropConnections();
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.tap(text("IDS_CONFIRM"));
        player.wait(1);
    }
    EXPECT_EQ(state(WITH_A_FRIEND), GEnum::ETaskStatus::eClose);
}

} // namespace
