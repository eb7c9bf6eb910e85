#include "native/ZQTextField.h"

namespace native {

Ref<ZQTextField> ZQTextField::create(const std::string& text, const std::string& placeholder, float fontSize) {
    auto field = engine::make<ZQTextField>();
    field->setBackground("ui/common/textInput_background.png");
    field->setLines(Lines::Many);
    field->setFontSize(fontSize);
    field->setPlaceholder(placeholder);
    field->setText(text);
    return field;
}

} // namespace native
