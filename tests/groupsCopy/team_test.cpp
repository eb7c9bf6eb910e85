// A team's evening, played from the city: room, comrades, formation, battle, and what it brings.
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GEnum.h"
#include "base/common/Record.h"
#include "base/net/NetPacketID.h"
#include "client/groupsCopy/GroupsCopyData.h"
#include "client/groupsCopy/GroupsCopyScene.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

class Teams : public InCity {
  protected:
    // The comrades do something.
    void step(int times = 1) {
        for (; times > 0; --times) {
            for (auto& happen : localserver::happenings())
                for (const Reply& packet : happen())
                    player.server.push(packet);
            player.wait(0.3);
        }
    }
    void openMap() {
        player.tap(picture("Icon_groupsCopy.png"));
        player.until([] { return GroupsCopyScene::getisIngroupsCopy(); });
        player.wait(0.5);
    }
    void watchBattle() {
        player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eFight; });
        player.until(
            [this] {
                player.wait(1);
                if (engine::runningScene()->tag() == GEnum::EScene::eFight)
                    player.tap({500, 500});
                return GroupsCopyScene::getisIngroupsCopy() && engine::runningScene()->tag() != GEnum::EScene::eFight;
            },
            300);
    }
};

TEST_F(Teams, TheirLeaderBringsThemToTheChest) {
    openMap();
    EXPECT_FALSE(player.sees(picture("66.png")));
    player.tap(picture("city3_upSkin.png")); // above his level
    EXPECT_TRUE(player.sent(KCopyEnterID).empty());
    player.save("team-map");
    player.tap(picture("btnHelp_upSkin.png"));
    player.save("team-help");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(picture("city1_upSkin.png"));
    player.until("Dewi");
    player.save("team-room");
    player.tap(picture("6.png"));
    player.save("team-form");
    player.tap("OK");
    player.until("Ketua");
    EXPECT_EQ(player.count(picture("btnClose_upSkin.png")), 1U); // the map's, beneath
    player.save("team-alone");

    player.tap("Panggil");
    player.until("Panggilan anda telah dihantar.");
    showMessageRemove();
    player.tap("Panggil");
    EXPECT_TRUE(player.sees("Tunggu sebentar"));
    EXPECT_EQ(player.sent(KSendrequestID).size(), 1U);
    showMessageRemove();
    step();
    player.tap("Bertarung");
    player.until("Ada ahli yang belum sedia.");
    showMessageRemove();

    // What the comrades do meanwhile is there when he comes back.
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    player.save("team-minimised");
    player.tap(picture("btnClose_upSkin.png"));
    player.until([] { return !GroupsCopyScene::getisIngroupsCopy(); });
    step(3);
    player.save("team-city");
    player.tap(picture("66.png"));
    player.until([this] { return player.count("Sudah sedia") == 2; });
    player.save("team-complete");

    player.tap("Bertarung");
    player.wait(8);
    player.save("team-battle");
    EXPECT_TRUE(player.sees("Awang"));
    watchBattle();
    player.until("Sahkan");
    player.wait(3);
    player.save("team-settlement");
    EXPECT_EQ(player.count("EXP +21500"), 3U);
    EXPECT_EQ(player.count(picture("star.png")), 3U);
    player.tap("Sahkan");
    player.until("Dewi");
    EXPECT_TRUE(player.sees("Cabaran: 2"));
    EXPECT_EQ(player.count(picture("btnClose_upSkin.png")), 2U);
}

} // namespace
