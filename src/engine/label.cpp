#include "engine/label.h"

#include "engine/painter.h"

namespace engine {

struct Label::Layout {};
struct BitmapLabel::Layout {};

Ref<Label> Label::create(std::string text, TextStyle style) {
    auto label = make<Label>();
    label->style_ = std::move(style);
    label->setText(std::move(text));
    return label;
}
Ref<Label> Label::create(std::string text, const std::string& font, float size) {
    return create(std::move(text), TextStyle{.font = font, .size = size});
}
Ref<Label> Label::create(std::string text, TextStyle style, Size box, Align align, VerticalAlign vertical) {
    auto label = create(std::move(text), std::move(style));
    label->setAlign(align, vertical);
    label->setBox(box);
    return label;
}
Label::Label() {
    setAnchor(0.5F, 0.5F);
}
Label::~Label() = default;
void Label::setText(std::string text) {
    text_ = std::move(text), layOut();
}
void Label::setStyle(TextStyle style) {
    style_ = std::move(style), layOut();
}
void Label::setFontSize(float size) {
    style_.size = size, layOut();
}
void Label::setOutline(std::optional<Color3> outline) {
    style_.outline = outline, layOut();
}
void Label::setBox(Size box) {
    box_ = box, layOut();
}
void Label::setAlign(Align align, VerticalAlign vertical) {
    align_ = align, vertical_ = vertical, layOut();
}
int Label::lineCount() const {
    return 1;
}
Size Label::measure(const std::string& text, const TextStyle& style, float) {
    return {static_cast<float>(text.size()) * style.size / 2, style.size * 1.2F};
}
void Label::layOut() {
    setContentSize(measure(text_, style_));
}
void Label::draw(Painter&) {}

Ref<BitmapLabel> BitmapLabel::create(std::string text, const std::string& fontFile) {
    auto label = make<BitmapLabel>();
    label->fontFile_ = fontFile;
    label->setText(std::move(text));
    return label;
}
BitmapLabel::BitmapLabel() {
    setAnchor(0.5F, 0.5F);
}
BitmapLabel::~BitmapLabel() = default;
void BitmapLabel::setText(std::string text) {
    text_ = std::move(text);
}
void BitmapLabel::draw(Painter&) {}

} // namespace engine
