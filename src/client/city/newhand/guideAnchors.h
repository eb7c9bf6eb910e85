// What the novice guide's arrow points at in the city, by the function that is reached there.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <string>

using engine::Node;

namespace newhandGuide {

void setGuideItem(int64_t key, Node* node); // keys 1 to 13
Node* guideItemOf(int64_t functionId);      // where a function without a menu entry is reached
std::string anchorOf(int64_t functionId);

} // namespace newhandGuide
