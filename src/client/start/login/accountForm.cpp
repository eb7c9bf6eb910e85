#include "client/start/login/accountForm.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/uiLib/TextInput.h"

namespace {

constexpr int MAX_CHARACTERS = 12;
constexpr std::array<const char*, 3> PLACEHOLDERS{"IDS_ACCOUNT_NAME", "IDS_INPUT_PASSWORD", "IDS_AGAIN_INPUT_PASSWORD"};

void addButton(Node& background, const AccountForm::Button& button, bool left) {
    auto made = LButton::create(button.up, {.down = button.down, .caption = button.caption});
    float shown = std::min(background.width(), winSize.width / background.scale()); // the screen cuts off its sides
    float fromMiddle = shown / 2 - 30;
    made->setPosition(background.width() / 2 + (left ? -fromMiddle : fromMiddle - made->width()),
                      background.height() - made->height() - 30);
    made->setTapHandler(button.onTap);
    background.addChild(made, 1);
}

void addFields(Node& panel, const std::array<const char*, 3>& captionKeys) {
    for (size_t row = 0; row < captionKeys.size(); ++row) {
        float y = panel.height() * (0.8F - 0.3F * static_cast<float>(row));
        auto caption = engine::Label::create(text(captionKeys[row]), FONT_NAME, FONT_SM_SIZE);
        caption->setColor(ccBLACK);
        caption->setAnchor(1, 0.5F);
        caption->setPosition(panel.width() * 0.42F, y);
        panel.addChild(caption);
        auto input = TextInput::create(text(PLACEHOLDERS[row]));
        input->setMaxChar(MAX_CHARACTERS);
        input->setPassWord(row > 0);
        input->setPosition(panel.width() * 0.45F, y - input->height() / 2);
        panel.addChild(input);
    }
}

void addFooter(Node& background) {
    auto footer = engine::Sprite::create("ui/register/footBg.png");
    footer->setPosition(background.width() / 2, background.height() * 0.16F);
    background.addChild(footer, 1);
    auto words = engine::Label::create("Sign Up With", FONT_NAME, FONT_SMM_SIZE);
    words->setColor(ccBLACK);
    words->setAnchor(0, 0.5F);
    words->setPosition(36, footer->height() / 2);
    footer->addChild(words);
    float x = 66 + words->width();
    for (const char* picture : {"ui/register/F.png", "ui/register/T.png"}) {
        auto mark = engine::Sprite::create(picture);
        mark->setAnchor(0, 0.5F);
        mark->setPosition(x, footer->height() / 2);
        footer->addChild(mark);
        x += mark->width() + 15;
    }
}

} // namespace

Ref<engine::Scene> makeAccountForm(const AccountForm& form) {
    auto scene = engine::Scene::create();
    auto dialog = engine::make<LBaseDlg>("ui/register/Bg.png");
    scene->addChild(dialog);
    Node& background = dialog->bgSprite();
    addButton(background, form.left, true);
    addButton(background, form.right, false);
    auto panel = engine::Sprite::create("ui/register/registerChildBg.png");
    panel->setPosition(background.width() / 2, background.height() * 0.5F);
    background.addChild(panel, 1);
    addFields(*panel, form.captionKeys);
    if (form.socialFooter)
        addFooter(background);
    return scene;
}
