// The feature menu: the bar at the bottom, the column at its side and the row at the top.
#pragma once

#include "engine/scene.h"

#include <cstdint>

using engine::Node;
using engine::Ref;
using engine::Vec2;

namespace MenuBottom {

Ref<Node> createLayer(engine::Scene& scene);          // a bar for a scene with a map
bool touchBegan(Vec2 point);                          // the bar sees the scene's touches first and may take them
void rebuildMenuLayerTopPage(bool immediate = false); // a state behind an entry of the top row has changed
void rebuildMenuList();
void releaseResource();
void removeReceiveRewardMenu();
void removeOnLineTiLiMenu();
void runGuideConfig(); // makes the city's bar and introduces what is newly open
void runHelperLabel();
void addNewHandBoult(); // points at the bag
void addBlinkEffectToMenuItem(int64_t id);
void removeBlinkEffectFromMenuItem(int64_t id);
void updateMineEffect(bool on);
void dealHideBtnEffect();
Node* getMenuItemByID(int64_t id);
Node* hideButton();

} // namespace MenuBottom
