#include "base/kit/forgetPlayer.h"
#include "base/net/NetPacketID.h"
#include "engine/scene.h"
#include "support/city.h"

using localserver::Reply;

namespace {

// The combat power is 8650 and its changes are told.
class FightCapacityTest : public InCity {
  protected:
    FightCapacityTest() {
        player.until("960");
        change({8650});
        player.wait(2);
    }
    void change(std::vector<int64_t> powers) {
        for (int64_t power : powers)
            player.server.push(Reply(NetPacketID::PID_UPDATE_COMBATEFFECTIVENESS).u32(power));
    }
    float height(const Target& target) { return player.find(target)->boxOnScreen().y; }
};

TEST_F(FightCapacityTest, AddsUpWhatComesTogether) {
    change({8750, 8720});
    player.until("Kuasa tempur 70");
    EXPECT_TRUE(player.sees(picture("ui/battle/add.png")));
    float before = height("Kuasa tempur 70");
    player.wait(0.2);
    EXPECT_GT(height("Kuasa tempur 70"), before);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Kuasa tempur"));

    change({8770, 8720});
    for (int frame = 0; frame < 20; ++frame) {
        player.frames(1);
        EXPECT_FALSE(player.sees("Kuasa tempur"));
    }
    change({8700});
    player.until("Kuasa tempur 20");
    EXPECT_TRUE(player.sees(picture("ui/battle/remove.png")));
}

TEST_F(FightCapacityTest, StartsAfreshWhenTheCityWasLeftMeanwhile) {
    change({8750});
    player.until(picture("ui/comatEffectivenessNum/7.png"));
    engine::pushScene(engine::Scene::create());
    player.wait(1);
    engine::popScene();
    player.wait(0.5);
    change({8760});
    player.until("Kuasa tempur 10");
}

TEST_F(FightCapacityTest, TellsTheNextPlayerOfNoGainAtHisLogin) {
    forgetPlayer();
    change({290});
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Kuasa tempur"));
}

} // namespace
