// Item tips and text bubbles.
#pragma once

#include "engine/node.h"

#include <string>

using engine::Node;

struct BattleValues;

namespace packAlert {

void alertClose();
void simpleAlert(const std::string& text, Node& parent, float x, float y);

void alertCharacterAttributeInfo(const BattleValues& hero); // a sheet with all of them

} // namespace packAlert
