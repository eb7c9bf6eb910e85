// Text. A label knows its size as soon as it has its text; lengths count characters, not bytes.
#pragma once

#include "engine/node.h"

#include <optional>
#include <string>

namespace engine {

enum class Align { Left, Center, Right };
enum class VerticalAlign { Top, Center, Bottom };

struct TextStyle {
    std::string font = "Helvetica";
    float size = 24;
    std::optional<Color3> outline;
    float outlineWidth = 2;
    bool underline = false;
    bool bold = false;

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

class Label : public Node {
  public:
    static Ref<Label> create(std::string text, TextStyle style = {});
    static Ref<Label> create(std::string text, const std::string& font, float size);
    // Within a box: a width wraps the lines, a height of 0 grows with them.
    static Ref<Label> create(std::string text, TextStyle style, Size box, Align align,
                             VerticalAlign vertical = VerticalAlign::Top);

    const std::string& text() const { return text_; }
    void setText(std::string text);
    const TextStyle& style() const { return style_; }
    void setStyle(TextStyle style);
    void setFontSize(float size);
    void setOutline(std::optional<Color3> outline);
    void setBox(Size box); // 0 by 0: as large as the text
    Size box() const { return box_; }
    void setAlign(Align align, VerticalAlign vertical = VerticalAlign::Top);
    int lineCount() const;
    Vec2 end() const; // the lower left corner of what would be written next

    // The size a text takes without a label.
    static Size measure(const std::string& text, const TextStyle& style, float wrapWidth = 0);

    Label();
    ~Label() override;

  protected:
    void draw(Painter& painter) override;

  private:
    void chooseFonts();
    void layOut();

    struct Layout;
    std::string text_;
    TextStyle style_;
    Size box_;
    Align align_ = Align::Left;
    VerticalAlign vertical_ = VerticalAlign::Top;
    std::unique_ptr<Layout> layout_;
};

// Text of glyphs drawn by hand, from a ".fnt" file and its picture.
class BitmapLabel : public Node {
  public:
    static Ref<BitmapLabel> create(std::string text, const std::string& fontFile);
    const std::string& text() const { return text_; }
    void setText(std::string text);
    void setFont(const std::string& fontFile);

    BitmapLabel();
    ~BitmapLabel() override;

  protected:
    void draw(Painter& painter) override;

  private:
    void layOut();

    struct Layout;
    std::string text_;
    std::unique_ptr<Layout> layout_;
};

} // namespace engine
