/*
 * Builds a button from the pictures of a skin, with a label over it and setters that mostly can be
 * chained. A picture's name is the skin plus an ending for its state, and those for pressed and
 * disabled may be missing. setSize() gives button and label the same size, which keeps the text
 * centred.
 */
#include "base/uiLib/Button.h"

Ref<Button> Button::create(const std::string& label, const std::string& skin) {
    auto button = engine::make<Button>();
    auto face = [&](const char* state) -> Ref<Node> {
        std::string name = skin + state;
        return isFileExist(name) ? engine::Sprite::create(name) : nullptr;
    };
    auto normal = face("_upSkin.png");
    button->setNormal(normal ? normal : engine::Sprite::create(skin + "_upSkin.png")); // the mark of a missing picture
    button->setSelected(face("_downSkin.png"));
    button->setDisabled(face("_disabledSkin.png"));
    button->label_ = Label::create(label)->setGirdPoint(7)->setCenter()->setMiddle();
    button->engine::Node::addChild(button->label_, 1);
    // Takes the size the button has with its normal picture and passes it on to the label.
    return button->setSize(button->width(), button->height());
}

Ref<Button> Button::addEventListener(std::function<void()> handler) {
    onTap(std::move(handler));
    return self();
}

Ref<Button> Button::removeEventListener() { return addEventListener(nullptr); }

Ref<Button> Button::setLabel(const std::string& text) {
    label_->setLabel(text);
    return self();
}

Ref<Button> Button::setSize(float width, float height) {
    label_->setSize(width, height);
    setContentSize(Size{width, height});
    return self();
}

Ref<Button> Button::OneLine() {
    setGirdPoint(4);
    // Counts from the present place, so a button 40 high rises by 20 with each call.
    setY(position().y + height() / 2);
    return self();
}

void Button::setFontSize(float size) { label_->setCenter()->setFontSize(size); }
