// A text of several lines that the player types.
#pragma once

#include "engine/editBox.h"

namespace native {

using engine::Ref;

class ZQTextField : public engine::EditBox {
  public:
    static Ref<ZQTextField> create(const std::string& text, const std::string& placeholder, float fontSize);
    void setAreaSize(float width, float height) { setContentSize(engine::Size{width, height}); }
    void setInputMaxLength(int characters) { setMaxLength(characters); }
    const std::string& getInputText() const { return text(); }
    void setInpuntText(const std::string& text) { setText(text); }
};

} // namespace native
