/*
 * Builds labels from a font record and keeps the record, so that one part of it can be changed and
 * the whole applied again through setFont. Plain labels and links share build; a link also has a
 * tap area as a child, which takes on each content size the label gets.
 */
#include "base/ui/UiLabel.h"

Ref<UiLabel> UiLabel::create(const std::string& text, const FontRecord& font, Size box, engine::Align align) {
    auto label = engine::make<UiLabel>();
    label->setAlign(align);
    label->setBox(box);
    label->build(text, font);
    return label;
}

Ref<UiLinkLabel> UiLabel::labelWithLink(const std::string& text, const FontRecord& font, std::function<void()> onTap) {
    auto label = engine::make<UiLinkLabel>();
    label->build(text, font);
    label->onTap(std::move(onTap));
    return label;
}

void UiLabel::build(const std::string& text, const FontRecord& font) {
    font_ = font;
    engine::TextStyle style = font.style();
    style.outline = std::nullopt;
    setText(text);
    setStyle(style);
    engine::Label::setColor(font.color);
}

void UiLabel::setFont(const FontRecord& font) {
    // Compared before font_ is overwritten. An equal style is not set again, so a change of colour
    // alone leaves an outline from setStrokeColor in place.
    bool same = font.style() == font_.style();
    font_ = font;
    if (!same)
        setStyle(font.style());
    engine::Label::setColor(font.color);
}

void UiLabel::setFontName(const std::string& name) {
    FontRecord font = font_;
    font.name = name;
    setFont(font);
}

void UiLabel::setFontSize(float size) {
    FontRecord font = font_;
    font.size = size;
    setFont(font);
}

void UiLabel::setColor(Color3 color) {
    font_.color = color;
    engine::Label::setColor(color);
}

void UiLabel::show(const std::string& text, double seconds) {
    if (!text.empty())
        setText(text);
    setVisible(true);
    if (seconds <= 0)
        return;
    // An earlier fade may still be running or have left the label transparent.
    stopAllActions();
    setOpacity(255);
    runAction(act::fadeOut(seconds));
}

UiLinkLabel::UiLinkLabel()
    : area_(engine::MenuItem::area({})) {
    area_->setAnchor(0, 0);
    addChild(area_, 0);
}

void UiLinkLabel::setContentSize(Size size) {
    UiLabel::setContentSize(size);
    area_->setContentSize(size);
}
