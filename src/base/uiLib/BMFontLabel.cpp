/*
 * Wraps the engine's bitmap label so that calls can be chained: the setters return the label
 * itself, even setSize(), which only logs.
 */
#include "base/uiLib/BMFontLabel.h"

Ref<BMFontLabel> BMFontLabel::create() { return engine::make<BMFontLabel>(); }

Ref<BMFontLabel> BMFontLabel::setFontName(const std::string& file) {
    setFont(file);
    return self();
}

Ref<BMFontLabel> BMFontLabel::setLabel(const FormatValue& text) {
    setText(text.text());
    return self();
}

Ref<BMFontLabel> BMFontLabel::setSize(float, float) {
    CCLog("do not support the function BMFontLabel:setSize");
    return self();
}
