// The forge: one window with a tab for each thing that can be done to what the heroes wear. A tab is a module with
//
//     void createScene(Node& parent); // fills TAB_SIZE from the parent's lower left corner
//
// and a row in the table of tabs. All that it puts there goes by itself when another tab is chosen or the forge closes:
// it removes nothing, and remembers nodes only as Weak<>. The answers to its requests are read for as long as the forge
// is open, so they change the data first and then the tab, if it still stands there.
//
// Heroes with what they wear: HeroPages.h.
#pragma once

#include "base/lib/Common.h"

struct GoodRecord;

namespace equipStrengthenLayer {

constexpr Size TAB_SIZE{942, 506};
constexpr float LEFT_SIDE = 490, RIGHT_SIDE = 443; // of tabs with two, apart by the rest
Ref<Node> createSide(float width);                 // a framed part of a tab, placed by its lower left corner

void pushScene(); // for strengthening
void quickJumpInlayWin();
void quickJumpSynthesisWin();
void quickJumpEnchantWin();
void jumpInlayWin(); // from a gem in the bag, which closes
void btnClosed();    // as its close button does

Node* getCloseButton();        // where a guide ends; none while the forge is closed
void sendBackpackInfoToPack(); // asks for the gems

// --- What the heroes wear, whoever it is
const GoodRecord* getRoleEquipmentList(int64_t itemId); // none: nobody wears it
// What the server leaves to the client to work out. Event_Items follows, with which the tabs draw it.
void changeWorn(int64_t itemId, const std::function<void(GoodRecord& worn)>& change);

} // namespace equipStrengthenLayer
