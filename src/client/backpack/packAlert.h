// Item tips and text bubbles.
#pragma once

#include "engine/node.h"

#include <string>

using engine::Node;

namespace packAlert {

void alertClose();
void simpleAlert(const std::string& text, Node& parent, float x, float y);

} // namespace packAlert
