#include "engine/label.h"

#include "engine/painter.h"
#include "engine/textLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {

constexpr float MIN_SIZE = 6; // of a letter that is more than a dot

FontKey keyOf(const TextStyle& style) { return {style.font, static_cast<int>(std::lround(style.size)), 0, style.bold}; }

// In whole pixels on each side; 0 without one.
int outlineOf(const TextStyle& style) {
    return style.outline && style.outlineWidth > 0 ? std::max(1, static_cast<int>(std::lround(style.outlineWidth))) : 0;
}

// Glyphs that are not turned stand on whole pixels: between them they blur.
Transform onPixels(Transform t) {
    if (t.b == 0 && t.c == 0)
        t.tx = std::round(t.tx), t.ty = std::round(t.ty);
    return t;
}

// One that was made for a scaled text has that many pixels for each unit.
void drawGlyph(Painter& painter, const Glyph& glyph, Vec2 pen, const Transform& toScreen, Color4 color,
               float scale = 1) {
    if (glyph.frame)
        painter.picture(glyph.frame,
                        {(pen.x + glyph.box.x) / scale, (pen.y + glyph.box.y) / scale, glyph.box.width / scale,
                         glyph.box.height / scale},
                        toScreen, color);
}

} // namespace

struct Label::Layout {
    std::shared_ptr<Font> font;
    std::shared_ptr<Font> outline; // none without one
    TextLayout text;

    // The same text in a font of the size that it has on the screen, with its places in pixels. The size that the label
    // tells is always that of the text above.
    struct Scaled {
        float scale = 0; // 0: not made yet
        std::shared_ptr<Font> font, outline;
        std::vector<TextLayout::Placed> glyphs;
    };
    Scaled scaled;
    float lastScale = 0;

    void show(float scale, const TextStyle& style); // from this frame on
    void scaleTo(float scale, const TextStyle& style);
    void placeWord(size_t first, size_t end, float baseLine);
};

// While it grows or shrinks, it keeps the font it has: each size would be one of its own.
void Label::Layout::show(float scale, const TextStyle& style) {
    constexpr float SAME = 0.01F;
    const bool isSettled = std::abs(scale - std::exchange(lastScale, scale)) < SAME;
    if (scale < SAME || (scaled.scale != 0 && (!isSettled || std::abs(scale - scaled.scale) < SAME)))
        return;
    if (std::abs(scale - 1) < SAME)
        scaled.scale = 1;
    else
        scaleTo(scale, style);
}

void Label::Layout::scaleTo(float scale, const TextStyle& style) {
    TextStyle larger = style;
    larger.size = std::max(MIN_SIZE, style.size * scale);
    larger.outlineWidth = std::floor(style.outlineWidth * scale + 0.3F); // a broad one would eat small letters
    FontKey key = keyOf(larger);
    scaled.scale = scale;
    scaled.font = fonts::system(key);
    scaled.outline = (key.outline = outlineOf(larger)) > 0 && outline ? fonts::system(key) : nullptr;
    scaled.glyphs.clear();
    for (const auto& line : text.lines)
        for (size_t first = line.first, end = first; first < line.end; first = end + 1) {
            for (end = first; end < line.end && text.glyphs[end].character != U' ';)
                ++end;
            placeWord(first, end, std::round(line.start.y * scale));
        }
}

// Each word begins where the unscaled one does. What its letters are wider or narrower is spread among them in whole
// pixels.
void Label::Layout::placeWord(size_t first, size_t end, float baseLine) {
    if (first == end)
        return;
    const auto widthOf = [&](const TextLayout::Placed& placed) { return scaled.font->glyph(placed.character).advance; };
    const auto& last = text.glyphs[end - 1];
    float width = 0;
    for (size_t i = first; i < end; ++i)
        width += widthOf(text.glyphs[i]);
    const float wanted = (last.pen.x + last.glyph->advance - text.glyphs[first].pen.x) * scaled.scale;
    const float spare = (wanted - width) / static_cast<float>(end - first);
    float x = std::round(text.glyphs[first].pen.x * scaled.scale);
    for (size_t i = first; i < end; ++i) {
        const char32_t character = text.glyphs[i].character;
        scaled.glyphs.push_back({character,
                                 &scaled.font->glyph(character),
                                 {x + std::round(spare * static_cast<float>(i - first)), baseLine}});
        x += widthOf(text.glyphs[i]);
    }
}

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
    layout_->scaled.scale = 0;
    setContentSize(layout_->text.size);
}

void Label::draw(Painter& painter) {
    layout_->show(std::hypot(drawnAt().c, drawnAt().d), style_);
    const auto& scaled = layout_->scaled;
    const bool isScaled = scaled.scale != 0 && scaled.scale != 1;
    Transform toScreen = onPixels(drawnAt());
    Color4 color = drawnColor();
    const TextLayout& text = layout_->text;
    const auto& glyphs = isScaled ? scaled.glyphs : text.glyphs;
    const float scale = isScaled ? scaled.scale : 1;
    if (const auto& outline = isScaled ? scaled.outline : layout_->outline) {
        Color4 around{style_.outline->r, style_.outline->g, style_.outline->b, color.a};
        for (const auto& placed : glyphs)
            drawGlyph(painter, outline->glyph(placed.character), placed.pen, toScreen, around, scale);
    }
    for (const auto& placed : glyphs)
        drawGlyph(painter, *placed.glyph, placed.pen, toScreen, color, scale);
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

void BitmapLabel::draw(Painter& painter) {
    const Transform toScreen = onPixels(drawnAt());
    for (const auto& placed : layout_->text.glyphs)
        drawGlyph(painter, *placed.glyph, placed.pen, toScreen, drawnColor());
}

} // namespace engine
