// The forge leads a new player: to its gems, to the first strengthening, and from there to his goals. Each once.
#pragma once

#include "engine/node.h"

using engine::Node;

namespace forgeGuide {

void showGemTab(Node& tab); // an arrow at it
bool leaveGemTab();         // whether it stood there

void showRefine(Node& panel, Node& button); // an arrow beside the button, for as long as the panel stands
void refined();                             // it goes on to the forge's close button
void forgeClosed();                         // by that button

} // namespace forgeGuide
