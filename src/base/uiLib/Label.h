// No screen uses this yet.
// A text of the View family: 16 high, from the upper left.
#pragma once

#include "base/uiLib/View.h"

class Label : public ViewOf<Label, engine::Label> {
  public:
    static Ref<Label> create(const std::string& text = "");

    Ref<Label> setLabel(const FormatValue& text); // numbers as their text
    const std::string& getLabel() const { return text(); }
    Ref<Label> setFontSize(float size);
    Ref<Label> setFontName(const std::string& font);
    Ref<Label> setSize(float width, float height); // of the box in which the text wraps and aligns

    Ref<Label> setLeft() { return aligned(engine::Align::Left, vertical_); }
    Ref<Label> setCenter() { return aligned(engine::Align::Center, vertical_); }
    Ref<Label> setRight() { return aligned(engine::Align::Right, vertical_); }
    Ref<Label> setTop() { return aligned(align_, engine::VerticalAlign::Top); }
    Ref<Label> setMiddle() { return aligned(align_, engine::VerticalAlign::Center); }
    Ref<Label> setBottom() { return aligned(align_, engine::VerticalAlign::Bottom); }

  private:
    Ref<Label> aligned(engine::Align align, engine::VerticalAlign vertical);

    engine::Align align_ = engine::Align::Left;
    engine::VerticalAlign vertical_ = engine::VerticalAlign::Top;
};
