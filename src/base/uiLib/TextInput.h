// The text field of the forms: one line on a frame, placed by its lower left corner. On a screen that has drawn the
// frame itself, setBackground("") leaves it out.
#pragma once

#include "base/uiLib/View.h"
#include "engine/editBox.h"

constexpr Color3 INK{60, 36, 18}; // on the light ground of text fields

class TextInput : public ViewOf<TextInput, engine::EditBox> {
  public:
    static Ref<TextInput> create(const std::string& placeholder = "", float width = 280, float height = 40,
                                 float scale = 1);

    Ref<TextInput> setLabel(const std::string& text);
    const std::string& getText() const { return text(); }
    Ref<TextInput> setPassWord(bool password); // shows dots
    Ref<TextInput> setMaxChar(int count);
    void setColor(Color3 color) override { setFontColor(color); }
};
