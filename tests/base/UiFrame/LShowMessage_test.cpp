#include "support/widgetStage.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LMail.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/UiFrame/screenBanner.h"
#include "base/kit/modalWindow.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class MessageTest : public testing::Test {
  protected:
    std::function<void()> note(const std::string& what) {
        return [this, what] { told.push_back(what); };
    }
    std::vector<std::string> take() { return std::exchange(told, {}); }

    WidgetStage player;
    std::vector<std::string> told;
    const std::string OK = text("IDS_CONFIRM"), CANCEL = text("IDS_CANCEL"), NEVER = text("IDS_TIP_NEVER");
};

TEST_F(MessageTest, ANoticeGoesByItselfOrWithATap) {
    showMessage("Beg penuh");
    player.wait(1.7);
    EXPECT_TRUE(player.sees("Beg penuh"));
    player.wait(0.4);
    EXPECT_FALSE(player.sees("Beg penuh"));

    showMessage("Beg penuh");
    showMessage("Emas penuh");
    EXPECT_FALSE(player.sees("Beg penuh"));
    player.tap(Vec2{5, 5});
    EXPECT_FALSE(player.sees("Emas penuh"));
}

TEST_F(MessageTest, AQuestionWaitsForItsAnswer) {
    showMessage("Jual?", {.confirm = note("yes"), .cancel = note("no"), .neverAgain = note("never")});
    player.wait(5);
    player.tap(Vec2{5, 5});
    player.tap(OK);
    EXPECT_THAT(take(), ElementsAre("yes", "never"));
    EXPECT_FALSE(player.sees("Jual?"));

    showMessage("Jual?", {.confirm = note("yes"), .neverAgain = note("never"), .startUnchecked = true});
    player.tap(OK);
    EXPECT_THAT(take(), ElementsAre("yes"));

    showMessage("Jual?", {.confirm = note("yes"), .neverAgain = note("never"), .startUnchecked = true});
    player.tap(NEVER);
    player.tap(OK);
    EXPECT_THAT(take(), ElementsAre("yes", "never"));

    showMessage("Jual?", {.confirm = note("yes"), .cancel = note("no"), .neverAgain = note("never")});
    player.tap(CANCEL);
    EXPECT_THAT(take(), ElementsAre("no"));

    showMessage("Jual?", {.confirm = note("yes"), .onlyOk = true});
    EXPECT_FALSE(player.sees(CANCEL));
    showMessageRemove();
    EXPECT_FALSE(player.sees("Jual?"));
    EXPECT_THAT(take(), IsEmpty());
}

TEST(LongMessageTest, KeepsItsButtonsOnTheScreen) {
    WidgetStage player(960, 640);
    std::string rules;
    for (int i = 0; i < 90; ++i)
        rules += "Peraturan persekutuan ini panjang sekali. ";
    bool agreed = false;
    showMessage(rules, {.confirm = [&] { agreed = true; }, .neverAgain = [] {}});
    player.save("longQuestion");
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(agreed);
}

TEST_F(MessageTest, ABoxClosesAlsoWhenItsAnswerFails) {
    showMessage("Jual?", {.confirm = [] { throw std::runtime_error("no such item"); }, .onlyOk = true});
    player.tap(OK);
    EXPECT_FALSE(player.sees("Jual?"));
    EXPECT_EQ(player.takeErrors().size(), 1U);
}

TEST_F(MessageTest, AQuestionGoesWithTheWindowThatAsked) {
    auto& window = player.put(Node::create(), 0, 0);
    showMessage("Keluar?", {.owner = &window, .confirm = note("yes")});
    window.removeFromParent();
    EXPECT_FALSE(player.sees("Keluar?"));
    EXPECT_THAT(take(), IsEmpty());

    auto& other = player.put(Node::create(), 0, 0); // closes with the answer, which counts with its tick
    showMessage("Bayar?", {.owner = &other, .confirm = [&] { other.removeFromParent(); }, .neverAgain = note("never")});
    player.tap(OK);
    EXPECT_THAT(take(), ElementsAre("never"));
}

TEST_F(MessageTest, ALongCaptionStaysOnItsButton) {
    auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = "Beli"});
    button->setString("Подтвердить");
    EXPECT_LT(button->normalLable()->boxOnScreen().width, button->width());
    button->setString("Beli");
    EXPECT_EQ(button->normalLable()->scale(), 1);
}

TEST_F(MessageTest, ATipClosesAndTheTouchGoesOn) {
    auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = "Beli"});
    button->setTapHandler(note("bought"));
    player.put(button, 100, 100);
    showInformationDlg("Sebilah pedang", {.onButton = note("asked"), .buttonText = "Tanya"});
    player.tap("Tanya");
    EXPECT_TRUE(player.sees("Sebilah pedang"));
    player.tap("Beli");
    EXPECT_FALSE(player.sees("Sebilah pedang"));
    EXPECT_THAT(take(), ElementsAre("asked", "bought"));

    showInformationDlg("Sebilah perisai", {.point = {{150, 110}}, .isOver = true});
    player.tapQuickly("Beli"); // which it hides, also from the second tap
    EXPECT_FALSE(player.sees("Sebilah perisai"));
    EXPECT_THAT(take(), IsEmpty());
}

// A dialog over a scene, a question over the dialog, and the spinner over the dialog as well.
TEST_F(MessageTest, OnlyWhatLiesOnTopReacts) {
    auto add = [&](Node& parent, const std::string& name, float x) {
        auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = name});
        button->setTapHandler(note(name));
        button->setPosition(x, 500);
        parent.addChild(button);
        return button;
    };
    auto beneath = add(player.scene(), "kota", 100);
    auto dialog = engine::make<LBaseDlg>("ui/common/bg2.png");
    auto inDialog = add(dialog->bgSprite(), "dialog", 300);
    player.scene().addChild(dialog, 65534);
    auto tapAll = [&] {
        player.tap(*beneath);
        player.tap(*inDialog);
        return take();
    };
    EXPECT_THAT(tapAll(), ElementsAre("dialog"));

    showMessage("Satu?", {.confirm = note("1")});
    showMessage("Dua?", {.confirm = note("2")});
    EXPECT_THAT(tapAll(), IsEmpty());
    player.tap(OK); // of the newer one, which lies over the other
    player.tap(OK);
    EXPECT_THAT(take(), ElementsAre("2", "1"));

    showProgressAnimation({.text = "10", .addPercent = true});
    showProgressAnimation({.text = "50", .addPercent = true});
    EXPECT_TRUE(player.sees("50%"));
    EXPECT_THAT(tapAll(), IsEmpty());
    clearProgressAnimation();
    EXPECT_THAT(tapAll(), ElementsAre("dialog"));
    dialog->free();
    player.tap("kota");
    EXPECT_THAT(take(), ElementsAre("kota"));
}

TEST_F(MessageTest, TheSpinnerGivesUpHalfAMinuteAfterTheLastSignOfLife) {
    showProgressAnimation({.text = "10"});
    player.wait(29);
    showProgressAnimation({.text = "50"});
    player.wait(29);
    EXPECT_TRUE(isProgressAnimationShown());
    player.wait(1.1);
    EXPECT_FALSE(isProgressAnimationShown());
    EXPECT_TRUE(player.sees(text("IDS_NO_ANSWER")));
}

TEST_F(MessageTest, EnvelopesLieSideBySideAndStayWithTheMap) {
    const Target envelope = picture("ui/common/mail.png");
    pushMail();
    showMail({.call = note("first")});
    showMail({.call = note("second")});
    const int64_t withdrawn = showMail({.call = note("third")});
    showMail({.call = note("fourth")});
    EXPECT_EQ(player.count(envelope), 4);
    player.tap(envelope); // the one on the right
    EXPECT_THAT(take(), ElementsAre("fourth"));
    EXPECT_EQ(player.count(envelope), 3);
    engine::replaceScene(engine::Scene::create()); // one with buttons where they would lie
    showMail({.call = note("fifth")});
    EXPECT_FALSE(player.sees(envelope));
    pushMail();
    withdrawMail(withdrawn);
    while (player.sees(envelope))
        player.tap(envelope);
    EXPECT_THAT(take(), ElementsAre("fifth", "second", "first"));
}

TEST_F(MessageTest, AnEnvelopeTakesNoTapFromTheTipThatHidesIt) {
    pushMail();
    showMail({.call = note("mail")});
    showInformationDlg("Konvoi Awang",
                       {.point = {{548, 100}}, .isOver = true, .onButton = note("robbed"), .buttonText = "Pintas"});
    player.tap("Pintas");
    EXPECT_THAT(take(), ElementsAre("robbed"));
}

TEST_F(MessageTest, EnvelopesWaitWhileAnyWindowIsOpen) {
    const Target envelope = picture("ui/common/mail.png");
    pushMail();
    showMail({.str = "Hadiah pertama"});
    const std::pair<const char*, std::function<void()>> windows[] = {
        {"window", [] { ModalWindow::open(); }},
        {"dialog", [&] { player.scene().addChild(engine::make<LBaseDlg>("ui/common/bg2.png")); }},
        {"question", [] { showMessage("Jual?", {.confirm = [] {}}); }},
        {"wheel", [] { showProgressAnimation(); }}};
    for (const auto& [name, open] : windows) {
        SCOPED_TRACE(name);
        player.until(envelope);
        open();
        player.wait(0.1);
        showMail({.str = "Hadiah lagi"});
        EXPECT_FALSE(player.sees(envelope));
        engine::topWindow()->removeFromParent();
    }
    player.until(envelope);
}

TEST_F(MessageTest, BannersLieOnTopOfEachOtherForTwoSeconds) {
    screenNotice("Naga telah bangkit!");
    player.wait(1);
    screenNotice("Raja Besi menang!");
    EXPECT_TRUE(player.sees("Naga telah bangkit!") && player.sees("Raja Besi menang!"));
    player.wait(1.1);
    EXPECT_FALSE(player.sees("Naga telah bangkit!"));
    player.wait(1);
    EXPECT_FALSE(player.sees("Raja Besi menang!"));
}

TEST_F(MessageTest, TheNameOfAPlaceGivesWayToAWindow) {
    screenBanner("Lembah Embun");
    EXPECT_TRUE(player.sees("Lembah Embun"));
    auto window = ModalWindow::open();
    player.wait(0.1);
    window->close();
    EXPECT_FALSE(player.sees("Lembah Embun"));
}

} // namespace
