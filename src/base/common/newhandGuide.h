// How far the player is in each piece of the novice guide. Where its arrow points in the city is guideAnchors.h's.
#pragma once

#include <cstdint>
#include <optional>

namespace newhandGuide {

void setNewhandTab(int64_t key, int64_t step = 0); // a function, or one of GEnum::EGuideList
void clearNewhandTab();                            // all of them
std::optional<int64_t> getNewhandValue(int64_t key);

} // namespace newhandGuide
