// The feature menu: a row at the bottom and a column at its side, which slide in and out together, and a row at the top
// of the main city. What stands in it is told in menuEntries.h.
#pragma once

#include "client/UiFrame/LButton.h"

#include <cstdint>

constexpr int64_t HIDE_BUTTON_ID = 272;
constexpr int64_t FOLD_ENTRY_ID = 99999; // folds the top row

namespace MenuBottom {

// --- The bar of a scene with a map. The newest one is meant by all that follows.
Ref<Node> createLayer(engine::Scene& scene);
bool touchBegan(Vec2 screenPoint); // sees the scene's touches first; true when it takes this one
void onHide();                     // slides the row and the column in or out
bool isShown();                    // they are in view
void showBar();
void hideBar();
LButton* getMenuItemByID(int64_t id); // none while it is not built

// --- The top row
void rebuildMenuLayerTopPage(bool immediate = false); // a state behind one of its entries has changed
void showTopMenu();
void hideTopMenu(); // folds it into one button
void removeReceiveRewardMenu();
void removeOnLineTiLiMenu();
void releaseResource(); // a new city is being built
void runHelperLabel();  // the count on the helper entry

// --- What draws the eye
void addBlinkAnimation(LButton& button);
void addBlinkEffectToMenuItem(int64_t id);
void removeBlinkEffectFromMenuItem(int64_t id);
void updateMineEffect(bool on);
void dealHideBtnEffect(); // a finished meditation blinks on the hide button, or on its entry

// --- Introducing what is newly open (MenuBottom_guide.cpp)
void runGuideConfig();           // makes the city's bar anew, with a panel for new features
void addNewHandBoult();          // points at the bag
void dropGuideArrow(int64_t id); // its entry was used

} // namespace MenuBottom
