/*
 * Builds the box with its label and flips its state on each tap while it is enabled.
 */
#include "base/ui/UiCheckBox.h"

Ref<UiCheckBox> UiCheckBox::create(const std::string& text, const std::string& font, float fontSize, Color3 color) {
    // Empty braces select the default pictures of Images.
    auto box = create2(text, font, fontSize, {});
    box->setColor(color);
    return box;
}

Ref<UiCheckBox> UiCheckBox::create2(const std::string& text, const std::string& font, float fontSize,
                                    const Images& images) {
    auto box = engine::make<UiCheckBox>();
    box->setNormal(images.normal.sprite());
    box->MenuItem::setSelected(images.checked.sprite());
    if (images.disabled)
        box->setDisabled(images.disabled.sprite());
    box->setAnchor(0, 0);
    box->label_ = engine::Label::create(text, font, fontSize);
    box->label_->setAnchor(0, 0.5F);
    box->label_->setPosition(box->width() + SX(2), box->height() / 2);
    box->addChild(box->label_);
    return box;
}

void UiCheckBox::tap() {
    if (!isEnabled())
        return;
    // The state flips before the handler runs, so the handler gets the new one.
    isSelected() ? unselect() : select();
    changed_.call("check box", isSelected());
    MenuItem::tap();
}

void UiCheckBox::cleaned() {
    // Letting go of the handler also releases whatever it captured.
    changed_ = nullptr;
    MenuItem::cleaned();
}
