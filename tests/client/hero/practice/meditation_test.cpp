// The meditation's window, opened from the city's menu and played against the local server.
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/hero/practice/packetIds.h"
#include "client/hero/practice/practiceDetail.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target DRAW = picture("btnDrawExp_upSkin.png"), TITLE = picture("practiceDialog_titleName.png");
const Target HALF_HOUR = "Cepat 30 minit";

class Meditation : public InCity {
  protected:
    void open() {
        player.tap(picture("zhujiemian_1016.png"));
        player.wait(0.7);
        player.tap(picture("Icon_Muse_upSkin.png"));
        player.until(TITLE);
    }
    void tellRemaining(int64_t seconds) { tell(Reply(kPracticeDetailID).u32(0).u32(seconds).u32(7200)); }
    void tellQuickenings(int64_t left) {
        tell(localserver::dailyLimit(GEnum::EFunctionConfig::EXPSpeed, left, 0));
        tellRemaining(practiceDetail::getRemainPracticeSecond());
    }
    size_t quickened() const { return player.sent(kPracticeStartID).size(); }

    // Whether the guide's arrow ends at its left edge.
    bool isPointedAt(const Target& button) const {
        constexpr float NEAR = 30;
        for (int frame = 1; frame <= 7; ++frame)
            if (const engine::Node* arrow = player.find(picture("33/" + std::to_string(frame) + ".png"))) {
                const Rect from = arrow->boxOnScreen(), to = player.find(button)->boxOnScreen();
                return std::abs(from.x + from.width - to.x) < NEAR &&
                       std::abs(from.y + from.height / 2 - to.y - to.height / 2) < NEAR;
            }
        return false;
    }
};

TEST_F(Meditation, GoesOnWhileItsWindowIsOpenAndWhileItIsNot) {
    open();
    player.save("meditation");
    tellRemaining(1800);
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 100);
    player.until("00:28:1", 2);
    EXPECT_EQ(practiceDetail::getTotalPracticeExp(), 91 * practiceDetail::gainAtLevel(24));
    player.until(std::to_string(92 * practiceDetail::gainAtLevel(24)), 30); // with the next whole minute

    tell(Reply(kPracticeDetailID).u32(0).u32(360000).u32(360000));
    player.until("100:00:00", 1);
}

TEST_F(Meditation, IsQuickenedAsLongAsTimeCountsAndCoinsAllow) {
    open();
    player.doubleTap(HALF_HOUR);
    EXPECT_TRUE(player.sees("11/12"));
    EXPECT_EQ(playerInfo::getLongBi(), 940);
    EXPECT_TRUE(player.sees("750 Syiling Naga"));
    player.server.strictness.delay = 1;
    player.tap("Cepat 10 kali");
    player.until("9/12");
    player.tap(HALF_HOUR); // the others are still to be answered
    player.until([] { return playerInfo::getLongBi() == 190; });
    player.server.strictness.delay = 0;
    EXPECT_EQ(quickened(), 11);

    tellQuickenings(3);
    tellRemaining(3 * 1800 - 1);
    player.tap("Cepat 3 kali");
    player.until(text("PRACTICE_NOT_ENOUGH_TIME"));
    player.wait(2.5);
    tellRemaining(0);
    player.tap(HALF_HOUR);
    player.until(text("PRACTICE_EXP_BOTTLE_FULL"));
    player.wait(2.5);
    tellRemaining(7000);
    playerInfo::setLongBi(19);
    player.tap(HALF_HOUR);
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(quickened(), 11);

    tellQuickenings(0);
    EXPECT_EQ(player.count(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO")), 2);
    EXPECT_FALSE(player.sees(text("PRACTICE_COST")));
    player.save("meditation-none-left");
}

TEST_F(Meditation, DrainsTheBottleIntoTheHero) {
    open();
    const int64_t exp = practiceDetail::getTotalPracticeExp();
    ASSERT_GT(exp, 0);
    player.tap(DRAW);
    player.wait(0.2);
    player.tap(DRAW); // once more, while it drains
    player.wait(0.3);
    player.save("meditation-drains");
    player.until(format(text("PRACTICE_DRAW_EXP_MSG"), exp));
    EXPECT_EQ(practiceDetail::getTotalPracticeExp(), 0);
    player.wait(2.5);
    player.server.answer(kPracticeDrawEXPID, [](auto&) { return localserver::Replies{}; });
    player.tap(DRAW);
    player.wait(1.5);
    EXPECT_EQ(player.sent(kPracticeDrawEXPID).size(), 2);
    EXPECT_FALSE(player.sees(format(text("PRACTICE_DRAW_EXP_MSG"), 0)));
    player.tap(HALF_HOUR);
    player.until("11/12");
}

TEST_F(Meditation, SaysWhatWasDrawnOnceTheServerHasGivenIt) {
    open();
    tellRemaining(0); // a full bottle
    const std::string drawn = format(text("PRACTICE_DRAW_EXP_MSG"), practiceDetail::getTotalPracticeExp());
    player.server.answer(kPracticeDrawEXPID, [](auto&) { return localserver::Replies{}; });
    player.tap(DRAW);
    player.wait(2);
    EXPECT_FALSE(player.sees(drawn));
    EXPECT_FALSE(player.sees(picture("practiceBar_background.png"))) << "the bottle seems empty already";
    tellRemaining(7200);
    EXPECT_TRUE(player.sees(drawn));
}

TEST_F(Meditation, LeadsANewcomerThroughIt) {
    newFunction::setNewGuildConfigID(GEnum::EFunctionId::MuseID_8);
    open();
    EXPECT_TRUE(isPointedAt(picture("btnQuickenExp_upSkin.png").beside(HALF_HOUR)));
    player.tap(HALF_HOUR);
    player.wait(0.2);
    EXPECT_TRUE(isPointedAt(DRAW));
    player.tap(DRAW);
    player.wait(0.2);
    EXPECT_TRUE(isPointedAt(picture("btnClose_upSkin.png")));
    EXPECT_FALSE(newFunction::getNewGuildConfigID());
}

TEST(MeditationGain, GrowsFasterFromLevelFortyOn) {
    const std::pair<int64_t, int64_t> gains[] = {{5, 0}, {10, 0}, {20, 120}, {40, 360}, {41, 400}, {60, 1160}};
    for (auto [level, gain] : gains)
        EXPECT_EQ(practiceDetail::gainAtLevel(level), gain) << level;
}

} // namespace
