// The forge leads a new player: to its gems, to the first strengthening, and from there to his goals. Each once.
#pragma once

#include "engine/node.h"

using engine::Node;
using engine::Vec2;

namespace forgeGuide {

void showGemTab(Node& tab); // an arrow at it
void gemTabChosen();
void showGems(Node& panel, Vec2 first); // where the first one's upper edge is
bool gemTapped();                       // whether the arrow goes on to the button in its tip
bool gemInlaid();                       // whether it came from there, and goes on to the forge's close button

void showRefine(Node& panel, Node& button); // an arrow beside the button, for as long as the panel stands
void refined();                             // it goes on to the forge's close button
void forgeClosed();                         // by that button

} // namespace forgeGuide
