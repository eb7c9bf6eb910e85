// The settings, opened from the city's menu, and the window to invite friends.
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/staticData/configTables.h"
#include "client/offers/vip/VipScene.h"
#include "client/offers/vip/inviteFriendWin.h"
#include "engine/audio.h"
#include "support/city.h"
#include "support/phone.h"

namespace {

const Target CLOSE = picture("btnClose_upSkin.png");

class SettingsTest : public InCity {
  protected:
    void open() {
        VipScene::settingDlg();
        player.until(text("SystemConfig_title"));
    }
    std::string kept(const std::string& key) const { return Record::getString(key); }
};

TEST_F(SettingsTest, HideTheOtherPlayers) {
    open();
    player.save("settings");
    player.tap(text("Shielding_Label"));
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees("Lela"));
    EXPECT_EQ(kept("Shielding_Players"), "1");
    open();
    player.tap(text("Shielding_Label"));
    player.tap(CLOSE);
    player.until("Lela");
}

TEST_F(SettingsTest, MuteAndVolumesFollowEachOther) {
    open();
    SoundPlay::sceneSound(SoundPlay::Instance); // the settings are there, too
    const std::string tune = engine::audio::musicFile();
    const float music = SoundPlay::musicVolume(), effects = SoundPlay::effectVolume();
    player.tap(text("SystemConfig_cbSoundConfig"));
    player.wait(0.2);
    EXPECT_FALSE(engine::audio::isMusicPlaying());
    EXPECT_EQ(kept("Mute") + kept("Music_Background") + kept("Music_Game"), "100");
    player.tap(text("SystemConfig_cbSoundConfig")); // and all is as loud as before
    player.wait(0.2);
    EXPECT_EQ(engine::audio::musicFile(), tune);
    EXPECT_EQ(std::pair(SoundPlay::musicVolume(), SoundPlay::effectVolume()), std::pair(music, effects));
    player.tap(text("SystemConfig_cbSoundConfig"));

    const Target knob = Target(picture("sliderKnob.png")).beside(text("SystemConfig_labSoundBgTitle"));
    player.drag(knob, {1000, 384}); // beyond its end
    EXPECT_TRUE(engine::audio::isMusicPlaying());
    EXPECT_EQ(kept("Mute") + kept("Music_Background") + kept("Music_Game"), "010");
    EXPECT_EQ(engine::audio::musicVolume(), 1);
}

TEST_F(SettingsTest, DecideWhichSpendingsAsk) {
    open();
    player.tap(text("SystemConfig_butConsumerTips"));
    player.until(text("consumptionpromp_title"));
    EXPECT_FALSE(player.sees(text("SystemConfig_title")));
    player.save("settings-spendings");
    player.tap("Beli kristal naga");
    EXPECT_FALSE(asksFirst("BuyHeroCrytal"));
    EXPECT_TRUE(asksFirst("Altar_BatchCall"));
    player.tap(text("consumptionpromp_AllSelected"));
    for (const auto& [id, spending] : commonData::getVipSettingInfo())
        EXPECT_FALSE(asksFirst(spending->ziduan)) << spending->des;
    player.tap(CLOSE);
    VipScene::VipConsumptionTip();
    player.tap(text("consumptionpromp_AllSelected"));
    EXPECT_TRUE(asksFirst("SmashEgg"));
}

TEST_F(SettingsTest, CarryWhatAPublishingChannelAdds) {
    auto* phone = takePhone();
    STORE = "RUV";
    playerInfo::setLoginUID("RUV@@4711");
    open();
    player.save("settings-ruv");
    EXPECT_TRUE(player.sees(format(text("RUV_label7"), 4711)));
    player.tap(text("RUV_label10"));
    EXPECT_NE(phone->calls.back().find("GameAction.showTerms"), std::string::npos);
    player.tap(CLOSE);
    STORE = "VX";
    open();
    player.save("settings-vx");
    EXPECT_TRUE(player.sees(text("NEW_FORUM")));
}

TEST_F(SettingsTest, AnInvitationStaysUntilItIsClosed) {
    inviteFriendWin::createScene();
    player.wait(0.3);
    player.save("invite-friends");
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(player.sees(text("Invite_Title_Label")));
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees(text("Invite_Title_Label")));
}

} // namespace
