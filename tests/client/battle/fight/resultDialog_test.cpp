// What battles end with, and where its controls lead.
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "localserver/answers/battle.h"
#include "native/phone.h"
#include "support/city.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class ResultDialog : public InCity {
  protected:
    void end(std::function<void(FightResultDlg&)> show) {
        FightScene::pushScene([this](int64_t) { ++left; }, 9998);
        FightScene::setResultDlgCallBack(
            [show = std::move(show)](FightResultDlg& dialog, const FightScene::Outcome&) { show(dialog); });
        for (const auto& reply : localserver::battle({.name = "Awang", .fighters = {1511}}))
            player.server.push(reply);
        player.tapQuickly(picture("skipFight.png")); // the second one doesn't close the dialog
        player.wait(0.5);
    }
    static bool isUp() { return engine::runningScene()->tag() == GEnum::EScene::eFight; }

    int left = 0;
};

TEST_F(ResultDialog, ATapAnywhereLeavesAndTheReplayButtonReplays) {
    end([](FightResultDlg& dialog) { dialog.showWinPvp("Ganjaran: 900 emas dan 10 prestij"); });
    player.save("result-win");
    player.tap(picture("button_Return_upSkin.png"));
    EXPECT_FALSE(player.sees(picture("win.png")));
    EXPECT_EQ(left, 0);
    player.tap(picture("skipFight.png"));
    player.tap(text("FIGHT_ClickCarryOn"));
    EXPECT_FALSE(isUp());
    EXPECT_EQ(left, 1);

    end([](FightResultDlg& dialog) { dialog.showMsg("Anda telah merampas 300 emas."); });
    player.save("result-message");
    player.tap(picture("speedNormal.png")); // beneath it
    EXPECT_FALSE(isUp());

    end([](FightResultDlg& dialog) { dialog.showWin(); });
    player.tap({10, 10}); // waits for the light
    EXPECT_TRUE(isUp());
    player.save("result-light");
    player.until([] { return !isUp(); });
    EXPECT_EQ(left, 3);
}

TEST_F(ResultDialog, ADefeatAdvisesWhatToDo) {
    int closed = 0;
    auto lose = [&](FightResultDlg& dialog) {
        dialog.showLose("Jangan putus asa.", {.withAdvice = true, .onClose = [&] { ++closed; }});
    };
    end(lose);
    player.save("result-lose");
    player.tap("Formasi");
    EXPECT_FALSE(isUp());
    player.until(text("Formation_ShowOrder"));
    player.tap(picture("btnClose_upSkin.png"));
    EXPECT_EQ(closed, 0);

    newFunction::insertGuideFunList(GEnum::EFunctionId::LineupID_55, false);
    end(lose);
    player.tap("Formasi");
    EXPECT_TRUE(isUp());
    player.tap({30, 400});
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(left, 2);
}

TEST_F(ResultDialog, TheTowerRevivesForDragonCoins) {
    std::vector<std::string> done;
    end([&](FightResultDlg& dialog) {
        dialog.showWinPandmonium("Tingkat 12 telah ditakluki!", 3, [&] { done.emplace_back("won"); });
    });
    player.wait(2);
    player.save("result-tower-win");
    player.tap(picture("sure.png"));
    EXPECT_FALSE(isUp());

    end([&](FightResultDlg& dialog) {
        dialog.showPandmonium("Hidup semula dengan 50 Syiling Naga?",
                              {.price = 50, .send = [&] { done.emplace_back("revived"); }},
                              [&] { done.emplace_back("lost"); });
    });
    player.save("result-tower-lose");
    playerInfo::setLongBi(49);
    player.tap(text("Common_comfirm"));
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_TRUE(isUp());
    player.save("result-tower-poor");
    FightScene::onLeave();
    EXPECT_THAT(done, ElementsAre("won"));
}

TEST_F(ResultDialog, WhoTapsOnAsItComesUpNeitherPaysNorLeaves) {
    int revived = 0;
    FightScene::pushScene([this](int64_t) { ++left; }, 9998);
    FightScene::setResultDlgCallBack([&](FightResultDlg& dialog, const FightScene::Outcome&) {
        dialog.showPandmonium("Hidup semula?", {.price = 0, .send = [&] { ++revived; }}, [] {});
    });
    player.server.push(localserver::battleRecord({.fighters = {{.pos = 1, .templateId = 1511, .hpMax = 9, .hp = 9}}}));
    const engine::Vec2 revive{winSize.width / 2, winSize.height / 2 - FS(60)};
    player.until([&] {
        const bool isUp = player.sees(text("Common_comfirm"));
        player.tapQuickly(revive, 1);
        return isUp;
    });
    player.wait(0.5);
    EXPECT_EQ(revived, 0);
    EXPECT_EQ(left, 0);
    player.tap(text("Common_comfirm"));
    EXPECT_EQ(revived, 1);
}

TEST_F(ResultDialog, AVictoryCanBeSharedWhereThePhoneCan) {
    GLOBAL_CONFIG.set("PARENTSTORE", "WEX");
    playerInfo::setWexLoginType(1);
    end([](FightResultDlg& dialog) { dialog.showWinPvp(); });
    EXPECT_FALSE(player.sees(text("Facebook_share_label2")));
    FightScene::onLeave();

    PLATFORM = static_cast<int64_t>(native::phone::Platform::Android);
    end([](FightResultDlg& dialog) { dialog.showLose("Jangan putus asa."); });
    player.save("result-share");
    player.tap(text("Facebook_share_label2"));
    player.until(text("Facebook_share_label1"));
    player.tap(text("WEX_String1"));
    EXPECT_FALSE(isUp());

    playerInfo::setFbShareCount(10); // no reward any more
    end([](FightResultDlg& dialog) { dialog.showWinPvp(); });
    player.tap(text("Facebook_share_label2"));
    EXPECT_FALSE(isUp());
    EXPECT_EQ(left, 3);
}

} // namespace
