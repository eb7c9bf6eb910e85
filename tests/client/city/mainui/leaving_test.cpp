// The player wants to leave: by the back key of a desktop, or as the shell of an Android phone asks for him.
#include "base/common/GameString.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/CloseScene.h"
#include "client/city/mainui/MainScene.h"
#include "engine/app.h"
#include "engine/scene.h"
#include "native/BuffPacket.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>

using testing::Contains;
using testing::HasSubstr;

namespace {

class Leaving : public InCity {
  protected:
    void pressBack() {
        engine::raiseAppEvent(engine::AppEvent::BackKey);
        player.frames(2);
    }
    // The dialog comes a moment after the request.
    void ask() {
        CloseScene::createScene();
        CloseScene::createScene(); // an impatient finger
        player.wait(0.3);
    }
    size_t dialogs() const {
        auto texts = player.texts();
        return static_cast<size_t>(std::count(texts.begin(), texts.end(), text("QuitGame_Submit")));
    }
};

TEST_F(Leaving, ASecondPressOfTheBackKeyTakesTheQuestionBack) {
    pressBack();
    player.save("back-key");
    EXPECT_TRUE(player.sees(text("IDS_CLOSED_APP")));
    pressBack();
    EXPECT_FALSE(player.sees(text("IDS_CLOSED_APP")));
    pressBack();
    player.tap(text("IDS_CANCEL"));
    EXPECT_FALSE(engine::isQuitting());
    pressBack();
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(engine::isQuitting());
}

TEST_F(Leaving, TheQuitDialogOpensOnceAndAgainAfterEveryEndItCanHave) {
    ask();
    EXPECT_EQ(dialogs(), 1);
    player.save("quit-dialog");
    player.tap(text("QuitGame_Cancel"));
    EXPECT_EQ(dialogs(), 0);

    ask();
    engine::pushScene(engine::Scene::create()); // covers the dialog
    EXPECT_EQ(dialogs(), 0);
    ask();
    EXPECT_EQ(dialogs(), 1);
    engine::popScene();
    player.wait(0.3);
    EXPECT_EQ(dialogs(), 0);

    CloseScene::createScene();
    MainScene::replaceScene(); // before it has opened
    player.wait(0.3);
    EXPECT_EQ(dialogs(), 0);
    ask();
    EXPECT_EQ(dialogs(), 1);
}

TEST_F(Leaving, TheShellAsksAndEndsTheGameOnceTheTipsAreScheduled) {
    auto& phone = *takePhone();
    phone.platformIs = native::phone::Platform::Android;
    native::phone::Reply askToLeave;
    phone.answer("com/kestrune/Morvessa2/util/ExitUtil.setExitCallback", [&](const native::phone::Call& call) {
        askToLeave = std::get<native::phone::Reply>(call.arguments.at(0));
    });
    player.restart();
    enterCity(player);
    phone.calls.clear();
    askToLeave("");
    player.wait(0.5);
    player.tap(text("QuitGame_Cancel"));
    askToLeave("");
    player.wait(0.5);
    player.tap(text("QuitGame_Submit"));
    player.wait(0.3);
    ASSERT_FALSE(phone.calls.empty());
    EXPECT_THAT(phone.calls.back(), HasSubstr("exitGame"));
    EXPECT_GT(phone.calls.size(), 1) << "the tips";
    EXPECT_FALSE(engine::isQuitting());
    EXPECT_EQ(dialogs(), 1);
}

TEST(Entering, IsAskedAgainWhenTheConnectionWasCutMeanwhile) {
    using NetPacketID::kEnterSceneID;
    Player player;
    auto usual = localserver::preparedAnswers().at(kEnterSceneID);
    player.server.answer(kEnterSceneID, [](BuffPacket&) { return localserver::Replies{}; });
    player.until(picture("butCreateRole_downSkin.png"));
    player.tap("Nama pengguna");
    player.type("saya");
    player.tap("Kata laluan");
    player.type("rahsia");
    player.tap(picture("butCreateRole_downSkin.png"));
    player.until([&] { return player.sent(kEnterSceneID).size() == 1; });
    player.server.answer(kEnterSceneID, usual);
    player.server.dropConnections();
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until("Lela");
    auto again = player.sent(NetPacketID::kResetConnectionID);
    ASSERT_EQ(again.size(), 1U);
    again[0].ReadUInt64();
    EXPECT_EQ(again[0].ReadString(), "NO@@saya"); // as he has logged in by the form
}

} // namespace
