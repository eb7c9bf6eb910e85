#include "base/uiLib/TextInput.h"

Ref<TextInput> TextInput::create(const std::string& placeholder, float width, float height, float scale) {
    auto input = engine::make<TextInput>();
    input->setBackground("ui/common/textInput_background.png");
    input->setContentSize(Size{width * scale, height * scale});
    input->setPlaceholder(placeholder);
    input->setFontColor(INK);
    input->setTouchPriority(-129); // before menus and buttons
    return input->setGirdPoint(7);
}

Ref<TextInput> TextInput::setLabel(const std::string& text) {
    setText(text);
    return self();
}

Ref<TextInput> TextInput::setPassWord(bool password) {
    setPassword(password);
    return self();
}

Ref<TextInput> TextInput::setMaxChar(int count) {
    setMaxLength(count);
    return self();
}
