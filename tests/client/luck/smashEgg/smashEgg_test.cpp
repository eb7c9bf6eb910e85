// Egg smashing, played against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/smashEgg/smashEggData.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "engine/clock.h"
#include "localserver/answers/eggs.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::eggs, localserver::household, localserver::Reply;

namespace {

const Target EGG = picture("egg1.png"), CRACKED = picture("egg2.png"), HURRY = picture("butCD_upSkin.png");
const std::string YES = "Sahkan";

class Eggs : public InCity {
  protected:
    void open() {
        smashEggScene::requestScene();
        player.until(picture("smashEgg/title.png"));
        player.wait(0.3);
    }
    void untilNoticesPass() { player.wait(2.1); } // before that a tap only closes them
    size_t smashes() const { return player.sent(KsmashEggID).size(); }
};

TEST_F(Eggs, AreSmashedForFreeThenWithAHammerThenForDragonCoins) {
    eggs.freeSmashes = 1;
    tell(localserver::eggsToday());
    household.take(6150);
    for (Reply& change : household.tell())
        tell(change);
    open();
    EXPECT_EQ(player.count(EGG), 4) << "at VIP level 3";
    player.tap(EGG);
    player.until("Anda mendapat Emas x 8000!");
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Percuma: 0") && player.sees("Tukul: 1") && player.sees("x 8000"));
    player.tap(EGG);
    player.until("Anda mendapat Kulit Serigala");
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Tukul: 0"));
    EXPECT_EQ(player.count(CRACKED), 2);

    player.tap(EGG);
    player.until(format(text("SmashEgg_Label11"), 20));
    player.save("eggs-pay");
    EXPECT_EQ(smashes(), 2);
    player.tap(YES);
    player.until("Anda mendapat Emas x 20000!");
    EXPECT_EQ(playerInfo::getLongBi(), 940);
}

TEST_F(Eggs, CanBeTappedAgainAfterARefusal) {
    const struct {
        int64_t result;
        std::string told;
    } refusals[] = {{1, text("Common_tipLongBiNoEnough")},
                    {2, text("Common_cdColdDown")},
                    {3, text("PackDataProxy_tipPackFull")},
                    {4, text("CompoundWindow_VIPLevelBuZu")},
                    {5, text("Error_ServerError")}};
    open();
    eggs.cooling = {{0, engine::clock::deviceSeconds() + 3602}}; // which the client hasn't heard
    for (const auto& [result, told] : refusals) {
        player.server.answer(KsmashEggID, [result = result](auto&) { return Reply(KsmashEggID).u8(result); });
        player.tap(EGG);
        player.until(told);
        untilNoticesPass();
    }
    EXPECT_EQ(player.count(EGG), 3) << "one was cracked that looked whole";
}

TEST_F(Eggs, AreWholeAgainAfterAWhileOrForDragonCoins) {
    const int64_t now = engine::clock::deviceSeconds();
    eggs.cooling = {{0, now - 5}, {1, now + 12}, {2, now + 3602}};
    open();
    player.save("eggs-cracked");
    EXPECT_EQ(player.count(CRACKED), 2);
    player.wait(12);
    EXPECT_EQ(player.count(CRACKED), 1);
    player.tap(HURRY);
    player.until(format(text("Arena_tipTimeToCD"), 60));
    player.tap(YES);
    player.until(text("IDS_SUCCESS"));
    EXPECT_EQ(player.count(EGG), 4);
    EXPECT_EQ(playerInfo::getLongBi(), 900);
}

TEST_F(Eggs, AreHurriedWithoutSmashingWhatLiesBeneath) {
    tell(Reply(kLookPlayerVIPInfoID).u8(4).u32(0).u32(100)); // two of them in the lower row
    eggs.cooling = {{1, engine::clock::deviceSeconds() + 3602}};
    open();
    EXPECT_EQ(player.count(EGG), 4);
    player.tap(HURRY);
    player.until(YES);
    EXPECT_EQ(smashes(), 0);
    eggs.cooling.clear();
    player.tap(YES);
    player.until(text("SmashEgg_Tip_NoCooling"));
    player.until([&] { return player.count(EGG) == 5; });
}

TEST_F(Eggs, ShowTheLatestTenWinners) {
    auto wins = [&](const std::string& name) {
        tell(Reply(KsmashEggRadioAwardInfoID).u64(7, 300).text(name).u32(5001));
    };
    wins("Terlalu Awal"); // the list isn't there yet
    open();
    EXPECT_EQ(smashEggData::getAllSmashEggRecord().size(), 5);
    for (int i = 1; i <= 6; ++i)
        wins("<b>Pemenang</b> " + std::to_string(i));
    EXPECT_TRUE(player.sees("<b>Pemenang</b> 6"));
    EXPECT_EQ(smashEggData::getAllSmashEggRecord().size(), 10);
    EXPECT_EQ(smashEggData::getAllSmashEggRecord().front().name, "Awang");
    EXPECT_TRUE(player.sees("Pedang Besi"));
    player.save("eggs-winners");

    player.drag("Pemenang</b> 3", "Pemenang</b> 5");
    EXPECT_TRUE(player.sees("Pemenang</b> 1"));
    wins("Seorang Lagi");
    EXPECT_TRUE(player.sees("Pemenang</b> 1")) << "he reads on";
}

} // namespace
