// The novice guide: how far each step is, and the nodes that its arrow flies to.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <optional>
#include <string>

using engine::Node;

namespace newhandGuide {

void setGuideItem(int64_t key, Node* node); // keys 1 to 13
Node* guideItemOf(int64_t functionId);      // where a function without a menu entry is reached
std::string anchorOf(int64_t functionId);
void setNewhandTab(int64_t key, int64_t step = 0);
void clearNewhandTab();
std::optional<int64_t> getNewhandValue(int64_t key);
void setItem(int64_t key, Node* node);
Node* getItem(int64_t key);

} // namespace newhandGuide
