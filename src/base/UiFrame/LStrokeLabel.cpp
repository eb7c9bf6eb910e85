#include "base/UiFrame/LStrokeLabel.h"

#include "base/common/GlobalConfig.h"

Ref<LStrokeLabel> LStrokeLabel::create(const std::string& text, const StrokeLook& look) {
    auto label = engine::make<LStrokeLabel>();
    engine::TextStyle style{.font = FONT_NAME, .size = look.fontSize, .outlineWidth = look.strokeSize};
    if (!isAndroid())
        style.outline = look.strokeColor;
    label->setAlign(engine::Align::Center);
    label->setBox(look.lineSize);
    label->setText(text);
    label->setStyle(style);
    label->setColor(look.textColor);
    return label;
}
