// The feature menu: a row at the bottom and a column at its side, which slide in and out together, and a row at the top
// of the main city. What stands in it is told in menuEntries.h.
#pragma once

#include "base/UiFrame/LButton.h"

#include <cstdint>

constexpr int64_t FOLD_ENTRY_ID = 99999; // folds the top row

namespace MenuBottom {

// --- The bar of a scene with a map. That of the running scene is meant by all that follows.
Ref<Node> createLayer();           // placed, to be added to its scene
bool touchBegan(Vec2 screenPoint); // sees the scene's touches first; true when it takes this one
void showBar();
void hideBar();
bool isBarSliding();
void hideBarOf(int64_t id);           // when the entry stands in it
LButton* getMenuItemByID(int64_t id); // also one of the top row; none while it is not built

// --- The top row
void rebuildMenuLayerTopPage(bool immediate = false); // a state behind one of its entries has changed
void showTopMenu();
void hideTopMenu(); // folds it into one button
void removeReceiveRewardMenu();
void removeOnLineTiLiMenu();
void runHelperLabel(); // the count on the helper entry

// --- What draws the eye
void addBlinkAnimation(engine::MenuItem& entry);
void addBlinkEffectToMenuItem(int64_t id);
void removeBlinkEffectFromMenuItem(int64_t id); // also an arrow that points at it
void updateMineEffect(bool on);
void dealHideBtnEffect(); // a finished meditation, while its entry is out of view

// --- Introducing what is newly open (MenuBottom_guide.cpp)
void runGuideConfig();           // makes the city's bar anew, with a panel for new features
void addNewHandBoult();          // points at the bag
void dropGuideArrow(int64_t id); // its entry was used

} // namespace MenuBottom
