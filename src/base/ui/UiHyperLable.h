// Rich text: a short text with inline markup, placed by its lower left corner. Lines break only where the text does;
// wrapped() breaks those that would be too long.
//
//     <font size='10' color='#00FF00'>green</font>   <u>underlined</u>   <img src='ui/common/jinBi.png'>
//
// Sizes are half of what is drawn. Any text is laid out, whoever wrote it: what is no markup is shown as it stands,
// pictures come from the resources only, and the work grows with the length alone.
#pragma once

#include "base/lib/Common.h"

#include <string>
#include <string_view>

class HyperLable : public Node {
  public:
    static Ref<HyperLable> create(const std::string& text = "", float size = 10);

    void setText(const std::string& text);
    const std::string& getText() const { return text_; }
    void centreLines(); // otherwise they all begin at the left edge

  private:
    void layOut();

    std::string text_;
    float size_ = 10; // outside of font tags
    bool isCentred_ = false;
};

// Names and chat lines that are put into a marked-up text pass this first; they then show as they were typed.
std::string plain(std::string_view typed);

// The text with line feeds, so that no line is wider than that: behind the line's last space, else where it is full.
// The size is that of the label.
std::string wrapped(std::string_view text, float width, float size = 10);

// Whether a text needs a HyperLable; every other one goes into a label.
bool isMarkedUp(std::string_view text);
