// The introductory battles, as a new player sees them.
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/task/TaskRequestHandler.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/start/login/atLogin.h"
#include "engine/audio.h"

#include <gmock/gmock.h>

namespace {

class FirstEntry : public AtLogin {
  protected:
    void createRole() {
        login("baru", "rahsia");
        player.until("Teruna");
        player.tap("Teruna");
        player.erase(6);
        player.type("Jebat");
        player.tap(picture("start_upSkin.png"));
        player.until([] { return FightDemoPlayer::getState() == 1 && MainScene::getScene(); });
    }
    // One tap for each speech, until the end shows; how many there were.
    int watch(const std::string& name, const std::function<bool()>& isOver) {
        int taps = 0;
        player.until(
            [&] {
                if (player.sees(picture("dramaItemArrow_background.png"))) {
                    player.save(name + "-" + std::to_string(++taps));
                    player.tap({512, 400});
                }
                return isOver();
            },
            60);
        return taps;
    }
};

TEST_F(FirstEntry, PlaysOnceAndGivesTheCityBack) {
    createRole();
    EXPECT_FALSE(engine::audio::isMusicPlaying());
    EXPECT_EQ(watch("introduction", [] { return FightDemoPlayer::getState() == 0; }), 5);
    EXPECT_TRUE(engine::audio::isMusicPlaying());
    player.wait(3);
    EXPECT_FALSE(player.sees(picture("black_background.png")));

    MainScene::replaceScene();
    player.until("Jebat");
    EXPECT_EQ(FightDemoPlayer::getState(), 0);
    EXPECT_FALSE(player.sees(picture("round_title.png")));

    const int64_t gold = playerInfo::getCopperCoin();
    TaskRequestHandler::SendAcceptTaskPacket(1006); // which is told by a battle
    EXPECT_EQ(watch("story", [&] { return player.sees(text("Common_comfirm")); }), 5);
    player.wait(2.5);
    player.save("story-settlement");
    EXPECT_EQ(playerInfo::getCopperCoin(), gold + 26) << "as it says";
    player.tap(text("Common_comfirm"));
    EXPECT_EQ(FightDemoPlayer::getState(), 0);
    EXPECT_FALSE(player.sees(picture("clearing_background.png")));
}

} // namespace
