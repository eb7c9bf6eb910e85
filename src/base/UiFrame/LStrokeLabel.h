// A text with an outline, centred on its position.
#pragma once

#include "base/lib/Common.h"

struct StrokeLook {
    Color3 textColor = ccWHITE;
    Color3 strokeColor = ccBLACK;
    float fontSize = 20;
    float strokeSize = 1;
    Size lineSize; // the box to wrap in; none: as large as the text
};

class LStrokeLabel : public engine::Label {
  public:
    static Ref<LStrokeLabel> create(const std::string& text, const StrokeLook& look = {});
    void setString(const std::string& text) { setText(text); }
    const std::string& getString() const { return text(); }
};
