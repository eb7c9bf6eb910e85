#include "base/UiFrame/LCheckBox.h"

Ref<LCheckBox> LCheckBox::create(const std::string& caption, const std::string& upImage,
                                 const std::string& selectedImage, float fontSize) {
    auto box = engine::make<LCheckBox>();
    LCheckBox* self = box.get();
    box->toggle_ = engine::ToggleItem::create({engine::Sprite::create(upImage), engine::Sprite::create(selectedImage)});
    box->toggle_->setIndex(1);
    box->toggle_->onTap([self] { self->tapHandler_.call("check box"); });
    box->caption_ = engine::Label::create(caption, FONT_NAME, fontSize);
    box->captionItem_ = engine::MenuItem::ofLabel(box->caption_);
    box->captionItem_->onTap([self] { self->toggle_->tap(); });
    box->addChild(box->toggle_);
    box->addChild(box->captionItem_);
    box->setAnchor(0, 0);
    box->arrange();
    return box;
}

void LCheckBox::setString(const std::string& text) {
    caption_->setText(text);
    arrange();
}

void LCheckBox::setFontSize(float size) {
    caption_->setFontSize(size);
    arrange();
}

void LCheckBox::arrange() {
    captionItem_->setContentSize(caption_->contentSize());
    alignHorizontally(1);
    setContentSize(toggle_->width() + caption_->width(), toggle_->height());
}
