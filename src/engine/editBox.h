// Text that the player types: one line, or several.
#pragma once

#include "engine/label.h"
#include "engine/sprite.h"
#include "engine/textInput.h"

namespace engine {

class EditBox : public Node {
  public:
    enum class Lines { One, Many };

    // The background is stretched to the size; an empty name shows none.
    static Ref<EditBox> create(Size size, const std::string& background, Lines lines = Lines::One);

    void setBackground(const std::string& file);

    const std::string& text() const { return text_; }
    std::string name() const;              // the text without the blank that keyboards add behind a suggested word
    void setText(const std::string& text); // cut to the limit
    void setPlaceholder(const std::string& text);
    void setFontSize(float size);
    void setFontColor(Color3 color);
    void setLines(Lines lines);
    void setPassword(bool password);   // shows dots
    void setMaxLength(int characters); // 0: no limit
    void setEnabled(bool enabled);

    void open(); // the keyboard, as a tap does
    void close();
    bool isOpen() const { return open_; }

    void onChange(std::function<void(const std::string&)> handler);
    void onReturn(std::function<void()> handler);
    void onClose(std::function<void()> handler);

    using Node::setContentSize;
    void setContentSize(Size size) override;
    void setVisible(bool visible) override; // a hidden one lets the keyboard go

    EditBox();

  protected:
    void exited() override;
    void cleaned() override;

  private:
    bool onTouch(const Touch& touch);
    void typed(const std::string& text);
    void pressed(textInput::Key key);
    void change(std::string text); // by the player
    std::string shortened(const std::string& text) const;
    void showText();

    std::string text_;
    std::string placeholder_;
    Color3 fontColor_{50, 35, 20}; // fields look like parchment
    float fontSize_ = 24;
    int maxLength_ = 0;
    bool password_ = false;
    bool open_ = false;
    bool enabled_ = true;
    Lines lines_ = Lines::One;
    Ref<NineSlice> background_; // none without a picture
    Ref<Node> view_;            // the room for the text
    Ref<Label> label_;
    Ref<ColorLayer> cursor_;
    Callback<void(const std::string&)> onChange_;
    Callback<void()> onReturn_, onClose_;
};

} // namespace engine
