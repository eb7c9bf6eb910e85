// No screen uses this yet.
// A text of glyphs drawn by hand; empty until it has a font file ("ui/font/yellow.fnt") and a text.
#pragma once

#include "base/uiLib/View.h"

class BMFontLabel : public ViewOf<BMFontLabel, engine::BitmapLabel> {
  public:
    static Ref<BMFontLabel> create();

    Ref<BMFontLabel> setFontName(const std::string& file);
    Ref<BMFontLabel> setLabel(const FormatValue& text);
    const std::string& getLabel() const { return text(); }
    Ref<BMFontLabel> setSize(float width, float height); // its glyphs have one size: changes nothing, and logs it
};
