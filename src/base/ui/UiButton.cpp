/*
 * Assembles buttons from pictures and keeps their captions in step. create() and create3() go
 * through build(), which hands labels to write(); write() records them in captions_ and
 * secondLines_, the lists that the text and colour setters walk later. create2() makes its faces
 * itself and leaves both lists empty. isSelected_ changes only in selected() and unselected(), and
 * decides which of the two colours is shown.
 */
#include "base/ui/UiButton.h"

namespace {

// An icon with an equal margin on each side of its frame.
Ref<engine::Sprite> framed(const Picture& frame, const Picture& icon) {
    auto face = frame.sprite();
    auto inner = icon.sprite();
    // The icon is stretched on each axis separately, so it may lose its proportions. If SX(4)
    // gives 4, a frame 60 wide leaves 56, and an icon 28 wide is scaled by 2 and starts at 2.
    Size size{face->width() - SX(4), face->height() - SY(4)};
    inner->setAnchor(0, 0);
    inner->setScaleX(size.width / inner->width());
    inner->setScaleY(size.height / inner->height());
    inner->setPosition(SX(4) / 2, SY(4) / 2);
    face->addChild(inner);
    return face;
}

} // namespace

Ref<UiButton> UiButton::create(const Picture& normal, const Picture& pressed, const Picture& disabled,
                               const std::string& caption, const std::string& font, float fontSize) {
    return build(normal, pressed, disabled, caption, "", {.font = font, .size = fontSize});
}

Ref<UiButton> UiButton::create3(const Picture& normal, const Picture& pressed, const Picture& disabled,
                                const std::string& caption, const std::string& secondLine, const std::string& font,
                                float fontSize) {
    if (!pressed)
        return build(normal, {}, {}, caption, secondLine, {.font = font, .size = fontSize});
    auto button = build(normal, pressed, disabled, caption, "", {.font = font, .size = fontSize});
    // With a pressed picture build() writes exactly one label, on the button itself, so index 0
    // exists. The new y replaces the slightly raised one that build() gave.
    engine::Label& label = *button->captions_[0];
    label.setBox({button->width(), 0});
    label.setAlign(engine::Align::Center);
    label.setY(button->height() / 2);
    return button;
}

Ref<UiButton> UiButton::create2(const Picture& frame, const Picture& pressedFrame, const Picture& icon) {
    auto button = engine::make<UiButton>();
    button->setNormal(framed(frame, icon));
    auto face = framed(pressedFrame ? pressedFrame : frame, icon);
    if (!pressedFrame)
        faces::shrink(*face);
    button->setSelected(face);
    button->setAnchor(0, 0);
    return button;
}

Ref<UiButton> UiButton::build(const Picture& normal, const Picture& pressed, const Picture& disabled,
                              const std::string& caption, const std::string& secondLine,
                              const engine::TextStyle& style) {
    auto button = engine::make<UiButton>();
    button->setNormal(normal.sprite());
    button->setAnchor(0, 0);
    // Here one caption on the button serves both faces. Without a pressed picture each face
    // carries its own copy, so both must be in captions_ for setString() to reach them.
    if (pressed) {
        button->setSelected(pressed.sprite());
        if (disabled)
            button->setDisabled(disabled.sprite());
        button->write(*button, caption, "", style);
        button->captions_[0]->setY(button->height() / 2 + 2);
        return button;
    }
    auto smaller = normal.sprite();
    faces::shrink(*smaller);
    button->setSelected(smaller);
    button->write(*button->normal(), caption, secondLine, style);
    button->write(*smaller, caption, secondLine, style);
    if (disabled) {
        // The disabled face needs its own copy of the normal picture beneath the overlay. Its
        // caption bypasses write(), so later changes of text or colour don't reach it.
        auto under = normal.sprite(), over = disabled.sprite();
        over->setAnchor(0, 0);
        under->addChild(over);
        faces::caption(*over, caption, style, ccWHITE);
        button->setDisabled(under);
    }
    return button;
}

void UiButton::write(Node& face, const std::string& caption, const std::string& secondLine,
                     const engine::TextStyle& style) {
    captions_.push_back(faces::caption(face, caption, style, ccWHITE));
    if (secondLine.empty())
        return;
    // The caption now stands on its anchor point and the second line hangs below its own.
    captions_.back()->setAnchor(0.5F, 0);
    secondLines_.push_back(faces::caption(face, secondLine, style, ccWHITE));
    secondLines_.back()->setAnchor(0.5F, 1);
}

void UiButton::setString(const std::string& text) {
    for (auto& caption : captions_)
        caption->setText(text);
}

// All recorded captions share one text, so the first will do.
std::string UiButton::getString() const { return captions_.empty() ? "" : captions_[0]->text(); }

void UiButton::colorCaptions(std::optional<Color3> color) {
    if (color)
        for (auto& caption : captions_)
            caption->setColor(*color);
}

void UiButton::setColorNormal(Color3 color) {
    colorNormal_ = color;
    if (isSelected_)
        return;
    colorCaptions(color);
    for (auto& line : secondLines_)
        line->setColor(color);
}

void UiButton::setColorSelected(Color3 color) {
    colorSelected_ = color;
    if (!isSelected_)
        return;
    colorCaptions(color);
    for (auto& line : secondLines_)
        line->setColor(color);
}

void UiButton::selected() {
    isSelected_ = true;
    select();
    // Without either colour the captions stay as they are.
    colorCaptions(colorSelected_ ? colorSelected_ : colorNormal_);
}

void UiButton::unselected() {
    isSelected_ = false;
    unselect();
    colorCaptions(colorNormal_);
}

// Computed from the button's size, so repeated calls don't add up: 40 by 30 with 10 gives 50 by
// 40.
void UiButton::expandClickSize(float by) { setTouchArea({0, 0, width() + by, height() + by}); }
