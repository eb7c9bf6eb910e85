// A small frame with anything in it, mostly at the place of a touch. Any touch beside it closes it and goes on to what
// lies beneath; one on it goes no further, or who has read the rules of the roulette would lay a chip on the field
// under them. One is open at a time in a scene.
//     openTip(describe(item), {.point = cell->touchEndPoint()});
// What an item's tip says comes from client/items/model/packAlert.h.
#pragma once

#include "base/lib/Common.h"

struct TipLook {
    // On the screen; absent: its middle. A node's upper right corner is node.toScreen().apply({width, height}).
    std::optional<Vec2> point;
    Size margin{50, 50}; // what the frame is larger than its content
    std::string frame = "ui/common/t.png";
    Ref<Node> button;       // under the content; its taps don't close the tip, nor do those of buttons in the content
    bool isOver = false;    // the point, above its middle, otherwise beside it
    bool isRight = false;   // of the point, where there is room, otherwise left
    bool holdsTaps = false; // a tap on the frame does nothing, otherwise it closes the tip
    Node* owner = nullptr;  // the tip goes with it
};

void openTip(const Ref<Node>& content, const TipLook& look = {});
// A heading, or "", above what is said of it; the point is that of what was tapped.
void openTip(const std::string& heading, const std::string& said, Node& tapped, TipLook look = {});
void closeTip(); // the running scene's, if there is one
