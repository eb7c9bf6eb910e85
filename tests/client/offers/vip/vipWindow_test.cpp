// The VIP window, entered from the player's panel in the city.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/offers/vip/VipRechargeDlg.h"
#include "support/city.h"

namespace {

class VipWindowTest : public InCity {
  protected:
    void open(const VipInfo& vip) {
        playerInfo::setVipInfo(vip);
        player.tap(picture("rechargeBg_upSkin.png"));
        player.until(picture("Recharge.png"));
        player.wait(0.3);
    }
};

TEST_F(VipWindowTest, TurnsFromTheNextLevelToAllOthers) {
    open({.vipLevel = 5, .vipExp = 30, .vipTotal = 100});
    player.save("vip");
    for (const char* shown : {"30/100", "70", "VIP6", "6/12"})
        EXPECT_TRUE(player.sees(shown)) << shown;
    for (int i = 0; i < 6; ++i)
        player.tap(picture("left_upSkip.png"));
    EXPECT_TRUE(player.sees("1/12"));
    for (int i = 0; i < 12; ++i)
        player.tap(picture("right_upSkip.png"));
    EXPECT_TRUE(player.sees("12/12"));
    EXPECT_TRUE(player.sees(Split(text("VipInfoWindow_vipInfo", 12), "|")[0]));
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_FALSE(player.sees("12/12"));
}

TEST_F(VipWindowTest, KnowsTheFirstAndTheLastLevel) {
    open({});
    EXPECT_TRUE(player.sees(text("VipInfoWindow_labTip3")));
    EXPECT_TRUE(player.sees("VIP1"));
    EXPECT_TRUE(player.sees("0/0"));
    VipRechargeDlg::BtnClose();

    open({.vipLevel = 12, .vipExp = 900, .vipTotal = 800});
    EXPECT_TRUE(player.sees("1/12"));
    EXPECT_FALSE(player.sees("VIP13"));
}

} // namespace
