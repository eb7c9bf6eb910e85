#include "engine/stage.h"

#include "engine/editBox.h"
#include "engine/textInput.h"

#include <SDL.h>

using namespace engine;
using textInput::Key;

namespace {

class EditBoxTest : public StageTest {
  protected:
    Ref<EditBox> box(float y, EditBox::Lines lines = EditBox::Lines::One) {
        auto box = EditBox::create({300, 40}, "", lines);
        box->setPosition(500, y);
        scene().addChild(box);
        return box;
    }
    static void press(Key key, int times = 1) {
        for (int i = 0; i < times; ++i)
            textInput::pressed(key);
    }
};

} // namespace

TEST_F(EditBoxTest, TakesTheKeyboardWhileItIsTapped) {
    auto name = box(600), password = box(500);
    password->setPassword(true);
    textInput::typed("nobody listens");
    tap({500, 600});
    textInput::typed("Aminah");
    tap({500, 500}); // from one field to the other
    EXPECT_FALSE(name->isOpen());
    textInput::typed("rahsia\n"); // pasted
    tap({100, 100});              // elsewhere
    EXPECT_FALSE(textInput::isOpen());
    textInput::typed("nobody listens");
    EXPECT_EQ(name->text(), "Aminah");
    EXPECT_EQ(password->text(), "rahsia");

    tap({500, 600});
    name->removeFromParent();
    EXPECT_FALSE(textInput::isOpen());
    tap({500, 500});
    password->setVisible(false);
    EXPECT_FALSE(textInput::isOpen());
}

// Some phones move the picture while their keyboard comes and goes: a finger has to find what it came down on.
TEST_F(EditBoxTest, KeepsTheKeyboardUntilAFingerIsLifted) {
    auto field = box(600);
    auto button = Layer::create();
    button->setTouchHandler([&](const Touch& touch) {
        if (touch.phase == Touch::Ended)
            told.push_back(field->text() + (textInput::isOpen() ? " is being typed" : ""));
        return true;
    });
    scene().addChild(button, -1);
    tap({500, 600});
    clock::advance(1);
    touches::began(0, {100, 100});
    textInput::typed("Selamat pagi");
    EXPECT_TRUE(field->isOpen());
    touches::moved(0, {110, 100});
    touches::ended(0, {110, 100});
    EXPECT_EQ(take(), Told{"Selamat pagi"});
}

TEST_F(EditBoxTest, ATapBringsBackAKeyboardThatThePhoneHasPutAway) {
    auto field = box(600);
    tap({500, 600});
    SDL_StopTextInput();
    tap({500, 600});
    EXPECT_TRUE(SDL_IsTextInputActive());
    EXPECT_TRUE(field->isOpen());
}

TEST_F(EditBoxTest, CountsAndErasesCharacters) {
    auto field = box(600);
    field->setMaxLength(5);
    field->onChange([&](const std::string& text) { told.push_back(text); });
    field->open();
    textInput::typed("龙ж");
    textInput::typed("abcd");
    textInput::typed("e"); // full: no change
    press(Key::Backspace, 4);
    press(Key::Backspace, 3); // nothing left
    textInput::typed("\xFF\xE9");
    EXPECT_EQ(take(), (Told{"龙ж", "龙жabc", "龙жab", "龙жa", "龙ж", "龙", "", "\xEF\xBF\xBD\xEF\xBF\xBD"}));
    field->setText("Selamat datang");
    EXPECT_EQ(field->text(), "Selam");
}

TEST_F(EditBoxTest, ReturnEndsOneLineAndBeginsAnother) {
    auto one = box(600), many = box(500, EditBox::Lines::Many);
    one->onReturn([&] { told.push_back(one->isOpen() ? "open" : "closed"); });
    one->open();
    textInput::typed("satu\r\n"); // pasted; a long text comes in pieces
    textInput::typed("dua");
    press(Key::Return);
    EXPECT_EQ(take(), Told{"closed"});
    EXPECT_EQ(one->text(), "satu dua");
    many->open();
    textInput::typed("satu");
    press(Key::Return);
    textInput::typed("dua");
    EXPECT_EQ(many->text(), "satu\ndua");
}

// Phones press Return for each line break of a text before they bring the text.
TEST_F(EditBoxTest, TellsReturnFromThatOfAPastedText) {
    auto field = box(600, EditBox::Lines::Many);
    field->open();
    for (const char* words : {"satu\ndua", "tiga"}) { // pasted, then typed within one frame
        SDL_Event key{}, text{};
        key.type = SDL_KEYDOWN;
        key.key.keysym.sym = SDLK_RETURN;
        text.type = SDL_TEXTINPUT;
        SDL_strlcpy(text.text.text, words, sizeof text.text.text);
        SDL_PushEvent(&key);
        SDL_PushEvent(&text);
        frames(1);
    }
    EXPECT_EQ(field->text(), "satu\ndua\ntiga");
}

TEST_F(EditBoxTest, LetsTheKeyboardGoWithItsScreen) {
    auto field = box(600);
    field->onClose([again = Weak<EditBox>(field)] { again->open(); });
    field->open();
    field->removeFromParent();
    field = nullptr;
    frames(1);
    EXPECT_FALSE(textInput::isOpen());
    textInput::typed("nobody listens");
}
