// A text in a tip (kit/tip.h), with a button if it is wanted.
#pragma once

#include "base/lib/Common.h"

struct InformationOptions {
    engine::Align align = engine::Align::Left; // of a plain text
    std::string background = "ui/common/t.png";
    std::optional<Vec2> point; // on the screen; absent: its middle
    bool isOver = false;       // the point, otherwise beside it
    std::function<void()> onButton;
    std::string buttonText;
};

Ref<Node> showInformationDlg(const std::string& text, const InformationOptions& options = {}); // the text's node
