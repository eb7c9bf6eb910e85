#include "engine/label.h"

#include "engine/painter.h"
#include "engine/textLayout.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

FontKey keyOf(const TextStyle& style) { return {style.font, static_cast<int>(std::lround(style.size)), 0, style.bold}; }

// In whole pixels on each side; 0 without one.
int outlineOf(const TextStyle& style) {
    return style.outline && style.outlineWidth > 0 ? std::max(1, static_cast<int>(std::lround(style.outlineWidth))) : 0;
}

// Glyphs that are neither turned nor scaled stand on whole pixels: between them they blur.
Transform onPixels(Transform t) {
    if (t.a == 1 && t.b == 0 && t.c == 0 && t.d == 1)
        t.tx = std::round(t.tx), t.ty = std::round(t.ty);
    return t;
}

void drawGlyph(Painter& painter, const Glyph& glyph, Vec2 pen, const Transform& toScreen, Color4 color) {
    if (glyph.frame)
        painter.picture(glyph.frame, {pen.x + glyph.box.x, pen.y + glyph.box.y, glyph.box.width, glyph.box.height},
                        toScreen, color);
}

void drawGlyphs(Painter& painter, const TextLayout& text, const Transform& toScreen, Color4 color) {
    for (const auto& placed : text.glyphs)
        drawGlyph(painter, *placed.glyph, placed.pen, toScreen, color);
}

} // namespace

struct Label::Layout {
    std::shared_ptr<Font> font;
    std::shared_ptr<Font> outline; // none without one
    TextLayout text;
};

Ref<Label> Label::create(std::string text, TextStyle style) {
    auto label = make<Label>();
    label->style_ = std::move(style);
    label->text_ = std::move(text);
    label->chooseFonts();
    return label;
}

Ref<Label> Label::create(std::string text, const std::string& font, float size) {
    return create(std::move(text), TextStyle{.font = font, .size = size});
}

Ref<Label> Label::create(std::string text, TextStyle style, Size box, Align align, VerticalAlign vertical) {
    auto label = make<Label>();
    label->style_ = std::move(style);
    label->text_ = std::move(text);
    label->box_ = box;
    label->align_ = align;
    label->vertical_ = vertical;
    label->chooseFonts();
    return label;
}

Label::Label()
    : layout_(std::make_unique<Layout>()) {
    setAnchor(0.5F, 0.5F);
}
Label::~Label() = default;

void Label::setText(std::string text) {
    if (text == text_)
        return;
    text_ = std::move(text);
    layOut();
}

void Label::setStyle(TextStyle style) {
    if (style == style_)
        return;
    style_ = std::move(style);
    chooseFonts();
}

void Label::setFontSize(float size) {
    TextStyle style = style_;
    style.size = size;
    setStyle(std::move(style));
}

void Label::setOutline(std::optional<Color3> outline) {
    TextStyle style = style_;
    style.outline = outline;
    setStyle(std::move(style));
}

void Label::setBox(Size box) {
    if (box == box_)
        return;
    box_ = box;
    layOut();
}

void Label::setAlign(Align align, VerticalAlign vertical) {
    if (align == align_ && vertical == vertical_)
        return;
    align_ = align;
    vertical_ = vertical;
    layOut();
}

int Label::lineCount() const { return static_cast<int>(layout_->text.lines.size()); }

Vec2 Label::end() const {
    const TextLayout& text = layout_->text;
    if (text.lines.empty())
        return {};
    const auto& line = text.lines.back();
    float x = line.start.x;
    if (line.end > line.first) // the blanks at the end of a line are not in its width
        x = text.glyphs[line.end - 1].pen.x + text.glyphs[line.end - 1].glyph->advance;
    return {x, line.start.y + layout_->font->ascent() - layout_->font->lineHeight()};
}

Size Label::measure(const std::string& text, const TextStyle& style, float wrapWidth) {
    TextLayout layout;
    engine::layOut(layout, *fonts::system(keyOf(style)), text, {wrapWidth, 0});
    layout.growBy(static_cast<float>(outlineOf(style)));
    return layout.size;
}

void Label::chooseFonts() {
    FontKey key = keyOf(style_);
    layout_->font = fonts::system(key);
    layout_->outline = nullptr;
    if ((key.outline = outlineOf(style_)) > 0)
        layout_->outline = fonts::system(key);
    layOut();
}

void Label::layOut() {
    if (!layout_->font)
        return chooseFonts(); // and lays it out
    engine::layOut(layout_->text, *layout_->font, text_, box_, align_, vertical_);
    if (layout_->outline)
        layout_->text.growBy(static_cast<float>(outlineOf(style_)));
    setContentSize(layout_->text.size);
}

void Label::draw(Painter& painter) {
    Transform toScreen = onPixels(drawnAt());
    Color4 color = drawnColor();
    const TextLayout& text = layout_->text;
    if (layout_->outline) {
        Color4 around{style_.outline->r, style_.outline->g, style_.outline->b, color.a};
        for (const auto& placed : text.glyphs)
            drawGlyph(painter, layout_->outline->glyph(placed.character), placed.pen, toScreen, around);
    }
    drawGlyphs(painter, text, toScreen, color);
    if (style_.underline) {
        float thickness = std::max(1.0F, std::round(style_.size / 16));
        for (const auto& line : text.lines) {
            size_t first = line.first;
            while (first < line.end && text.glyphs[first].character == ' ') // a gap before a link is no part of it
                ++first;
            float blanks = first < line.end ? text.glyphs[first].pen.x - line.start.x : 0;
            painter.fill({line.start.x + blanks, line.start.y - 2 * thickness, line.width - blanks, thickness},
                         toScreen, color);
        }
    }
}

// --- BitmapLabel

struct BitmapLabel::Layout {
    std::shared_ptr<Font> font; // none until it is given one
    TextLayout text;
};

Ref<BitmapLabel> BitmapLabel::create(std::string text, const std::string& fontFile) {
    auto label = make<BitmapLabel>();
    label->text_ = std::move(text);
    label->setFont(fontFile);
    return label;
}

BitmapLabel::BitmapLabel()
    : layout_(std::make_unique<Layout>()) {
    setAnchor(0.5F, 0.5F);
}
BitmapLabel::~BitmapLabel() = default;

void BitmapLabel::setText(std::string text) {
    if (text == text_)
        return;
    text_ = std::move(text);
    layOut();
}

void BitmapLabel::setFont(const std::string& fontFile) {
    layout_->font = fontFile.empty() ? nullptr : fonts::bitmap(fontFile);
    layOut();
}

void BitmapLabel::layOut() {
    if (!layout_->font)
        return;
    engine::layOut(layout_->text, *layout_->font, text_);
    setContentSize(layout_->text.size);
}

void BitmapLabel::draw(Painter& painter) { drawGlyphs(painter, layout_->text, onPixels(drawnAt()), drawnColor()); }

} // namespace engine
