#include "base/UiFrame/LButton.h"

namespace {
constexpr Color3 CAPTION{253, 228, 109};
}

Ref<LButton> LButton::create(const Picture& up, const LButtonLook& look) {
    auto button = engine::make<LButton>();
    button->build(up, look);
    return button;
}

Ref<LButton> LButton::create(const Picture& up, const Picture& down, const Picture& disabled,
                             const std::string& caption) {
    return create(up, {.down = down, .disabled = disabled, .caption = caption});
}

void LButton::build(const Picture& up, const LButtonLook& look) {
    auto face = [&](int index, Ref<engine::Sprite> sprite, bool grey, Color3 color, float captionScale = 1) {
        sprite->setGrey(grey);
        sprite->setFlippedX(look.flipX);
        captions_[index] =
            faces::caption(*sprite, look.caption, {.font = FONT_NAME, .size = look.fontSize}, color, captionScale);
        return sprite;
    };
    setNormal(face(0, up.sprite(), look.greyFaces, look.selectColor.value_or(CAPTION)));
    if (look.down) {
        setSelected(face(1, look.down.sprite(), look.greyFaces, look.defaultColor.value_or(CAPTION)));
    } else {
        setSelected(face(1, up.sprite(), look.greyFaces, CAPTION, 0.94F)); // the caption once more than its face
        faces::shrink(*MenuItem::selected());
        captions_[1]->setPosition(captions_[1]->position() * 1.03F);
    }
    if (look.disabled || look.greyDisabled)
        setDisabled(face(2, (look.disabled ? look.disabled : up).sprite(), look.greyDisabled,
                         look.defaultColor.value_or(ccWHITE)));
    setAnchor(0, 0);
}

void LButton::setString(const std::string& text) {
    for (auto& caption : captions_)
        if (caption)
            caption->setText(text);
}

void LButton::setColor(Color3 color) {
    for (auto& caption : captions_)
        if (caption)
            caption->setColor(color);
}

void LButton::setFontSize(float size) {
    for (auto& caption : captions_)
        if (caption)
            caption->setFontSize(size);
}
