// The bag: the heroes of the team with what they wear, and the pack. What an item can do is done here, for its tip, for
// two taps on it and for drops.
#pragma once

#include <cstdint>

enum class UseMode : int64_t; // of ItemsRequestHandler

namespace rolePackLayer {

constexpr const char* Event_BagOpens = "Event_BagOpens"; // the player stands still
void pushScene();
void popScene();
void btnClosed(); // as its close button does: guides move on
bool isOpen();

// --- Items of the pack; each asks the server, after a question where the item would be lost
enum class AskedBy { Tip, TwoTaps };                                     // the novice guide minds
void dressEquipment(int64_t itemId, AskedBy by = AskedBy::Tip);          // on the hero who is shown
void liBaoOpen(int64_t itemId, UseMode mode, AskedBy by = AskedBy::Tip); // gift packs, chests and keys
void goodDiuQiTiXing(int64_t itemId);                                    // throws it away
void shapesShift(int64_t itemId);                                        // the player becomes what the card shows
void shapesShiftActive(int64_t itemId);
void Specialitems();

// --- What the shown hero wears
void sendDressPack(int64_t itemId);                        // from the pack, checked before
void undressEquipment(int64_t itemId, int64_t toPos = -1); // to a slot of the pack, otherwise the first free one

} // namespace rolePackLayer
