// A small information pop-up, mostly at the place of a touch. Any touch closes it and goes on to what lies beneath.
#pragma once

#include "client/lib/Common.h"

struct InformationOptions {
    engine::Align align = engine::Align::Left; // of a plain text
    std::string background = "ui/common/t.png";
    std::optional<Vec2> point;      // on the screen; absent: its middle
    std::function<void()> onButton; // adds a button, which does not close the pop-up
    std::string buttonText;
};

Node& showInformationDlg(const std::string& text, const InformationOptions& options = {}); // the text's node
void closeInformationDlg(); // the running scene's, if there is one
