// Text that the player types: one line, or several.
#pragma once

#include "engine/label.h"
#include "engine/sprite.h"

namespace engine {

class EditBox : public Node {
  public:
    enum class Lines { One, Many };

    // The background is stretched to the size; an empty name shows none.
    static Ref<EditBox> create(Size size, const std::string& background, Lines lines = Lines::One);

    const std::string& text() const { return text_; }
    void setText(const std::string& text); // cut to the limit
    void setPlaceholder(const std::string& text);
    void setPlaceholderColor(Color3 color);
    void setFontSize(float size);
    void setFontColor(Color3 color);
    void setPassword(bool password);   // shows dots
    void setMaxLength(int characters); // 0: no limit
    int maxLength() const { return maxLength_; }
    void setEnabled(bool enabled);

    void open(); // the keyboard, as a tap does
    void close();
    bool isOpen() const { return open_; }

    void onChange(std::function<void(const std::string&)> handler);
    void onReturn(std::function<void()> handler);
    void onOpen(std::function<void()> handler);
    void onClose(std::function<void()> handler);

    EditBox();

  protected:
    void exited() override;

  private:
    void typed(const std::string& text);
    void eraseLast();
    void showText();

    std::string text_;
    std::string placeholder_;
    Color3 fontColor_;
    Color3 placeholderColor_{128, 128, 128};
    float fontSize_ = 24;
    int maxLength_ = 0;
    bool password_ = false;
    bool open_ = false;
    bool enabled_ = true;
    Lines lines_ = Lines::One;
    Ref<Label> label_;
    Ref<Node> cursor_;
    Callback<void(const std::string&)> onChange_;
    Callback<void()> onReturn_, onOpen_, onClose_;
};

} // namespace engine
