#include "base/uiLib/Label.h"

#include "base/uiLib/UiConfig.h"

Ref<Label> Label::create(const std::string& text) {
    auto label = engine::make<Label>();
    label->setStyle({.font = UiConfig::GLabel::fontName, .size = UiConfig::GLabel::fontSize});
    return label->setLabel(text);
}

Ref<Label> Label::setLabel(const FormatValue& text) {
    setText(text.text());
    return self();
}

Ref<Label> Label::setFontSize(float size) {
    engine::Label::setFontSize(size);
    return self();
}

Ref<Label> Label::setFontName(const std::string& font) {
    engine::TextStyle changed = style();
    changed.font = font;
    setStyle(changed);
    return self();
}

Ref<Label> Label::setSize(float width, float height) {
    setBox({width, height});
    return self();
}

Ref<Label> Label::aligned(engine::Align align, engine::VerticalAlign vertical) {
    align_ = align;
    vertical_ = vertical;
    setAlign(align, vertical);
    return self();
}
